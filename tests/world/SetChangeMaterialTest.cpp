/*
 * Checks that a figure asked for a set of materials it doesn't have falls back to its first one.
 */
#include "engine/TestWorld.h"
#include "engine/picture/Materials.h"
#include "world/SetChangeMaterial.h"

TEST(SetChangeMaterial, WearsTheFirstSetForAnUnknownNumber) {
    TestWorld world;
    const Ref<Object> figure = Object::Copy(Resources::Template("Bosses/RobotFigure"));
    const Ref<Materials> worn = figure->Get<Materials>();
    const Colour first = worn->skins[0]->colour;
    const Ref<SetChangeMaterial> looks = figure->Get<SetChangeMaterial>();
    looks->SetType(1);
    EXPECT_NE(worn->skins[0]->colour, first);
    // Set 1 was put on before, so the first colour can only return through the fallback.
    looks->SetType(7);
    EXPECT_EQ(worn->skins[0]->colour, first);
}
