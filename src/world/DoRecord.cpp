/*
 * Turns props into records and back. On showing, DoRecord builds its records one kind a frame and
 * removes those it has dealt with, so showing it again builds nothing twice. DoRecordConfig maps a
 * record's number to a template path, and the copy's RecordInfo takes on pose, scale and child
 * data. The tool methods do the same at once, or go the other way.
 */
#include "world/DoRecord.h"

#include <set>

#include "world/CombineMeshes.h"

BIND_RECORD(LightmapData) {
    FIELDS(lightmapTilingOffset, lightmapIndex);
}
BIND_RECORD(RecordDataChild) {
    FIELD(lightmap);
}
BIND_RECORD(RecordData) {
    FIELDS(prefabId, position, localScale, rotation, childData);
}
BIND(RecordInfo, Component) {
    FIELDS(prefabId, childData);
}
BIND(DoRecord, Component) {
    FIELD(recordDataList);
    CALL(GetRemainCount);
    CALL(SerializeObjects);
    CALL(DeserializeObjects);
    CALL(DeserializeObjectsAndUseCombineMeshes);
    CALL(OutObjectsId);
}

namespace {
class PropNumbers : public Resource {
  public:
    struct Prop {
        int id = 0;
        std::string path;
    };
    List<Prop> prop;
};
}  // namespace
BIND_RECORD(PropNumbers::Prop) {
    FIELDS(id, path);
}
BIND(PropNumbers, Resource) {
    FIELD(prop);
}

Ref<DoRecord> DoRecord::Instance;

RecordData RecordInfo::Serialized() const {
    return {prefabId, object.Position(), object.LocalScale(), object.Rotation(), childData};
}

void RecordInfo::Deserialize(const RecordData& info) {
    object.SetPose(info.position, info.rotation);
    object.SetLocalScale(info.localScale);
    // Grows the prop's list as needed: with 1 entry here and 3 in the record, two are added.
    // Surplus entries stay as the template has them. The prefabId is not copied, as the template
    // brings its own.
    for (int i = 0; i < info.childData.Count(); ++i) {
        if (i == childData.Count()) childData.Add({});
        childData[i] = info.childData[i];
    }
}

const DoRecordConfig& DoRecordConfig::getInstance() {
    // Loaded at the first call and kept from then on.
    static const DoRecordConfig instance;
    return instance;
}

DoRecordConfig::DoRecordConfig() {
    const Ref<PropNumbers> props = Resources::Load<PropNumbers>("Core/Props");
    if (!props) return;
    // Of two entries with the same id the later one wins.
    for (const PropNumbers::Prop& each : props->prop) mapConfig[each.id] = each.path;
}

std::string DoRecordConfig::GetPrefabName(int index) const {
    const auto found = mapConfig.find(index);
    return found == mapConfig.end() ? "" : found->second;
}

Sequence DoRecord::SetUp() {
    // With records of kinds 7, 3, 7 the first round builds both 7s and the next the 3. It ends
    // because InstantiatePrefab removes every record of its kind, even of one it cannot build.
    while (!recordDataList.IsEmpty()) {
        InstantiatePrefab(recordDataList[0].prefabId);
        co_await NextFrame();
    }
}

// Takes the number by value, since callers read it from a record that is erased here.
void DoRecord::InstantiatePrefab(int prefabId) {
    const auto isOfKind = [&](const RecordData& each) { return each.prefabId == prefabId; };
    if (DoRecordConfig::getInstance().GetPrefabName(prefabId).empty())
        Log::Error("___error prefabId = " + std::to_string(prefabId));
    else
        for (const RecordData& each : recordDataList)
            if (isOfKind(each)) Build(each);
    std::erase_if(recordDataList, isOfKind);
}

// None for a prop that there is not.
Ref<Object> DoRecord::Build(const RecordData& record) {
    const std::string path = DoRecordConfig::getInstance().GetPrefabName(record.prefabId);
    const Ref<Object> kind = path.empty() ? nullptr : Resources::Template(path);
    if (!kind) return nullptr;
    const Ref<Object> prop = Object::Copy(kind, object);
    prop->Show();
    // After the copy has its parent, because the local scale counts relative to that. The template
    // must carry a RecordInfo.
    prop->Get<RecordInfo>()->Deserialize(record);
    return prop;
}

void DoRecord::DeserializeObjects() {
    while (!recordDataList.IsEmpty()) InstantiatePrefab(recordDataList[0].prefabId);
}

void DoRecord::DeserializeObjectsAndUseCombineMeshes() {
    std::map<std::string, Ref<CombineMeshes>> groups;
    for (const RecordData& record : recordDataList) {
        const Ref<Object> prop = Build(record);
        if (!prop) {
            Log::Error("___error prefabId = " + std::to_string(record.prefabId));
            continue;
        }
        // Props with children stay objects of their own; only single ones join a group.
        if (prop->ChildCount() > 0) continue;
        // The lookup makes an empty entry for a new path, which the next lines fill, so each path
        // gets one group.
        Ref<CombineMeshes>& group =
            groups[DoRecordConfig::getInstance().GetPrefabName(record.prefabId)];
        if (!group)
            group = Object::Make("combineMeshes_" + prop->name, object)->Add<CombineMeshes>();
        prop->SetParent(group->object);
    }
    recordDataList.Clear();
    // Only after all props are in their groups: Combine gathers once and would miss later ones.
    for (const auto& [path, group] : groups) group->Combine();
}

std::vector<Ref<RecordInfo>> DoRecord::Props() const {
    return object.GetAllInChildren<RecordInfo>();
}

void DoRecord::SerializeObjects() {
    // Props returns a list of its own, so destroying while going through it is sound. Records are
    // added behind those already there.
    for (const Ref<RecordInfo>& prop : Props()) {
        recordDataList.Add(prop->Serialized());
        // Gone at once, so a second call does not record the same prop again.
        prop->object.DestroyNow();
    }
}

void DoRecord::OutObjectsId() const {
    // A set, so each number is logged once and in rising order.
    std::set<int> ids;
    for (const Ref<RecordInfo>& prop : Props()) ids.insert(prop->prefabId);
    for (const int id : ids) Log::Info(std::to_string(id));
}
