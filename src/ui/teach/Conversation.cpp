/*
 * Shows a speech bubble in one of two frames and closes it after a while. A conversation ends by
 * setting isEndDialogue on the current player, even when no line was found. SetPlaneToSky takes
 * the steering instead, waits two seconds and starts the flight through ChapterMgr.
 */
#include "ui/teach/Conversation.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/screens/Text.h"
#include "player/Driver.h"

BIND_RECORD(Conversation::TypeDia) {
    FIELDS(type, word, speakAudio, speakSecond);
}
BIND_RECORD(Conversation::Dialoue) {
    FIELDS(kind, typeDias);
}
BIND(Conversation, Component) {
    FIELDS(Ostrum, Taidun, TextOstrum, TextTaidun, PlayerDialogues);
    CALL(SetPlaneToSky);
}

const Conversation::TypeDia* Conversation::FindLine(RoleType type) const {
    for (const Dialoue& level : PlayerDialogues) {
        if (level.kind != ChapterMgr::self->CurChapterType()) continue;
        for (const TypeDia& line : level.typeDias)
            if (line.type == type) return &line;
        // The first entry for this target decides; a second one of the same kind isn't searched.
        return nullptr;
    }
    return nullptr;
}

void Conversation::Say(RoleType type, const std::string& word, Vector3 pos) {
    // Only T_Sheep speaks from the Ostrum frame; all other types use Taidun.
    const bool isHero = type == RoleType::T_Sheep;
    Ostrum->SetActive(isHero);
    Taidun->SetActive(!isHero);
    (isHero ? TextOstrum : TextTaidun)->text = word;
    object.SetPosition(Tool::GetUICameraPos(pos));
}

// Who has nothing to say doesn't hold up the level.
void Conversation::conversation(RoleType type, Vector3 pos) {
    const TypeDia* const line = FindLine(type);
    if (!line) return End();
    Say(type, line->word, pos);
    // The line's own sound goes first. The driver's voice stands in only if there is a player with
    // a driver who isn't a robot.
    Ref<AudioClip> voice = line->speakAudio;
    const Ref<Player> hero = Data::self->CurPlayer;
    // In a robot he has said it as that took the car's place.
    if (!voice && hero && hero->driver && !hero->BeTransformRobot)
        voice = hero->driver->EntranceVoice();
    SoundEffectMgr::self->SetPlayEffectAC(voice);
    Run(EndLater(line->speakSecond));
}

Sequence Conversation::EndLater(float seconds) {
    co_await Seconds(seconds);
    End();
}

void Conversation::End() {
    if (Data::self->CurPlayer) Data::self->CurPlayer->isEndDialogue = true;
    object.Hide();
}

void Conversation::SetPlaneToSky(Vector3 pos) {
    Data::self->controls.steering.Take(Hold::View);
    Say(RoleType::T_Pet, "让俺出马吧！", pos);
    Run(FlyLater());
}

Sequence Conversation::FlyLater() {
    co_await Seconds(2);
    ChapterMgr::self->ShowFlyShootModel();
    // Unlike End, this leaves isEndDialogue as it is.
    object.Hide();
}
