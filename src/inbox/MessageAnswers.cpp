// What comes of the manager's answers.
#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "profile/Achievements.h"

namespace {

constexpr int ContentMorale = 5;

// Praise lifts those who are down. A demand spurs on whoever stands pressure, and weighs on the others.
int EffectOn(int playerID, ResponseEffectID answer) {
    if (answer == ResponseEffectID::Media_Praise) return Player::GetMorale(playerID) < ContentMorale ? 1 : 0;
    if (answer != ResponseEffectID::Media_Demand) return 0;
    switch (Player::Get(playerID).HiddenAttributes.HandlingPressureDiscreteValue()) {
    case AttributeDiscreteValue::High:
        return 1;
    case AttributeDiscreteValue::Low:
        return -1;
    default:
        return 0;
    }
}

void DressingRoomReads(ResponseEffectID answer) {
    for (int player : PlayerSquad::AllPlayers(Game::GetCurrentUserClubID()))
        if (const int effect = EffectOn(player, answer)) Player::ChangeBaseMorale(player, effect);
}

} // namespace

void Messages::SelectResponse(int messageID, ResponseEffectID answer) {
    Message* message = Find(messageID);
    if (!message || message->SelectedResponse != ResponseEffectID::None) return;
    message->SelectedResponse = message->HighlightedResponse = answer;
    const PlayerMessage player = message->Player; // deciding may delete messages
    if (player.IsConcernType && player.PlayerPromise) {
        PlayerConcernsPromiseManager::ConcernMessageAnswered(player.PlayerId, *player.PlayerPromise, answer);
    } else {
        DressingRoomReads(answer);
        Achievements::SetAchievementCompletedLocally(Achievement::MediaAnswer);
    }
}
