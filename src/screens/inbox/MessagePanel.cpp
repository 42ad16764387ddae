#include "screens/inbox/MessagePanel.h"

#include "competitions/CompetitionText.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Phrases.h"
#include "core/PositionText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/MessageNames.h"
#include "inbox/Messages.h"
#include "persistence/SQLiteService.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "ui/ImageController.h"
#include "ui/parts/FixtureRows.h"
#include "ui/parts/PlayerCard.h"
#include "ui/parts/PlayerFigures.h"
#include "world/Club.h"
#include "world/StadiumData.h"

#include <algorithm>
#include <array>
#include <ranges>

using Translation::GetText;

namespace {

// --- Players

std::vector<int> playersOf(const Message& message) {
    std::vector<int> players;
    for (const PlayerMessage& about : message.Players) players.push_back(about.PlayerId);
    if (players.empty() && message.Player.PlayerId > 0) players.push_back(message.Player.PlayerId);
    std::erase_if(players, [](int player) {
        return !Player::Find(player) && !SQLiteService::GetRetiredPlayer(player);
    });
    return players;
}

bool isAboutStaff(const Message& message) {
    return message.TemplateID >= MessageID::Staff_Transfer_Broke_Down
           && message.TemplateID <= MessageID::Staff_Transfer_Released;
}

// With what one wants to know before one decides about him; without a club he has no contract.
void DrawPlayer(ui::Element& panel, int player) {
    PlayerCard::FillPlayerDetails(panel["Player"], player, PlayerCard::Type::Small);
    if (Player::IsRetired(player)) return panel["Facts"].clear();
    std::vector<std::pair<const char*, std::string>> facts = {
        {"Squad-Value", Helpers::GetValueText(Player::GetValue(player))}};
    if (Player::GetClubID(player) != 0) {
        facts.insert(facts.begin(),
                     {"squad-status", PlayerSquadStatus::GetStatusString(Player::GetSquadStatus(player))});
        facts.emplace_back("wages", Helpers::GetValueText(Player::GetWages(player)));
        facts.emplace_back("contract",
                           Helpers::FormatShortDateForVersion(Player::GetContractExpiryDate(player)));
    }
    for (auto [fact, entry] : ui::rowsOf(panel["Facts"], facts)) {
        fact.text(GetText(entry.first));
        fact["Value"].text(entry.second);
    }
}

void drawOneOfMany(ui::Element& card, int player) {
    const int position = Player::GetPosition(player, true);
    card["Photo"].picture(ImageController::Player(player));
    card["Name"].text(Player::GetName(player));
    card["Position"]
        .text(Helpers::GetPlayerPositionString(position))
        .colour(Helpers::GetPositionColour(position));
    card["Age"].text(Player::GetAge(player));
    card["Value"].text(Helpers::GetValueText(Player::GetValue(player)));
    Helpers::SetPlayerRatingAndColour(card["Rating"], Player::GetDisplayRating(player));
    card.onClick([player] { ModalController::ShowPlayerProfileModal(player); });
}

void DrawPlayers(ui::Element& panel, const Message& message) {
    const std::vector<int> players = isAboutStaff(message) ? std::vector<int>() : playersOf(message);
    const bool isOne = players.size() == 1;
    panel["Player"].shown(isOne);
    if (isOne) DrawPlayer(panel, players[0]);
    for (auto [card, player] : ui::rowsOf(panel["Players"], isOne ? std::vector<int>() : players))
        drawOneOfMany(card, player);
    if (isOne && message.TemplateID == MessageID::Player_Retired) panel["Player"].onClick({});
}

// --- Matches to come

void drawMatchBar(ui::Element& bar, const FirstFixtureDetails& match) {
    bar["Badge"].picture(ImageController::Club(match.Opponent));
    bar["Club"].text(Club::GetName(match.Opponent));
    bar["Venue"].text(GetText(match.Venue == "home" ? "next-fixture-home" : "next-fixture-away"));
    bar["Date"].text(Helpers::FormatShortDateForVersion(match.Date));
    bar["Competition"].text(Helpers::getCompetitionName(match.CompetitionType, match.CompetitionID));
    bar.onClick([opponent = match.Opponent] { ModalController::ShowOppositionClubModal(opponent); });
}

void DrawFixtures(ui::Element& panel, const Message& message) {
    constexpr int mostBars = 4;
    const bool missed = message.SubType == MessageSubType::Player;
    panel["Fixtures/Title"].text(
        message.Matches.empty() ? "" : GetText(missed ? "banned-player-text" : "important-fixtures-title"));
    for (auto [bar, match] : ui::rowsOf(panel["Fixtures/Rows"], message.Matches | std::views::take(mostBars)))
        drawMatchBar(bar, match.MessageImportantFixture);
}

// --- One match: played, or to be played

void drawSide(ui::Element& side, short club) {
    side.text(Club::GetName(club)).onClick([club] { UI::DrawClubScreen(club); });
    side["Badge"].picture(ImageController::Club(club));
}

void drawResult(ui::Element& panel, const Message& message) {
    const FixtureRef match = message.SubType == MessageSubType::Match && message.Matches.empty()
                                 ? Messages::GetFixture(message.Match.MessageFixture)
                                 : FixtureRef();
    panel.shown(bool(match));
    if (!match) return;
    drawSide(panel["Home"], match->homeClubId());
    drawSide(panel["Away"], match->awayClubId());
    panel["Competition"].text(Helpers::getCompetitionName(match->competitiontype, match->competitionid));
    panel["Competition/Image"].picture(
        ImageController::Competition(match->competitiontype, match->competitionid));
    const bool played = match->isPlayed && message.IsFullMatch;
    panel["Score"].text(played ? Translation::Score(match->homeScore(), match->awayScore())
                               : GetText("Versus"));
    panel["Note"].text(played ? Helpers::GetTieText(match) : "");
    panel["Place"].text(played && match->attendance > 0
                            ? Translation::Titled("attendance", Util::NumberFormatter(match->attendance))
                            : StadiumData::GetName(match->stadiumid));
}

} // namespace

std::string PictureOf(const Message& message) {
    constexpr std::array titles = {MessageID::Cup_Final_Won, MessageID::Conti_Cup_Final_Won,
                                   MessageID::CWC_Final_Won};
    const MessageFixture& match = message.Match.MessageFixture;
    if (std::ranges::count(titles, message.TemplateID))
        return ImageController::Trophy(match.competitiontype, match.competitionid);
    if (message.TemplateID == MessageID::Zava50 || message.TemplateID == MessageID::ZaDo_Best_U19)
        return "IconImages/icon_player_award"; // fifty of all clubs
    const std::vector<int> players = isAboutStaff(message) ? std::vector<int>() : playersOf(message);
    if (message.SubType == MessageSubType::Player && players.size() == 1)
        return ImageController::Player(players[0]);
    if (message.SubType == MessageSubType::Match && match.homeClubId > 0)
        return ImageController::Competition(match.competitiontype, match.competitionid);
    const ClubMessage& about = message.Club;
    if (about.CompetitionID >= 0 && about.CompetitionType > 0)
        return ImageController::Competition(about.CompetitionType, about.CompetitionID);
    return ImageController::Club(about.ClubId > 0 ? about.ClubId : Game::GetCurrentUserClubID());
}

void DrawMessage(ui::Element& panel, const Message& message) {
    panel["Title"].text(message.title);
    panel["Date"].text(Helpers::FormatShortDateForVersion(message.Date));
    panel["Picture"].picture(PictureOf(message));
    panel["Sponsor"].text(MessageNames::MediaPartners().get(message.SponsorID));
    const auto end = message.Text.find_last_not_of('\n');
    panel["Text"].text(message.Text.substr(0, end + 1));
    DrawPlayers(panel, message);
    DrawFixtures(panel, message);
    drawResult(panel["Result"], message);
    DrawMessageActions(panel, message);
}
