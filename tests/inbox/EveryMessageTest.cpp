// Sends whatever the career can send, in every variant and wording, and reads it as the manager would.
#include "club/ManagedClubProfile.h"
#include "competitions/Fixture.h"
#include "core/Translation.h"
#include "inbox/Message.h"
#include "inbox/MessageText.h"
#include "inbox/Messages.h"
#include "platform/EnumNames.h"
#include "platform/Files.h"
#include "support/BegunCareer.h"
#include "tools/MockInbox.h"
#include "world/ManagedClub.h"

#include <nlohmann/json.hpp>

#include <set>

namespace {

class EveryMessage : public BegunCareer {
  protected:
    EveryMessage() : BegunCareer("ENG") {
        Messages::onCreate = [this](const Message& message) { Read(message); };
    }
    ~EveryMessage() override {
        Messages::onCreate = {};
        Translation::UseLanguage("en_EN");
    }

    std::set<std::string_view> sent; // by the names of their templates

    void Read(const Message& message) {
        static constexpr auto names = enums::names<MessageID>();
        const std::string_view name = names.at(static_cast<std::size_t>(message.TemplateID));
        std::string all = message.title + message.Text;
        for (const MessageResponse& answer : message.MessageResponses) all += answer.Text;
        EXPECT_EQ(all.find_first_of("{}#"), std::string::npos) << name << ": " << all;
        EXPECT_EQ(all.find(".."), std::string::npos) << name << ": " << all; // as after "3."
        EXPECT_FALSE(message.title.empty() || message.Text.empty()) << name;
        EXPECT_FALSE(message.HasResponses && message.MessageResponses.empty()) << name;
        sent.insert(name);
    }
};

} // namespace

TEST_F(EveryMessage, LeavesNoBraceAndNoKeyInAnyWordingOfAnyLanguage) {
    TheGame().GetNextFixture(Game::GetCurrentUserClubID())->fixture->score = {2, 1};
    for (const char* language : {"en_EN", "de_DE"}) {
        Translation::UseLanguage(language);
        for (int wording = 0; wording < 13; ++wording) {
            MockInbox::SendAll();
        }
    }
    const auto letters = nlohmann::json::parse(Files::ReadResource("MessageTemplate.json"));
    for (const auto& letter : letters.at("templates")) {
        const std::string name = letter.at("TemplateID");
        EXPECT_TRUE(sent.contains(name)) << name << " isn't among those that MockInbox.cpp sends";
    }
}

TEST_F(EveryMessage, ReachesWhoHasChangedHisClub) {
    const FixtureRef next = TheGame().GetNextFixture(Game::GetCurrentUserClubID())->fixture;
    TheGame().TakeJobOffer(next->clubId[next->homeClubId() == Game::GetCurrentUserClubID()]);
    EXPECT_EQ(MockInbox::SendAll(), "");
}

TEST_F(EveryMessage, SaysTheSameInTheSameCareer) {
    ManagedClub& club = Game::CurrentManagedClub();
    std::vector<std::string> first;
    for (int run : {0, 1}) {
        club.MessageCounter = 100;
        club.messages.clear();
        club.MessageWordings.clear();
        MockInbox::SendAll();
        for (std::size_t i = 0; i < club.messages.size(); ++i) {
            if (run == 0)
                first.push_back(club.messages[i].Text);
            else
                EXPECT_EQ(club.messages[i].Text, first[i]);
        }
    }
}

// Whoever changes the language reads the figures of the day on which it was written.
TEST_F(EveryMessage, SaysTheSameMonthsLater) {
    ManagedClub& club = Game::CurrentManagedClub();
    MockInbox::SendAll();
    const std::vector<Message> letters = club.messages;
    driver::PlayUntil(TheGame().CurrentDate.addMonths(3));
    TheGame().ManagedClubProfile->SeasonObjective = OverallObjective::MidTable; // another season's
    club.messages = letters;
    MessageText::Translate();
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const bool tellsHowHeStandsToday = letters[i].Player.MessageTransfer.has_value(); // beside a bid
        EXPECT_TRUE(tellsHowHeStandsToday || club.messages[i].Text == letters[i].Text) << letters[i].Text;
    }
}

// As if it had been written in the new language from the start
TEST_F(EveryMessage, FollowsTheLanguage) {
    ManagedClub& club = Game::CurrentManagedClub();
    std::vector<Message> inbox[2];
    for (const char* written : {"en_EN", "de_DE"}) {
        Translation::UseLanguage(written);
        club.MessageCounter = 100;
        club.messages.clear();
        club.MessageWordings.clear();
        MockInbox::SendAll();
        Translation::UseLanguage("de_DE");
        MessageText::Translate();
        inbox[written == std::string("de_DE")] = club.messages;
    }
    ASSERT_EQ(inbox[0].size(), inbox[1].size());
    for (std::size_t i = 0; i < inbox[0].size(); ++i) {
        EXPECT_EQ(inbox[0][i].title, inbox[1][i].title);
        EXPECT_EQ(inbox[0][i].Text, inbox[1][i].Text);
        EXPECT_EQ(inbox[0][i].MessageResponses.size(), inbox[1][i].MessageResponses.size());
    }
}
