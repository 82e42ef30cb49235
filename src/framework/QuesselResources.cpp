/*
 * Hands out copies of templates, with one Pool for each path. The shorter Show overloads all end
 * in the five-argument one, which makes the pool on first use and takes the copy from it. poolDic
 * is the shared state: Show fills it, Clear only forgets it, and Delete destroys the copies and
 * pools before it calls Clear.
 */
#include "framework/QuesselResources.h"

#include "core/Pool.h"
#include "framework/QuesselLog.h"

BIND(QuesselResources, Component) {}

// An empty path or a missing template still goes on to the full overload, which logs the empty
// path and returns null for both.
Ref<Object> QuesselResources::Show(const std::string& pathName) {
    const Ref<Object> prefab = pathName.empty() ? nullptr : Resources::Template(pathName);
    return prefab ? Show(pathName, nullptr, prefab->LocalPosition(), prefab->LocalRotation(),
                         prefab->LocalScale())
                  : Show(pathName, nullptr, {}, {}, Vector3::one);
}

// The position is set after the inner Show, so the copy is already shown at the template's place
// when it moves here.
Ref<Object> QuesselResources::Show(const std::string& pathName, Vector3 pos) {
    const Ref<Object> copy = Show(pathName);
    if (copy) copy->SetLocalPosition(pos);
    return copy;
}

Ref<Object> QuesselResources::Show(const std::string& pathName, Vector3 pos, Quaternion rot) {
    const Ref<Object> copy = Show(pathName, pos);
    if (copy) copy->SetLocalRotation(rot);
    return copy;
}

Ref<Object> QuesselResources::Show(const std::string& pathName, const Ref<Object>& parentTrans,
                                   Vector3 pos, Quaternion rot, Vector3 scale) {
    if (pathName.empty()) {
        QuesselLog::Log("特效路径不能为空");
        return nullptr;
    }
    const Ref<Object> prefab = Resources::Template(pathName);
    if (!prefab) return nullptr;
    // A reference into the map, so that the pool made below is stored under its path and found by
    // the next call.
    Ref<Pool>& pool = poolDic[pathName];
    if (!pool) pool = Object::Make(prefab->name + "_Parent", object)->Add<Pool>();
    const Ref<Object> copy = pool->SetSpawn(prefab, {}, {}, parentTrans, false);
    // Place, turn and scale are all set before Show, so that what starts on showing finds the copy
    // where it belongs.
    copy->SetLocalPosition(pos);
    copy->SetLocalRotation(rot);
    copy->SetLocalScale(scale);
    copy->Show();
    return copy;
}

void QuesselResources::Clear() {
    poolDic.clear();
}

void QuesselResources::Delete() {
    // Copies may hang under a parent other than the pool, so they are destroyed one by one and not
    // left to go with the pool's object.
    for (const auto& [path, pool] : poolDic) {
        if (!pool) continue;
        for (const Pool::Target& target : pool->targets)
            for (const Ref<Object>& copy : target.spawnObjs)
                if (copy) copy->Destroy();
        pool->object.Destroy();
    }
    Clear();
}
