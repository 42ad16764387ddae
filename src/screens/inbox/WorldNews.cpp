// What the football world talks about: the latest headlines, the season's best scorers, its dearest
// transfers.
#include "competitions/leagues/LeaguePlayers.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/PositionText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "inbox/MessageNames.h"
#include "players/Player.h"
#include "screens/inbox/MessagePanel.h"
#include "transfers/TransferSearch.h"
#include "ui/ImageController.h"
#include "ui/Screen.h"
#include "ui/parts/PlayerFigures.h"
#include "ui/parts/StatsPanels.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <ranges>

using Translation::GetText;

namespace {

// Between the crests of a player's old and new club
struct Move {
    short from = -1, to = -1;
    const char* mark = ""; // a picture: is it done, asked or refused?
};

Move moveOf(const Message& message) {
    const PlayerMessage& about = message.Player;
    switch (message.TemplateID) {
    case MessageID::Transfer_Bid_Sent:
    case MessageID::Unmanaged_Transfer_Bid_Placed:
        return {about.ClubToID, about.ClubFromID, "icons/help"};
    case MessageID::Transfer_Contract_Accepted:
    case MessageID::Unmanaged_Transfer_Completed:
        return {about.ClubToID, about.ClubFromID, "icons/continue"};
    case MessageID::Transfer_Bid_Rejected:
    case MessageID::Unmanaged_Transfer_Bid_Rejected:
    case MessageID::Unmanaged_Transfer_Cancelled:
        return {about.ClubToID, about.ClubFromID, "icons/close"};
    default:
        return {Player::GetClubID(about.PlayerId), -1, ""};
    }
}

void drawCrest(ui::Element& crest, short club) {
    crest.shown(club > 0).picture(club > 0 ? ImageController::Club(club) : "");
    crest.onClick([club] { UI::DrawClubScreen(club); });
    crest.enabled(club != Game::GetCurrentUserClubID());
}

Move clubsOf(const Message& message) {
    if (message.SubType == MessageSubType::Player) return moveOf(message);
    const MessageFixture& match = message.Match.MessageFixture;
    if (message.SubType == MessageSubType::Match && match.homeClubId > 0) {
        if (!message.IsFullMatch) return {match.homeClubId, match.awayClubId}; // nobody has won yet
        return {MessageNames::WinnerOf(match)};
    }
    if (!message.Players.empty()) return {Player::GetClubID(message.Players.front().PlayerId)}; // an award
    const bool namesClub = message.TemplateID == MessageID::Comps_Won_League;
    return {namesClub ? message.Club.ClubId : short{-1}};
}

std::string photo(const Message& message) { // with an award, its winner's
    if (message.Players.empty()) return PictureOf(message);
    return ImageController::Player(message.Players.front().PlayerId);
}

// A letter that is news, too, has buttons for the manager; the papers lead to the player.
ButtonInfo wayOf(const Message& message) {
    if (message.SubType != MessageSubType::Player) return message.ButtonTypes.front();
    return {"player-profile", MessageButtonType::Show_Player_Profile_Modal};
}

void drawHeadline(ui::Element& card, const Message& message) {
    card["Title"].text(message.title);
    card["Date"].text(Helpers::FormatShortDateForVersion(message.Date));
    card["Text"].text(message.Text.substr(0, message.Text.find_last_not_of('\n') + 1));
    card["Picture"].picture(photo(message));
    const int player = message.Players.empty() ? message.Player.PlayerId : message.Players.front().PlayerId;
    card["Picture"].enabled(player > 0).onClick([player] {
        ModalController::ShowPlayerProfileModal(player);
    });
    const Move move = clubsOf(message);
    drawCrest(card["From"], move.from);
    drawCrest(card["To"], move.to);
    card["Mark"].picture(move.mark);
    card["New"].shown(!message.Read);
    ui::Element& button = card["View"].shown(!message.ButtonTypes.empty());
    if (message.ButtonTypes.empty()) return;
    const ButtonInfo way = wayOf(message);
    button.text(GetText(way.TextKey)).enabled(Leads(message, way.Type));
    button.onClick([message, type = way.Type] { OpenMessageLink(type, message); });
}

class WorldNews : public Screen {
    enum Tab { LatestNews, Stats, Transfers };

  public:
    WorldNews(ui::Element& element, int number) : Screen(element, number) {
        screen["Tabs"].chosen(LatestNews).onChange([this] { DrawTab(); });
    }

    void Draw(const ScreenOptions&) override {
        if (!Game::GetCurrentUserClub()) return;
        screen["Tabs"].options({GetText("world-news"), GetText("stats"), GetText("transfers")});
        screen["None"].text(GetText("no-world-news"));
        DrawTab();
        drawNews();
    }

  private:
    DateTime statsDate, transfersDate; // of the career when they were put together
    PlayersStats stats;
    std::vector<Transfer> transfers;

    void DrawTab() {
        const int tab = screen["Tabs"].chosen();
        screen["News"].shown(tab == LatestNews);
        screen["None"].shown(tab == LatestNews && Game::CurrentManagedClub().newsMessages.empty());
        screen["Stats"].shown(tab == Stats);
        screen["Transfers"].shown(tab == Transfers);
        if (tab == Stats) DrawStats();
        if (tab == Transfers) drawTransfers();
    }

    void drawNews() {
        std::vector<Message>& news = Game::CurrentManagedClub().newsMessages;
        const bool isRead = UI::g_currentscreen == id; // and not only ready beside another page
        for (auto [card, message] : ui::rowsOf(screen["News"], news | std::views::reverse)) {
            drawHeadline(card, message);
            if (isRead) message.Read = true;
        }
    }

    void readStats() {
        std::vector<int> players = Helpers::GetPlayersListForManagedLeague();
        std::ranges::copy(Helpers::GetPlayersListForTopLoadedDivisions(), std::back_inserter(players));
        stats.clear();
        for (int player : players)
            if (!stats.contains(player)) stats[player] = PlayerCareerStats::GetCurrentSeasonStats(player);
    }

    void DrawStats() {
        const DateTime today = Game::instance->CurrentDate;
        constexpr int shown = 10;
        if (statsDate != today) readStats();
        statsDate = today;
        Helpers::SetStatsPanel(screen["Stats/Goals"], stats, StatsViews::Goals, shown);
        Helpers::SetStatsPanel(screen["Stats/Assists"], stats, StatsViews::Assists, shown);
    }

    void drawTransfers() {
        const DateTime today = Game::instance->CurrentDate;
        constexpr int shown = 20;
        if (transfersDate != today) transfers = TransferSearch::TopPaidTransfers(shown);
        transfersDate = today;
        screen["Transfers/None"].text(GetText("no-transfers-yet")).shown(transfers.empty());
        for (auto [row, move] : ui::rowsOf(screen["Transfers/Rows"], transfers)) {
            const int player = move.PlayersIn, position = Player::GetPosition(player, true);
            row["Position"]
                .text(Helpers::GetPlayerPositionString(position))
                .colour(Helpers::GetPositionColour(position));
            Helpers::SetPlayerRatingAndColour(row["Rating"], Player::GetDisplayRating(player));
            row["Name"].text(Player::GetName(player));
            row["Flag"].picture(ImageController::Flag(Player::GetCountryDataID(player)));
            row["Photo"].picture(ImageController::Player(player));
            row["From"].text(Club::GetName(move.ClubIDOld));
            row["From/Badge"].picture(ImageController::Club(move.ClubIDOld));
            row["To"].text(Club::GetName(move.ClubIDNew));
            row["To/Badge"].picture(ImageController::Club(move.ClubIDNew));
            row["Fee"].text(Helpers::GetValueText(move.Amount));
            row["Date"].text(Helpers::FormatShortDateForVersion(move.Date));
            row.onClick([player] { ModalController::ShowPlayerProfileModal(player); });
        }
    }
};

const ScreenIs<WorldNews> worldNews(Constants::WORLD_NEWS_SCREEN, "screens/WorldNews", "world-news");

} // namespace
