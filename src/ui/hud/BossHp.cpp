#include "ui/hud/BossHp.h"

#include "combat/Biont.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "ui/Constant.h"
#include "ui/float/SpriterNumberMgr.h"
#include "world/ChapterMgr.h"

BIND(BossHp, Component) {
    FIELDS(bossName, hpB, hpTop, hpBottom, hpNum, hpLanNums, hpImgs);
    FIELDS(curHp, bossMaxHp, maxHpItem, rat);
}

void BossHp::SetBossHpInit(const Ref<Biont>& enemy, int maxHp, int allMaxHp,
                           ChapterBossEnum bossEnum) {
    curHp = bossMaxHp = std::max(1, allMaxHp);
    maxHpItem = std::max(1, maxHp);
    enemyBoss = enemy;
    if (const auto* const boss = Constant::self->GetBoss(bossEnum))
        bossName->picture = boss->bossNameImg;
    showBossHp(curHp);
}

void BossHp::showBossHp(int hp) {
    const int full = hp / maxHpItem;
    const int bars = std::max(1, full + 1);
    if (bars != std::exchange(_lannums, bars))
        Tween::ScaleTo(hpNum, 1.2f, 0.2f).OnDone([number = hpNum] {
            Tween::ScaleTo(number, 1, 0.2f);
        });
    object.Show();
    rat = std::max(0, static_cast<int>(hp % maxHpItem * 100LL / maxHpItem));
    const int percent = std::max(0, static_cast<int>(hp * 100LL / bossMaxHp));
    hpB->text = std::to_string(percent) + "%";
    const float fill = static_cast<float>(rat) / 100;
    const bool isOnLastBar = full < 1;
    hpTop->object.SetActive(!isOnLastBar);
    if (isOnLastBar) {
        hpLanNums->setNumber(1);
        hpBottom->picture = getHpSprite(1);
        hpBottom->fillAmount = fill;
        return;
    }
    // An unhurt boss has no bar begun.
    hpLanNums->setNumber(percent == 100 && rat == 0 ? full : bars);
    hpTop->picture = getHpSprite(bars);
    hpTop->fillAmount = fill;
    hpBottom->picture = getHpSprite(bars - 1);
    hpBottom->fillAmount = 1;
}

std::string BossHp::getHpSprite(int nums) const {
    const int i = nums - 1;
    return hpImgs[i < 4 ? i : 3 + i % 3];
}

void BossHp::OnShow() {
    hpTop->fillAmount = hpBottom->fillAmount = 1;
}

void BossHp::OnFrame() {
    const bool isThere = enemyBoss && enemyBoss->object.IsActive();
    if (curHp < 1 || !isThere) object.Hide();
    if (!isThere || enemyBoss->curHp == curHp) return;
    curHp = enemyBoss->curHp;
    showBossHp(curHp);
}
