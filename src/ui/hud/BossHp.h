// The boss's HP on the HUD: many bars that lie on one another, and how many are left.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Biont;
class Image;
class SpriteNumber;
class Text;
enum class ChapterBossEnum;

class BossHp : public Component {
  public:
    // maxHp: of one bar; allMaxHp: of the boss.
    void SetBossHpInit(const Ref<Biont>& enemy, int maxHp, int allMaxHp, ChapterBossEnum bossEnum);
    void showBossHp(int hp);
    std::string getHpSprite(int nums) const;  // of this bar, counted from 1

    void OnShow() override;
    void OnFrame() override;

    Ref<Image> bossName;
    Ref<Text> hpB;                // percent of all
    Ref<Image> hpTop, hpBottom;   // the bar that is being used up, over the next one
    Ref<Object> hpNum;            // beats when a bar is gone
    Ref<SpriteNumber> hpLanNums;  // bars left
    List<std::string> hpImgs;

    int curHp = 0, bossMaxHp = 0, maxHpItem = 1;
    int rat = 0;  // percent of the top bar

  private:
    Live<Biont> enemyBoss;
    int _lannums = 0;
};
