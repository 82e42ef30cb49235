/*
 * Checks how props are built from a list of records and turned back into records, and how shapes
 * and materials behave once they stand: merged drawing, mirrored skins and flowing water. Records
 * wait in recordDataList, become child objects one kind a frame or all at once, and return to the
 * list through SerializeObjects.
 */
#include "core/GameWorld.h"
#include "engine/picture/Materials.h"
#include "engine/picture/Shape.h"
#include "world/ChangeMaterialOffest.h"
#include "world/CombineMeshes.h"
#include "world/DoRecord.h"
#include "world/SceneHelpers.h"

namespace {
class PropsTest : public testing::Test {
  protected:
    // Hidden at first so that records can be noted before building begins, which Show sets off.
    PropsTest() { props.object.Hide(); }
    void Note(int id, float z = 0) {
        RecordData record;
        record.prefabId = id;
        record.position = {0, 0, z};
        props.recordDataList.Add(record);
    }
    int Standing() const { return props.object.ChildCount(); }

    GameWorld world;
    DoRecord& props = *Object::Make("Props")->Add<DoRecord>();
};
}  // namespace

TEST_F(PropsTest, EveryNumberStandsForAFigureThatKnowsIt) {
    const DoRecordConfig& config = DoRecordConfig::getInstance();
    EXPECT_EQ(config.getConfig().size(), 91u);
    EXPECT_EQ(config.GetPrefabName(3019), "");
    for (const auto& [id, path] : config.getConfig()) {
        const Ref<Object> kind = Resources::Template(path);
        ASSERT_TRUE(kind) << path;
        const Ref<RecordInfo> info = kind->Get<RecordInfo>();
        ASSERT_TRUE(info) << path;
        // Compares paths rather than numbers, so several numbers may share a figure as long as the
        // figure's own number leads back to the same path.
        EXPECT_EQ(config.GetPrefabName(info->prefabId), path);
        EXPECT_GT(kind->GetAllInChildren<Shape>(true).size(), 5u) << path;
    }
    // The message is put together only on failure, so errors[0] is not read from an empty list.
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST_F(PropsTest, OneKindAFrameAndAnUnknownOneHoldsNobodyUp) {
    for (const int id : {3019, 3001, 3005, 3001, 3019}) Note(id);
    props.object.Show();
    // Showing deals with the kind of the first record, 3019. It has no figure, so both its records
    // are dropped with a single error, which leaves 3 of 5.
    EXPECT_EQ(props.GetRemainCount(), 3);
    ASSERT_EQ(world.errors.size(), 1u);
    EXPECT_NE(world.errors[0].find("___error prefabId = 3019"), std::string::npos);
    world.Frames();
    // Both records of 3001 are built in the same frame, although 3005 stands between them in the
    // list. That one follows in the next frame.
    EXPECT_EQ(Standing(), 2);
    world.Frames();
    EXPECT_EQ(Standing(), 3);
    EXPECT_EQ(props.GetRemainCount(), 0);
    EXPECT_EQ(world.errors.size(), 1u);
}

TEST_F(PropsTest, WhatALevelBuilderTakesDownComesBackAsItStood) {
    // Shown while the list is still empty, so the building is left to DeserializeObjects below.
    props.object.Show();
    RecordData record{3016, {1, 2, 3}, {2, 2, 2}, Quaternion::Euler({0, 90, 0}), {}};
    record.childData.Add({{{1, 2, 3, 4}, 5}});
    props.recordDataList.Add(record);
    props.DeserializeObjects();
    ASSERT_EQ(Standing(), 1);
    props.SerializeObjects();
    EXPECT_EQ(Standing(), 0);
    ASSERT_EQ(props.GetRemainCount(), 1);
    const RecordData& back = props.recordDataList[0];
    EXPECT_EQ(back.prefabId, 3016);
    EXPECT_EQ(back.position, record.position);
    EXPECT_EQ(back.localScale, record.localScale);
    // Compared by angle, since rounding may change the single components of a rotation.
    EXPECT_NEAR(Angle(back.rotation, record.rotation), 0, 0.1f);
    ASSERT_EQ(back.childData.Count(), 1);
    EXPECT_EQ(back.childData[0].lightmap.lightmapIndex, 5);
}

TEST_F(PropsTest, AShapeThatTheLevelNotesNoLightForKeepsItsOwn) {
    const Ref<RecordInfo> prop = Object::Make("Prop")->Add<RecordInfo>();
    prop->childData = {{{{}, 1}}, {{{}, 2}}, {{{}, 3}}};
    RecordData record;
    // Two entries meet three shapes: 7 and 8 replace the first two, and the third keeps its 3.
    record.childData = {{{{}, 7}}, {{{}, 8}}};
    prop->Deserialize(record);
    ASSERT_EQ(prop->childData.Count(), 3);
    EXPECT_EQ(prop->childData[1].lightmap.lightmapIndex, 8);
    EXPECT_EQ(prop->childData[2].lightmap.lightmapIndex, 3);
}

TEST_F(PropsTest, SimpleOnesOfAKindAreDrawnAsOne) {
    props.object.Show();
    const size_t before = Drawn::All().size();
    Note(3016, 10);
    Note(3018);
    Note(3016, 50);
    props.DeserializeObjectsAndUseCombineMeshes();
    EXPECT_EQ(Standing(), 2);
    // The two of kind 3016 are drawn as one shape and 3018 adds another. All three records still
    // come back afterwards, so merging must not lose the single places.
    EXPECT_EQ(Drawn::All().size(), before + 2);
    props.SerializeObjects();
    EXPECT_EQ(props.GetRemainCount(), 3);
}

TEST_F(PropsTest, AStillLifeIsDrawnAsOneAfterAWhile) {
    const Ref<Object> scenery = Object::Make("Scenery");
    for (const char* name : {"Pot", "Plant"}) Object::Make(name, scenery)->Add<Shape>();
    scenery->Add<StaticCombine>();
    const size_t before = Drawn::All().size();
    world.Seconds(2.9f);
    EXPECT_EQ(Drawn::All().size(), before);
    world.Seconds(0.2f);
    // The merge comes between 2.9 and 3.1 seconds. Two shapes become one, so the total falls by 1.
    EXPECT_EQ(Drawn::All().size(), before - 1);
}

TEST_F(PropsTest, AMirroredFigureWearsItsOtherSkin) {
    const Ref<Object> figure = Object::Make("Figure");
    figure->Hide();
    ChangeTexture& writing = *figure->Add<ChangeTexture>();
    writing.thisSkin = figure->Add<Materials>();
    // An empty entry, so that there is a slot 0 for the chosen skin to go into.
    writing.thisSkin->skins.Add(nullptr);
    writing.texture1 = Resources::Load<Material>("Materials/Grass");
    writing.texture2 = Resources::Load<Material>("Materials/Roof");
    writing.parentTF = figure;
    figure->Show();
    for (const auto& [scale, worn] : {std::pair{1.f, writing.texture2}, {-1.f, writing.texture1}}) {
        figure->SetLocalScale({scale, 1, 1});
        world.Frames();
        EXPECT_EQ(writing.thisSkin->skins[0], worn);
    }
}

TEST_F(PropsTest, WaterFlowsRoundItsPatternAndFasterForAWhile) {
    const Ref<Object> water = Object::Make("Water");
    water->Hide();
    // An offset of 64 is one full pattern, so the water starts at 0.95 of it in x and at -0.95 in
    // y.
    water->Add<Shape>()->offset = {0.95f * 64, -0.95f * 64};
    ChangeMaterialOffest& flow = *water->Add<ChangeMaterialOffest>();
    flow.x = 5;
    flow.y = -5;
    water->Show();
    world.Frames();
    // One frame of 0.02 seconds at speed 5 adds 0.1 to 0.95, and the resulting 1.05 wraps round to
    // 0.05. The negative side mirrors this.
    EXPECT_NEAR(flow.V2.x, 0.05f, 1e-4f);
    EXPECT_NEAR(flow.V2.y, -0.05f, 1e-4f);

    const auto way = [&] {
        const float from = flow.V2.x;
        world.Frames();
        return flow.V2.x - from;
    };
    flow.setMove(0.1f, 0);
    flow.x = 0.1f;
    flow.y = 0;
    flow.SetDoubleSpeed(2);
    world.Seconds(1);
    // The speed does not jump: after 1 second it has risen from 0.1 to 0.15, and after 3 it has
    // doubled to 0.2. Dividing by the frame's 0.02 seconds turns the way into a speed.
    EXPECT_NEAR(way() / 0.02f, 0.15f, 0.005f);
    world.Seconds(2);
    EXPECT_NEAR(way() / 0.02f, 0.2f, 0.001f);
}
