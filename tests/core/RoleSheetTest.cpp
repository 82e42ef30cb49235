/*
 * Writes a template role and a tank built on it as XML, then checks the tuning column and the
 * picture they yield.
 */
#include "core/RoleSheet.h"

#include "engine/DataFolder.h"
#include "engine/TestWorld.h"

TEST(RoleSheets, ARoleKeepsItsPlaceWhenOthersAreMissing) {
    DataFolder folder;
    const TestWorld world;
    folder.Write("UI/Pictures.xml", "<PictureBook/>");
    folder.Write("UI/Root.xml", "<object><Constant/></object>");
    folder.Write("Roles/Vehicle.xml", R"(
<object><RoleSheet><tuning MaxAngry="40"/><picture turn="0 9 0"/></RoleSheet></object>)");
    folder.Write("Roles/Tank.xml", R"(
<use template="Roles/Vehicle"><RoleSheet>
  <tuning BaseHp="520"/><roster itemEnum="Car3_Tank"/><picture figure="TankFigure"/>
</RoleSheet></use>)");
    // Row 2 merges both role files: 520 comes from the tank and 40 from its template. Row 0 has no
    // file here, yet keeps its place with a BaseHp of 0.
    const List<PlayerProperty> rows = RoleSheet::Column(RoleType::T_Car, &RoleSheet::tuning);
    ASSERT_EQ(rows.Count(), 3);
    EXPECT_EQ(rows[0].BaseHp, 0);
    EXPECT_EQ(rows[2].BaseHp, 520);
    EXPECT_EQ(rows[2].MaxAngry, 40);
    const PictureBook::Look look = PictureBook::Find("Item22");
    ASSERT_TRUE(look.figure);
    EXPECT_EQ(look.figure->figure, "TankFigure");
    EXPECT_EQ(look.figure->turn.y, 9);
}
