#include "inbox/RandomEvent.h"

#include "competitions/Fixture.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "game/TasklistManager.h"
#include "inbox/Message.h"
#include "inbox/MessageManager.h"
#include "inbox/Messages.h"
#include "players/Player.h"
#include "players/mood/ConcernChecks.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

#include <algorithm>

namespace {

using Constants::CONST_COMPETITION_TYPE_CONTINENTAL;
using Constants::CONST_COMPETITION_TYPE_CUP;
using Constants::CONST_COMPETITION_TYPE_FRIENDLY;

RNG& Chance() {
    return Game::instance->Random;
}

bool IsQuiet() {
    return RandomEvent::MEDIA_QUESTION_SENT_TODAY || !RandomEvent::MEDIA_QUESTIONS_ON;
}

// While the club has less than half of what it began with
void WarnOfLowBalance() {
    const ManagedClub& club = Game::CurrentManagedClub();
    if (club.ClubID == 0) return;
    if (club.Balance >= Economy::CalcStartBalance(club.ClubID) / 2) return;
    MessageManager::RandevLowBalance();
    RandomEvent::MEDIA_QUESTION_SENT_TODAY = true;
    TasklistManager& tasks = *Game::instance->g_taskListManager;
    if (tasks.Count(TaskType::LowFinances) == 0) tasks.CreateTask(TaskType::LowFinances);
}

struct Piece {
    MessageID id;
    int draw;         // of nine, at which it is written
    int playerID = 0; // whom it is about
    bool needsPlayer = false;
};

// Also the weakest of a great side may have shone lately, or not have played at all.
bool WasWeakLately(int player) {
    constexpr float goodMark = 6.5f;
    const float average = ConcernChecks::GetAveragePerformance(Player::Get(player));
    return average > 0 && average < goodMark;
}

// The one that is drawn, or the next who fits
int OutOfForm() {
    std::vector<int> players = ManagedClub::GetUnderPerformingPlayer();
    if (players.empty()) return 0;
    std::ranges::rotate(players, std::ranges::find(players, SelectRandomElement(players, Chance())));
    const auto weak = std::ranges::find_if(players, WasWeakLately);
    return weak == players.end() ? 0 : *weak;
}

std::vector<Piece> PiecesAbout(const Fixture& match, int outOfForm) {
    const short home = match.homeClubId(), away = match.awayClubId();
    if (Club::AreRivals(home, away)) {
        if (match.competitiontype == CONST_COMPETITION_TYPE_FRIENDLY) return {};
        return {{MessageID::Randev_BigGame_1_RivalsA, 0},
                {MessageID::Randev_BigGame_2_RivalsB, 1},
                {MessageID::Randev_BigGame_3_RivalsC, 4, ManagedClub::GetKeyPlayer(), true},
                {MessageID::Randev_BigGame_4_RivalsD, 5, outOfForm, true}};
    }
    if (match.competitiontype != CONST_COMPETITION_TYPE_CUP
        && match.competitiontype != CONST_COMPETITION_TYPE_CONTINENTAL)
        return {};
    if (Club::IsKeyGame(home, away))
        return {{MessageID::Randev_BigGame_7_GenericA, 2}, {MessageID::Randev_BigGame_8_GenericB, 3}};
    if (Club::AreSimilarRatedTeams(home, away))
        return {{MessageID::Randev_BigGame_5_SimilarA, 7}, {MessageID::Randev_BigGame_6_SimilarB, 8}};
    return {};
}

bool WriteAboutMatch(FixtureRef match) {
    const short user = Game::GetCurrentUserClubID();
    if (!match || (match->homeClubId() != user && match->awayClubId() != user)) return false;
    const int outOfForm = OutOfForm();
    const int draw = Chance().GetRand(9);
    const std::vector<Piece> pieces = PiecesAbout(*match, outOfForm);
    const auto piece = std::ranges::find(pieces, draw, &Piece::draw);
    if (piece == pieces.end()) return false;
    if (piece->needsPlayer && (piece->playerID == 0 || !Player::CanPlay(piece->playerID, match)))
        return false;
    MessageManager::RandevBigGame(piece->id, match, piece->playerID);
    Messages::CreateTaskForNewest(TaskType::MediaQuestion);
    return true;
}

bool IsPlayerReport(const Message& message) {
    return message.TemplateID >= MessageID::Randev_Positive_Report_A
           && message.TemplateID <= MessageID::Randev_Positive_Report_F;
}

// Who gets better and enjoys it
std::vector<int> PlayersInHighSpirits() {
    constexpr int highMorale = 8;
    std::vector<int> players = PlayerSquad::AllPlayers(Game::GetCurrentUserClubID());
    std::erase_if(players, [](int player) {
        return Player::GetMorale(player) < highMorale || Player::IsInjured(player)
               || !Player::HasPlayerRatingIncreasedRecently(player);
    });
    return players;
}

// A coach praises a player; one word of praise at a time. What he says changes nothing in the career's
// chance.
void PraisePlayer() {
    const Game& game = *Game::instance;
    constexpr int reports = 6;
    constexpr int apart = 12'345; // seeds that follow each other draw too much alike
    Rand day(ShortSeed((std::int64_t{game.Seed} + (game.CurrentDate - game.StartDate).days()) * apart));
    const int draw = day.Int(50);
    if (draw >= reports || std::ranges::any_of(Game::CurrentManagedClub().messages, IsPlayerReport)) return;
    const int player = day.list(PlayersInHighSpirits());
    if (player == 0) return;
    const int first = static_cast<int>(MessageID::Randev_Positive_Report_A);
    MessageManager::RandevPlayerReport(static_cast<MessageID>(first + draw), player);
}

} // namespace

void RandomEvent::OnEveryDay() {
    if (IsQuiet()) return;
    const bool looksAtMoney = Chance().GetRand(500) < 5;
    Chance().GetRand(50); // discipline, about which nobody writes yet
    if (looksAtMoney) WarnOfLowBalance();
    if (!IsQuiet()) PraisePlayer();
}

// The papers are busy with the draw and write about nothing else on that day.
void RandomEvent::OnCupDraw(short userClub, short opponent) {
    if (IsQuiet()) return;
    const int difference = Club::GetAverageRating(userClub) - Club::GetAverageRating(opponent);
    if (difference == 6) return;
    Chance().GetRand(3);
    if (Game::instance->CurrentDate != Game::instance->StartDate) MEDIA_QUESTION_SENT_TODAY = true;
}

bool RandomEvent::OnMatchDay(FixtureRef match) {
    if (!IsQuiet()) MEDIA_QUESTION_SENT_TODAY = WriteAboutMatch(match);
    return MEDIA_QUESTION_SENT_TODAY;
}
