// Keeps a level's scenery out of its scene: each prop is a record of a few numbers, and stands
// there soon after the level began, one kind a frame. The templates are in data/Scene_C1/ and the
// like, their numbers in data/Core/Props.xml.
#pragma once

#include <map>
#include <string>

#include "engine/Component.h"
#include "engine/List.h"

// Light that was baked into a picture for one shape. Levels keep it; nothing here draws with it.
struct LightmapData {
    Vector4 lightmapTilingOffset;
    int lightmapIndex = -1;
};
struct RecordDataChild {
    LightmapData lightmap;
};

struct RecordData {
    int prefabId = 0;
    Vector3 position, localScale = Vector3::one;
    Quaternion rotation;
    List<RecordDataChild> childData;
};

// On each template: which prop it is.
class RecordInfo : public Component {
  public:
    RecordData Serialized() const;
    void Deserialize(const RecordData& info);

    int prefabId = 0;
    List<RecordDataChild> childData;
};

class DoRecordConfig {
  public:
    static const DoRecordConfig& getInstance();
    const std::map<int, std::string>& getConfig() const { return mapConfig; }
    std::string GetPrefabName(int index) const;  // "" when there is none

  private:
    DoRecordConfig();
    std::map<int, std::string> mapConfig;
};

class DoRecord : public Component {
  public:
    static Ref<DoRecord> Instance;

    int GetRemainCount() const { return recordDataList.Count(); }
    void InstantiatePrefab(int prefabId);  // all of this kind

    // Tools for who builds a level.
    void SerializeObjects();    // takes the props below into the list
    void DeserializeObjects();  // sets all up at once
    // The same, with simple ones of a kind as a single object.
    void DeserializeObjectsAndUseCombineMeshes();
    void OutObjectsId() const;

    void OnCreate() override { Instance = *this; }
    void OnShow() override { Run(SetUp()); }

    List<RecordData> recordDataList;

  private:
    Sequence SetUp();
    Ref<Object> Build(const RecordData& record);
    std::vector<Ref<RecordInfo>> Props() const;
};
