#include "core/Books.h"

#include "engine/AddedFolders.h"
#include "engine/TestWorld.h"

// A fault in them would cost a player levels, or sell him everything for nothing. What else is
// missing, such as a voice, keeps nobody from playing.
TEST(Books, TheGameStartsOnlyWithWholeOnes) {
    const TestWorld world;
    struct Case {
        std::string folder, file, before, after;
        std::string fault;  // "": the game may start
    };
    for (const Case& each :
         {Case{"Core", "Chapters.xml", "</ChapterMgr>", "", "data/Core/Chapters.xml:"},
          Case{"Core", "Prices.xml", "<_maxLevelCost", "<_maxLvelCost", "\"_maxLevelCost\"?"},
          Case{"Core", "Data.xml", "\"Core/Prices\"", "\"Core/Price\"", "data/Core/Data.xml:"},
          Case{"Roles", "Jeep.xml", "BaseHp=\"300\"", "BaseHp=\"-300\"", "Car1_JiPu"},
          Case{"Roles", "Finch.xml", "\"绯羽雀\"", "\"藤须猴\"", "\"绯羽雀\""},
          Case{"Roles", "Jeep.xml", "Sounds/Voices/Jeep", "Sounds/Voices/Jep", ""}}) {
        std::string text = Resources::Text(each.folder + "/" + each.file);
        const size_t place = text.find(each.before);
        ASSERT_NE(place, std::string::npos) << each.before;
        text.replace(place, each.before.size(), each.after);
        AddedFolders::Add(each.folder, {{each.file, text}});
        const std::vector<std::string> faults = Books::Faults();
        ASSERT_EQ(faults.empty(), each.fault.empty()) << each.after;
        if (!faults.empty()) {
            EXPECT_NE(faults[0].find(each.fault), std::string::npos) << faults[0];
        }
        AddedFolders::Remove(each.folder);
    }
    EXPECT_TRUE(Books::Faults().empty());
}
