// What is said about a match, as somebody who watches it reads it: the clock, how long each line stood below
// the picture, and between the lines what happened.
//   tools/run listen MATCH [club=49] [seed=1] [speed=0] [in=de_DE] [sounds] [cup] [shootout] [penalty]
//                          [injuries=3] [until=45] [all]
// MATCH counts the matches of a career's club; those before it are drawn. `speed` is the choice of a person,
// 0 to 4; `sounds` tells what is heard, too, and `all` every state of play. `cup` is played until somebody
// has won; the last three words make something happen that is rare.
#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "competitions/matchday/UserMatch.h"
#include "core/Translation.h"
#include "driver/Career.h"
#include "engine/timeline/cMatch.h"
#include "game/Game.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/LivePicture.h"
#include "platform/Sound.h"
#include "screens/matchday/live/MatchVoices.h"
#include "ui/Stage.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <optional>
#include <string>

using enum engineStates::Code;

namespace {

// The words of the command line, split at the equals sign. A word without a value, such as "cup",
// stands here with an empty text.
std::map<std::string, std::string> wishes;

// Reads a wish as a number: a missing word gives `otherwise`, a bare word gives 1, and "speed=3"
// gives 3. Text that is no number becomes 0 through atoi, so a wish for text, like the language,
// has to be read from the map itself.
int wish(const std::string& name, int otherwise = 0) {
    const auto found = wishes.find(name);
    return found == wishes.end() ? otherwise : found->second.empty() ? 1 : std::atoi(found->second.c_str());
}

// What a spectator would mention
std::string newsOf(const cState& state) {
    constexpr std::array told{GOAL,        HITTING_POST, KICK_OFF, CORNER,    FREE_KICK,  PENALTY,
                              OUT_OF_PLAY, SUB_START,    SUB_END,  MATCH_END, INST_START, KEEPER_MAKING_SAVE};
    // The range tests below lean on the order of the codes in the enumeration, so moving a code
    // there changes what is told here.
    const EngineState code = state.now.engineState;
    const bool isTold = wish("all") || std::ranges::find(told, code) != told.end()
                        || (code >= FIRST_HALF_END && code <= PENALTIES_END)
                        || (code >= YELLOW_CARD && code <= INJURY_TEMP_WITHDRAWAL)
                        || code >= SHOOTOUT_PREPARE;
    // A state that isn't told starts with an empty text but may still get an action, so " shot"
    // can stand alone. The result is empty when there is neither, and the caller then notes
    // nothing.
    std::string news(isTold ? engineStates::GetConstantName(code) : "");
    if (state.action == actions::SHOOT) news += " shot";
    if (state.action == actions::FOUL) news += " foul";
    if (state.action == actions::OFFSIDE) news += " offside";
    return news;
}

// Plays one match without a window. Entries are collected and printed after the end, because how
// long a line stood is known only once it has gone.
class Listener : public MatchWatcher, Sound::Loudspeaker {
  public:
    // The order matters: switches and settings are in place before Begin, and the picture and
    // voices are made from the match once it has begun. The voices come last, as they need the
    // kits of the picture.
    Listener(const SeFixtureInfoData& input, const Fixture& fixture) {
        live.switches.startShootout = wish("shootout");
        live.switches.forcePenalty = wish("penalty");
        live.switches.forceInjuries = wish("injuries");
        live.settings = {};
        live.settings.speedLevel = wish("speed");
        live.watcher = this;
        Sound::Use(this);
        live.Begin(input);
        picture.emplace(live, fixture);
        voices.emplace(bar, live, picture->kits);
    }
    // Takes the loudspeaker back, so that no sound is sent to a listener that is gone.
    ~Listener() override { Sound::Use(nullptr); }

    const cMatch& Listen() {
        // Each turn of the loop counts as a thirtieth of a second, however long it takes to
        // compute. Nothing here waits for real time to pass.
        constexpr float frame = 1 / 30.0f;
        // With until=45 the loop ends as soon as the clock shows minute 45, even if the match
        // isn't finished.
        while (!live.matchFinished && live.ClockMinute() < wish("until", 999)) {
            live.Frame(frame);
            picture->Update();
            voices->Update(frame);
            // Nobody sits in front of the tactics, so the loop itself confirms them whenever they
            // are open.
            if (live.tacticsOpen) live.ConfirmTactics(nullptr);
            now += frame;
            read();
        }
        // A time of 0 is printed as a blank. That is so for news and sounds, and for a line that
        // still stood when the loop ended.
        for (const auto& [clock, began, text, stood] : protocol)
            std::printf("%6s %7.1f %5s  %s\n", clock.c_str(), began,
                        stood > 0 ? fmt::format("{:.1f}", stood).c_str() : "", text.c_str());
        const auto& teams = live.match->matchStats.teams;
        std::printf("%d:%d\n", teams[HOME].score, teams[AWAY].score);
        return *live.match;
    }

    void StateReached(const cState& state) override {
        // States can be reached before the constructor has made the voices, hence the test.
        if (voices) voices->StateReached(state);
        if (const std::string news = newsOf(state); !news.empty()) note("   -- " + news);
    }

  private:
    struct Entry {
        std::string clock;
        float began = 0; // real seconds
        std::string text;
        float stood = 0; // below the picture
    };
    std::vector<Entry> protocol;
    // An index and not a pointer, because the protocol grows, and may move, while the line still
    // stands. It means something only while `last` isn't empty.
    std::size_t shown = 0; // the line that stands there
    std::string last;
    float now = 0;
    ui::Element& bar = ui::stage()["Match/Commentary"];
    // Declared before the picture and the voices, which are made from it, so that they are
    // destroyed first.
    CareerHost<LiveMatch> live;
    std::optional<LivePicture> picture;
    std::optional<MatchVoices> voices;

    void note(const std::string& text) { protocol.push_back({live.ClockText(), now, text}); }
    // Compares the bar with what it showed a frame ago. A line that came at 12.0 and is gone at
    // 15.5 gets 3.5 seconds; the same text shown again without a gap counts as one line.
    void read() {
        const std::string text = bar.shown() ? bar.text() : "";
        if (text == last) return;
        if (!last.empty()) protocol[shown].stood = now - protocol[shown].began;
        last = text;
        if (text.empty()) return;
        // Taken before note() adds the entry, so it is the index of the new line.
        shown = protocol.size();
        note(text);
    }
    void hear(std::string_view sound, float volume) {
        if (wish("sounds")) note(fmt::format("   ~~ {} {:.2f}", sound, volume));
    }

    void playMusic(std::string_view) override {}
    void stopMusic() override {}
    bool isMusicPlaying() const override { return false; }
    void setMusicVolume(float) override {}
    void playOnce(std::string_view sound, float volume) override { hear(sound, volume); }
    void loop(std::string_view sound, float volume) override { hear(sound, volume); }
    void setVolume(std::string_view, float) override {}
    void stop(std::string_view) override {}
    void pauseAll(bool) override {}
};

// Until its turn comes, every match is left to the dice.
Routine listen(SeFixtureInfoData input, std::function<void(const cMatch&)> over) {
    // Kept between calls, since each match starts a routine of its own. For match 3 the first two
    // calls end without using `over`.
    static int played = 0;
    if (++played != wish("match")) co_return;
    const Fixture& fixture = *Game::instance->matchInHand->g_matchday_nextfix;
    if (wish("cup") || wish("shootout")) input.extraTime = input.penalties = true;
    std::printf("%s - %s, %s%s\n", input.home().name.c_str(), input.away().name.c_str(),
                input.tournName.c_str(), fixture.finalCompetitionFixture ? ", the final" : "");
    // The listener lives until this statement ends, so the match that Listen() returns by
    // reference is still there while `over` uses it.
    over(Listener(input, fixture).Listen());
    // Leaves from within the season. The message at the end of main is thus reached only if three
    // seasons don't bring the wanted match.
    std::exit(0);
}

} // namespace

int main(int count, char** arguments) {
    if (count < 2) return std::fputs("tools/run listen MATCH [club=49] [seed=1] ...\n", stderr), 1;
    wishes["match"] = arguments[1];
    for (int i = 2; i < count; ++i) {
        const std::string word = arguments[i];
        // Without an equals sign find() gives npos, which min() cuts to the length. "in=de_DE"
        // splits at 2 into "in" and "de_DE"; "cup" splits at 3 into "cup" and nothing.
        const std::size_t equals = std::min(word.find('='), word.size());
        wishes[word.substr(0, equals)] = word.substr(std::min(equals + 1, word.size()));
    }
    driver::LoadWorld();
    Translation::UseLanguage(wishes.contains("in") ? wishes["in"] : "en_EN");
    driver::StartCareer(static_cast<short>(wish("club", driver::StrongestClub("ENG"))), wish("seed", 1));
    UserMatch::isPlayedUnseen = true;
    // Set before the first season is played, so that the count in listen() starts with the first
    // match that is staged.
    UserMatch::stage = listen;
    for (int season = 0; season < 3; ++season) driver::PlaySeason();
    return std::fputs("The club doesn't play that often\n", stderr), 1;
}
