/*
 * Keeps a list of copies for each template, hands out one that is inactive, and makes another when
 * all are busy. OnCreate turns the listed targets into entries, OnFirstFrame starts the delay, and
 * OnFrame then makes the listed copies a few at a time. SetSpawn finds an entry by the template's
 * name and adds one for a new name. Giving back needs no pool at hand, since the PoolSign on a
 * copy knows its parent. targetDic holds places in targets, so entries must keep their order.
 */
#include "core/Pool.h"

#include "core/MoveWithPlatform.h"
#include "engine/Clock.h"
#include "engine/World.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Rect.h"

BIND_RECORD(Pool::Target) {
    FIELDS(Obj, preSpawnNum);
}
BIND(Pool, Component) {
    FIELDS(isDontDestroyOnLoad, preSpawnNumWithFrame, preSpawnDelaytime, targets, isPreSpawn);
}
BIND(PoolSign, Component) {}
BIND(DelayRecycleOrDestroy, Component) {
    FIELD(delayTime);
}

Ref<Pool> Pool::Find(const std::string& name) {
    const Ref<Object> found = World::Find(name);
    if (!found) throw Error("the scene has no " + name);
    return found->Get<Pool>();
}

void Pool::OnCreate() {
    isRectTransform = bool(Get<Rect>());
    nursery = Object::Make("Nursery", object);
    nursery->Hide();
    // The list is emptied and built anew by Add, so that targets and targetDic agree even when an
    // entry is skipped.
    const List<Target> listed = std::exchange(targets, {});
    for (const Target& target : listed) {
        if (!target.Obj) continue;  // the log has named what could not be read
        if (targetDic.contains(target.Obj->name))
            Log::Error(object.name + " lists " + target.Obj->name + " twice");
        else
            Add(target.Obj, target.preSpawnNum);
    }
    move = Get<MoveWithPlatform>();
}

void Pool::OnFirstFrame() {
    if (isDontDestroyOnLoad) object.KeepAcrossScenes();
    Run(StartPreSpawn());
}

Sequence Pool::StartPreSpawn() {
    co_await Seconds(preSpawnDelaytime);
    // With nothing listed the pool counts as filled as soon as the delay is over.
    isPreSpawn = curPreSpawnTargetsI < targets.Count();
    isFilled = !isPreSpawn;
}

void Pool::OnFrame() {
    for (int step = 0; isPreSpawn && step < preSpawnNumWithFrame; ++step) PreSpawnStep();
}

// One step makes a copy or goes on to the next target, so a target with preSpawnNum 2 takes three
// steps. Copies that SetSpawn has made meanwhile count, too.
void Pool::PreSpawnStep() {
    Target& target = targets[curPreSpawnTargetsI];
    if (target.spawnObjs.Count() < target.preSpawnNum) {
        MakeCopy(target, true);
        return;
    }
    isPreSpawn = ++curPreSpawnTargetsI < targets.Count();
    isFilled = !isPreSpawn;
}

Pool::Target& Pool::Add(const Ref<Object>& obj, int preSpawnNum) {
    targetDic[obj->name] = targets.Count();
    // A reference into targets holds only until the next Add, which may move the whole list.
    Target& target = targets.emplace_back();
    target.Obj = obj;
    target.preSpawnNum = preSpawnNum;
    target.spawnParentTF = Object::Make(obj->name, object);
    if (isRectTransform) target.spawnParentTF->Add<Rect>();
    return target;
}

Ref<Object> Pool::MakeCopy(Target& target, bool isPreLoad) {
    const Ref<Object> copy = Object::Copy(target.Obj, nursery);
    const Ref<PoolSign> sign = copy->Add<PoolSign>();
    sign->spawnParentTF = target.spawnParentTF;
    // Noted before anything can change the scale; PoolSign::OnHide sets it again.
    sign->localScale = copy->LocalScale();
    copy->name += std::to_string(target.spawnObjs.Count());
    copy->Hide();
    copy->SetParent(target.spawnParentTF, !isRectTransform);
    target.spawnObjs.Add(copy);
    // Last of all: what a copy does when it is created may add targets, and so move this one.
    if (isPreLoad) copy->Prepare();
    return copy;
}

Ref<Object> Pool::FindFree(Target& target) {
    const int count = target.spawnObjs.Count();
    for (int tried = 0; tried < count; ++tried) {
        // The search goes round once from curI: with 3 copies and curI 2 it tries 2, 0 and 1.
        // Without copies the loop doesn't run, so nothing is divided by 0.
        const int place = (target.curI + tried) % count;
        Ref<Object>& copy = target.spawnObjs[place];
        if (copy && copy->IsActive()) continue;
        target.curI = place + 1;
        if (!copy) {
            // Somebody destroyed it: a fresh one takes its place and its number.
            const Ref<Object> fresh = MakeCopy(target, false);
            // MakeCopy has added the fresh one at the end, too; it must stand in the list once, or
            // two places would share it.
            target.spawnObjs.pop_back();
            fresh->name = target.Obj->name + "(Clone)" + std::to_string(place);
            target.spawnObjs[place] = fresh;
        }
        return target.spawnObjs[place];
    }
    // All are busy. The next search begins with the first copy, which has been out for a while.
    target.curI = 0;
    return MakeCopy(target, false);
}

Ref<Object> Pool::SetSpawn(Ref<Object> obj, Vector3 position, Quaternion rotation,
                           Ref<Object> parentTF, bool isAutoShow) {
    const auto known = targetDic.find(obj->name);
    Target& target = known == targetDic.end() ? Add(obj, 0) : targets[known->second];
    if (target.Obj != obj)
        Log::Error("two templates are called \"" + obj->name + "\": only the first one comes");
    const Ref<Object> copy = FindFree(target);
    // Hidden below a scaled parent, it would take that scale along.
    if (copy->Parent() != target.spawnParentTF) {
        copy->Hide();
        copy->SetParent(target.spawnParentTF, false);
    }
    copy->SetPose(position, rotation);
    copy->SetParent(parentTF ? parentTF : target.spawnParentTF, !isRectTransform);
    if (isAutoShow) copy->Show();
    return copy;
}

void Pool::SetReturn(Object& obj) {
    const Ref<PoolSign> sign = obj.Get<PoolSign>();
    if (!sign || !sign->spawnParentTF) return;
    const Ref<Pool> pool = sign->spawnParentTF->GetInParents<Pool>();
    // The parent is changed in the way of the pool that owns the copy, as this method is static.
    obj.SetParent(sign->spawnParentTF, !pool || !pool->isRectTransform);
}

void Pool::SetRecycleOrDestroy(Object& obj) {
    if (!obj.Get<PoolSign>()) return obj.Destroy();
    // The parent comes first, so that the scale which OnHide restores is set below the pool's own
    // parent.
    SetReturn(obj);
    obj.Hide();
}

void Pool::SetHideAll() {
    // Hiding one may add targets and copies.
    for (int i = 0; i < targets.Count(); ++i) {
        // curI may lie beyond the shorter list afterwards; the remainder in FindFree brings it
        // back into range.
        std::erase_if(targets[i].spawnObjs, [](const Ref<Object>& copy) { return !copy; });
        // Goes through a copy of the list, as spawnObjs may grow and move while the loop runs.
        const List<Ref<Object>> copies = targets[i].spawnObjs;
        for (const Ref<Object>& copy : copies)
            if (copy && copy->IsActive()) copy->Hide();
    }
}

void PoolSign::OnHide() {
    Tween::StopAll(object);
    object.SetLocalScale(localScale);
}

void DelayRecycleOrDestroy::OnShow() {
    // Set at each showing, so a copy that is used again gets its full time.
    curDelayTime = Clock::time + delayTime;
}

void DelayRecycleOrDestroy::OnFrame() {
    if (curDelayTime <= Clock::time) Pool::SetRecycleOrDestroy(object);
}
