// The manager's mail: the messages by day, the newest first, and the open one beside them.
#include "core/DateText.h"
#include "core/Text.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "screens/inbox/MessagePanel.h"
#include "ui/DoubleTap.h"
#include "ui/Screen.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <iterator>
#include <ranges>
#include <utility>

using Translation::GetText;

namespace {

class Inbox : public Screen {
  public:
    using Screen::Screen;

    // Opened for a message by its number
    void Draw(const ScreenOptions& options) override {
        if (!Game::GetCurrentUserClub()) return;
        const std::vector<Message>& messages = Game::CurrentManagedClub().messages;
        const bool isOpen = UI::g_currentscreen == id; // and not only ready beside another page
        const int* asked = options.get<int>();
        if (asked && Messages::Find(*asked)) {
            current = *asked;
        } else if (current < 0 || (isElsewhere && !UI::GoingBack())) {
            current = firstToRead(messages);
        } else if (!Messages::Find(current)) {
            current = nextBelow(messages, current);
            ui::takenAway();
        }
        if (isOpen) isElsewhere = false;
        if (isOpen && current >= 0) Messages::MarkRead(current);
        screen["None"].text(GetText("NoInboxMessages")).shown(messages.empty());
        screen["Message"].shown(!messages.empty());
        drawList();
        if (const Message* message = Messages::Find(current)) drawOpened(*message);
    }
    void Leave() override { isElsewhere = true; }
    ScreenOptions AsItStands() const override { return current; }

  private:
    int current = -1;        // number of the message beside the list
    int shown = -1;          // the same, as it was last drawn
    bool isElsewhere = true; // the person; the pages that one swipes to from here count, too

    // The oldest unread one; when there is none, the newest
    static int firstToRead(const std::vector<Message>& messages) {
        const auto unread = std::ranges::find(messages, false, &Message::Read);
        if (unread != messages.end()) return unread->MessageID;
        return messages.empty() ? -1 : messages.back().MessageID;
    }

    // After a message has been deleted, or has gone because it is answered
    static int nextBelow(const std::vector<Message>& messages, int gone) {
        const auto older = std::ranges::lower_bound(messages, gone, {}, &Message::MessageID);
        if (older != messages.begin()) return std::prev(older)->MessageID;
        return messages.empty() ? -1 : messages.front().MessageID;
    }

    void Open(int messageID) {
        if (Messages::Find(messageID)) current = messageID; // else it has gone since the list was drawn
        Draw({});
    }

    void drawList() {
        const int unread = Messages::GetNumUnreadInboxMessages();
        screen["Unread"].text(unread ? std::to_string(unread) : "");
        ui::Element& list = screen["Rows"];
        DateTime day;
        int place = 0;
        for (auto [row, message] :
             ui::rowsOf(list, Game::CurrentManagedClub().messages | std::views::reverse)) {
            const bool isNewDay = message.Date.date() != day;
            day = message.Date.date();
            row["Day"].text(isNewDay ? Day(day) : "");
            row["Title"].text(message.title);
            row["Text"].text(message.Text.substr(0, message.Text.find('\n')));
            row["Picture"].picture(PictureOf(message));
            row["New"].shown(!message.Read);
            row.selected(message.MessageID == current);
            row.onClick([this, number = message.MessageID] { Open(number); });
            if (message.MessageID == current) list.chosen(place);
            ++place;
        }
    }

    static std::string Day(DateTime day) {
        return GetText("day-and-date", {{"Day", UpperFirst(Helpers::GetLongDayName(day.dayOfWeek()))},
                                        {"Date", Helpers::GetCurrentDateString(day)}});
    }

    void drawOpened(const Message& message) {
        DrawMessage(screen["Message"], message);
        screen["Message/Delete"].onClick([this] { Delete(); });
        if (std::exchange(shown, message.MessageID) != message.MessageID) screen["Message"].play("top");
    }

    void Delete() {
        Messages::Delete(current);
        UI::RefreshScreen();
    }
};

const ScreenIs<Inbox> inbox(Constants::INBOX_SCREEN, "screens/Inbox", "inbox");

} // namespace
