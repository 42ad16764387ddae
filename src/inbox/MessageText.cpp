#include "inbox/MessageText.h"

#include "competitions/Season.h"
#include "core/Money.h"
#include "game/Game.h"
#include "inbox/Message.h"
#include "inbox/MessageNames.h"
#include "players/squad/PlayerSquadStatus.h"
#include "profile/UsersChallenge.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <fmt/format.h>

using Translation::GetText;

namespace {

// What the manager says to the papers before a big game. Each quote fits every occasion that names it.
const std::vector<int>& QuotesFor(MessageID id) {
    static const std::vector<int> rivals = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17};
    static const std::vector<int> similarA = {0, 1, 8, 9, 14, 15, 17}, similarB = {3, 12, 16, 18, 19, 20};
    static const std::vector<int> generic = {2, 4, 5, 6, 7, 10, 13, 15, 17}, none;
    switch (id) {
    case MessageID::Randev_BigGame_1_RivalsA:
    case MessageID::Randev_BigGame_2_RivalsB:
    case MessageID::Randev_BigGame_3_RivalsC:
    case MessageID::Randev_BigGame_4_RivalsD:
        return rivals;
    case MessageID::Randev_BigGame_5_SimilarA:
        return similarA;
    case MessageID::Randev_BigGame_6_SimilarB:
        return similarB;
    case MessageID::Randev_BigGame_7_GenericA:
    case MessageID::Randev_BigGame_8_GenericB:
        return generic;
    default:
        return none;
    }
}

// Lines of a template that are names and no keys
const char* ReportKey(const std::string& line) {
    if (line == "{Random Negative Player Report}") return "randev-negative-player-report-2-{}";
    if (line == "{Random Positive Player Report}") return "randev-positive-player-report-2-{}";
    return nullptr;
}

bool IsName(const std::string& line) {
    return line.empty() || line.front() == '{';
}

// Chooses what is written: the texts of one variant, and of each text one of its wordings.
class Choice {
  public:
    Choice(Message& message, const MessageTemplate& letter)
        : message(message), letter(letter),
          chance(ShortSeed(std::int64_t{Game::instance->Seed} * 31 + message.MessageID)),
          turn(Game::instance->Seed + TimesWritten(message, letter)++) {
        chance.Next(); // the first number after a small seed is always a multiple of seven
    }

    void Make() {
        if (const std::vector<int>& quotes = QuotesFor(message.TemplateID); !quotes.empty())
            message.Wording.Quote = fmt::format("randev-manager-quote-{:02}", chance.list(quotes));
        if (letter.HasSponsor)
            message.SponsorID =
                letter.SponsorID < 0 ? chance.list(MessageNames::MediaPartners().keys()) : letter.SponsorID;
        const int variant = std::max(0, letter.StringToUse);
        message.Wording.Title = Title(variant);
        message.Wording.Lines = Lines(variant);
        message.Wording.Answers = letter.Responses;
    }

  private:
    Message& message;
    const MessageTemplate& letter;
    Rand chance; // the same words each time that this career is played
    int turn;    // no wording comes again before all others have

    static int& TimesWritten(const Message& message, const MessageTemplate& letter) {
        constexpr int mostLetters = 1000;
        const int variant = std::max(0, letter.StringToUse);
        return Game::CurrentManagedClub()
            .MessageWordings[static_cast<int>(message.TemplateID) + variant * mostLetters];
    }

    // A text may have several wordings: "key", "key/2", "key/3" ...
    std::string OneOf(const std::string& key) const {
        int ways = 1;
        while (Translation::Exists(fmt::format("{}/{}", key, ways + 1))) ++ways;
        const int way = std::abs(turn) % ways + 1;
        return way == 1 ? key : fmt::format("{}/{}", key, way);
    }

    std::string Title(int variant) const {
        const auto& titles = letter.TitleStrings;
        if (titles.empty()) return "";
        const std::vector<std::string>& lines = titles[variant < std::ssize(titles) ? variant : 0].value;
        return lines.empty() ? "" : OneOf(lines.front());
    }

    std::vector<std::string> Lines(int variant) {
        const auto& texts = letter.TextStrings;
        if (texts.empty()) return {};
        std::vector<std::string> lines = texts[std::min<std::size_t>(variant, texts.size() - 1)].value;
        for (std::string& line : lines) {
            if (const char* report = ReportKey(line))
                line = fmt::format(fmt::runtime(report), char('A' + chance.Int(4)));
            else if (!IsName(line))
                line = OneOf(line);
        }
        return lines;
    }
};

class Writer {
  public:
    explicit Writer(Message& message) : message(message), names(MessageNames::Of(message)) {
        const std::string& quote = message.Wording.Quote;
        if (!quote.empty()) names["Manager Media Quote"] = GetText(quote);
        if (message.SponsorID < 0) return;
        for (const char* name : {"Newspaper", "Media Name"})
            names[name] = MessageNames::MediaPartners().get(message.SponsorID);
    }

    void Write() {
        message.title = Fill(GetText(message.Wording.Title));
        message.Text = Fill(Body());
        message.MessageResponses = message.Wording.Answers;
        for (MessageResponse& answer : message.MessageResponses) answer.Text = Fill(GetText(answer.Text));
        if (message.Player.IsConcernType && message.Player.PlayerPromise) KeepOfferedAnswers();
    }

  private:
    Message& message;
    Translation::Placeholders names;

    std::string Fill(std::string text) { return Translation::TemplateReplace(std::move(text), names); }

    std::string Body() {
        const std::vector<std::string>& lines = message.Wording.Lines;
        std::string body;
        for (std::size_t i = 0; i < lines.size(); ++i) {
            body += Line(lines[i]);
            if (i + 1 < lines.size()) body += '\n';
        }
        return body + Briefing();
    }

    std::string Line(const std::string& line) {
        if (IsName(line)) return line;
        return GetText(line) + (message.TemplateID == MessageID::Not_In_CWC_Schedule ? " " : "\n");
    }

    // What a challenge asks for
    std::string Briefing() {
        const auto& challenge = Game::instance->UsersChallenge->CurrentChallenge;
        if (!Game::ChallengeMode || !challenge || message.TemplateID != MessageID::New_Appointment) return "";
        std::string text = '\n'
                           + GetText("new-appointment-chall-primary",
                                     {{"Primary objective desc", challenge->GetDescriptionString()}});
        if (!challenge->OptionalChallenge.empty()) text += '\n' + GetText("new-appointment-chall-optional");
        for (const OptionalChallenge& optional : challenge->OptionalChallenge)
            text += "\n• " + optional.GetDescription();
        return text + '\n' + GetText("new-appointment-chall-limit") + "\n• "
               + challenge->Limitation.GetLimitationDescription() + '\n'
               + GetText("new-appointment-chall-end");
    }

    // --- What a player asks for

    // A request names a status, a season or a wage: what its number means tells the text.
    static std::string FillPromise(std::string text, float amount) {
        const int number = static_cast<int>(amount);
        const auto asksFor = [&](const char* name) { return text.find(name) != std::string::npos; };
        Translation::Placeholders promised;
        if (asksFor("{Requested Squad Status}"))
            promised["Requested Squad Status"] =
                PlayerSquadStatus::GetStatusString(static_cast<ePlayerSquadStatus>(number));
        if (asksFor("{Season}"))
            promised["Season"] = Game::instance->g_season->seasonIdStringManager.FindStr(number);
        if (asksFor("{Wage}"))
            promised["Wage"] = Helpers::GetLongValueText(Helpers::RoundMonetaryValue(amount));
        return Translation::TemplateReplace(std::move(text), promised);
    }

    void KeepOfferedAnswers() {
        const PlayerPromise& promise = *message.Player.PlayerPromise;
        message.Text = FillPromise(std::move(message.Text), promise.Amount);
        std::vector<MessageResponse> offered;
        for (const MessageResponse& answer : message.MessageResponses) {
            const auto option =
                std::ranges::find(promise.Options, answer.EffectID, &PromiseResponseOption::Effect);
            if (option == promise.Options.end()) continue;
            offered.push_back({FillPromise(answer.Text, option->Value), answer.EffectID});
        }
        message.MessageResponses = std::move(offered);
    }
};

} // namespace

void MessageText::Write(Message& message, const MessageTemplate& letter) {
    message.Date = Game::instance->CurrentDate;
    Choice(message, letter).Make();
    Writer(message).Write();
}

void MessageText::Translate() {
    ManagedClub* club = Game::GetCurrentUserClub();
    if (!club) return;
    for (std::vector<Message>* messages : {&club->messages, &club->newsMessages}) {
        for (Message& message : *messages)
            if (Translation::Exists(message.Wording.Title)) Writer(message).Write();
    }
}
