// A match as a person watches it, without a window: frames of a thirtieth of a second.
#include "matchview/live/LiveMatch.h"
#include "matchview/figures/Motions.h"
#include "matchview/live/CutScenesController.h"
#include "matchview/live/MatchPeople.h"
#include "matchview/live/SceneScripts.h"

#include "matchview/TestLiveMatch.h"
#include "matchview/live/MatchMoments.h"
#include "support/OwnDevice.h"

#include <fmt/format.h>

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <vector>

using enum engineStates::Code;

namespace {

class LiveMatchTest : public OwnDevice, public MatchWatcher {
  protected:
    std::optional<TestLiveMatch> live = std::optional<TestLiveMatch>(std::in_place);
    std::vector<float> jumps; // to these times of the picture
    int tacticsOpened = 0;

    void Begin(int seed = 1) { Begin(equalSides(seed)); }
    void Begin(const SeFixtureInfoData& fixture) {
        live->watcher = this;
        live->Begin(fixture);
    }
    // Until something is so; whoever is asked for changes leaves everything as it is.
    bool RunUntil(const std::function<bool()>& isSo, int seconds = 3600) {
        for (int frame = 0; frame < seconds * 30; ++frame) {
            if (isSo()) return true;
            live->Frame(1 / 30.0f);
            if (live->tacticsOpen && live->tacticsBreak != "") live->ConfirmTactics(nullptr);
        }
        return false;
    }
    // The first match in which something happens, up to there
    void FindMoment(const std::function<bool()>& isSo) {
        const MatchSettings settings = live->settings;
        for (int seed = 1; seed < 20; ++seed) {
            live.emplace();
            live->settings = settings;
            Begin(seed);
            if (RunUntil([&] { return isSo() || live->matchFinished; }) && isSo()) return;
        }
        FAIL() << "it happens in no match";
    }
    void WatchAGoal() {
        FindMoment([&] { return live->IsInReplay(); });
    }

    void TimeJumped() override { jumps.push_back(live->time); }
    void TacticsOpen() override { ++tacticsOpened; }
};

struct LongScene : CutScenes {
    bool playing = false;
    void Start(const Cue&) override { playing = true; }
    void Stop() override { playing = false; }
    bool IsPlaying() const override { return playing; }
    bool PlayersVisible() const override { return !playing; }
};

} // namespace

TEST_F(LiveMatchTest, IsPlayedToTheEndAndRestsAtTheBreak) {
    live->settings.highlightMode = MatchSettings::QuickPlay;
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->matchFinished; }, 600));
    EXPECT_GE(tacticsOpened, 1);
    EXPECT_GE(live->ClockMinute(), 90);
    EXPECT_FALSE(live->tacticsAllowed); // nothing is left to change
    const auto& teams = live->match->matchStats.teams;
    EXPECT_GT(teams[HOME].pass + teams[AWAY].pass, 200);
}

TEST_F(LiveMatchTest, WaitsForTheSidesHoweverFastItIsPlayed) {
    LongScene walkOn;
    live->settings.speedLevel = 4;
    live->cutScenes = &walkOn;
    Begin();
    EXPECT_FALSE(RunUntil([&] { return live->matchStarted; }, 120));
    walkOn.Stop();
    EXPECT_TRUE(RunUntil([&] { return live->matchStarted; }, 10));
    EXPECT_EQ(live->ClockMinute(), 0);
}

TEST_F(LiveMatchTest, StandsStillWhileItIsPaused) {
    live->settings.speedLevel = 0;
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->matchStarted; }));
    live->PauseGame();
    for (int frame = 0; frame < 12; ++frame) live->Frame(1 / 30.0f); // it comes to rest
    ASSERT_TRUE(live->matchPaused);
    const float time = live->time;
    live->Frame(1);
    EXPECT_EQ(live->time, time);
    live->UnPauseGame();
    live->Frame(0.5f);
    EXPECT_NEAR(live->time, time + 0.5f, 0.01f);

    LongScene walkOff;
    live->cutScenes = &walkOff;
    live->PauseGame();
    walkOff.Start({}); // at the final whistle
    live->Frame(1);
    EXPECT_FALSE(live->matchPaused);
}

TEST_F(LiveMatchTest, WhoeverSkipsTheWayToTheBreakIsAskedForChangesAtOnce) {
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->matchStarted; }));
    LongScene walkOff;
    live->cutScenes = &walkOff;
    ASSERT_TRUE(RunUntil([&] { return live->currentSkip == LiveMatch::SkipReason::HALFTIME; }));
    live->SkipButtonPressed();
    for (int frame = 0; frame < 6; ++frame) live->Frame(1 / 30.0f);
    EXPECT_TRUE(live->tacticsOpen);
    live->CloseTactics(); // he changes nothing, and the sides are back at once
    live->Frame(1 / 30.0f);
    EXPECT_TRUE(live->IsIn({KICK_OFF_PREPARE}));
}

TEST_F(LiveMatchTest, ADeadBallIsOnlyCutOutOfPlayThatIsSeenAsItHappens) {
    live->settings.speedLevel = 0;
    live->switches.noHighlights = live->switches.shotsMiss = true; // these are seen so at any speed
    Begin(2);
    ASSERT_TRUE(RunUntil([&] { return live->matchStarted && live->inDeadballSpeedup; }));
    EXPECT_GT(live->timeScale, 10);
    ASSERT_TRUE(RunUntil([&] { return !live->inDeadballSpeedup; }, 10));
    EXPECT_EQ(live->timeScale, 1);
    live->settings.speedLevel = 1;
    EXPECT_FALSE(RunUntil([&] { return live->inDeadballSpeedup; }, 60));
}

TEST_F(LiveMatchTest, AfterAYellowCardThePictureStaysWithTheReferee) {
    live->settings.speedLevel = 0;
    FindMoment([&] { return live->IsIn({YELLOW_CARD}); });
    EXPECT_FALSE(live->Lingers());
    ASSERT_TRUE(RunUntil([&] { return !live->IsIn({YELLOW_CARD}); }));
    EXPECT_TRUE(live->Lingers()); // nothing else is shown before the free kick
}

TEST_F(LiveMatchTest, ASecondBeforeTheKickOffIsSeenWithItInOnePicture) {
    live->settings.speedLevel = 0;
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->IsIn({KICK_OFF_DECISION}) && !live->Lingers(); }));
    EXPECT_NEAR(live->match->nextStateTime - live->time, 1, 0.1f);
    EXPECT_FALSE(RunUntil([&] { return live->Lingers(); }, 2));
}

TEST_F(LiveMatchTest, AfterABreakTheFirstPictureShowsTheSides) {
    LongScene walkOff;
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->matchStarted; }));
    live->cutScenes = &walkOff;
    ASSERT_TRUE(RunUntil([&] { return live->IsIn({HALF_END_DEPART_END}); }));
    live->settings.speedLevel = 0;
    jumps.clear();
    live->Frame(1 / 60.0f);
    EXPECT_TRUE(live->IsIn({KICK_OFF_PREPARE}));
    EXPECT_EQ(jumps.size(), 1); // the picture doesn't stay with the empty pitch
}

TEST_F(LiveMatchTest, StaysOnThePitchAfterAHighlightOfTheLastMinutes) {
    live->settings.speedLevel = 4;
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->match->highlightState != cMatch::HighlightState::NORMAL_PLAY; }));
    ASSERT_TRUE(RunUntil([&] { return live->match->highlightState == cMatch::HighlightState::NORMAL_PLAY; }));
    EXPECT_FALSE(live->keepsPitch);
    ASSERT_TRUE(RunUntil([&] { return live->keepsPitch || live->matchFinished; }));
    EXPECT_TRUE(live->keepsPitch);
    EXPECT_GE(live->ClockMinute(), 89);
}

TEST_F(LiveMatchTest, InRealTimeThePlayGoesOnAfterAHighlight) {
    using State = cMatch::HighlightState;
    live->settings.speedLevel = 0;
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->match->highlightState == State::IN_HIGHLIGHT; }));
    ASSERT_TRUE(RunUntil([&] { return live->match->highlightState == State::NORMAL_PLAY; }));
    EXPECT_FALSE(live->Lingers());
    // also when the next one ends while a ball is fetched
    EXPECT_FALSE(RunUntil([&] { return live->ShowsStatistics(); }, 600));
}

TEST_F(LiveMatchTest, NobodyMissesAGoalOrSeesPeopleFreeze) {
    constexpr float slowMachine = 0.25f, attack = 2; // seconds
    std::array<int, 3> goals{};                      // by the kind of highlights
    for (int seed = 19; std::ranges::count(goals, 0) > 0; ++seed) {
        const auto highlights = std::ranges::find(goals, 0) - goals.begin();
        live.emplace();
        live->settings.highlightMode = static_cast<int>(highlights);
        live->settings.replaysEnabled = MatchSettings::Disabled;
        Begin(seed);
        float seenFrom = 0;
        std::set<float> scored;
        while (!live->matchFinished) {
            live->Frame(slowMachine);
            if (live->tacticsOpen) live->ConfirmTactics(nullptr);
            if (live->timeScale > 1) seenFrom = live->time;
            EXPECT_TRUE(live->match->stateLoadedForTime(live->time)) << live->time;
            if (live->match->engineState != GOAL || !scored.insert(live->match->time).second) continue;
            EXPECT_LT(seenFrom, live->match->time - attack) << "highlights " << highlights;
        }
        goals[highlights] += static_cast<int>(scored.size());
    }
}

TEST_F(LiveMatchTest, NobodyIsFasterThanABodyCanBe) {
    constexpr float frame = 1 / 30.0f, fastest = 10.5f; // seconds, m/s
    Begin(4);                                           // a keeper dives far
    matchview::PitchView view;
    MatchPeople people(*live, view, FixtureKitHelper());
    std::vector<matchview::Vec3> places;
    while (live->time < 1300) {
        jumps.clear();
        live->Frame(frame);
        if (live->tacticsOpen) live->ConfirmTactics(nullptr);
        if (!jumps.empty()) people.TimeJumped(), places.clear();
        people.Update();
        for (int row = 0; row < static_cast<int>(places.size()) && live->timeScale == 1; ++row) {
            const float ran = length(flat(view.people.place(row) - places[row]));
            EXPECT_LT(ran, fastest * frame) << "man " << row << " at " << live->time;
        }
        places.clear();
        for (int row = 0; row < MatchPeople::Referee; ++row) places.push_back(view.people.place(row));
    }
}

// At the moment at which the ball is played, and not when it has gone
TEST_F(LiveMatchTest, WhoPlaysTheBallMovesAsItNeeds) {
    constexpr float frame = 1 / 30.0f, hard = 15, overhead = 1.9f; // seconds, m/s, metres
    struct Touches {
        int all = 0, fitting = 0;
        void see(bool isFitting) { ++all, fitting += isFitting; }
    } kicks, headers, slides;
    const auto areRare = [&] { return std::min({kicks.all, headers.all, slides.all}) < 8; };
    std::optional<matchview::PitchView> view;
    std::optional<MatchPeople> people;
    for (int seed = 1; areRare(); live->Frame(frame)) {
        if (!live->match || live->matchFinished) {
            live.emplace();
            live->settings.speedLevel = live->settings.highlightMode = 0;
            Begin(seed++);
            people.emplace(*live, view.emplace(), FixtureKitHelper());
        }
        if (live->tacticsOpen) live->ConfirmTactics(nullptr);
        cMatch& match = *live->match;
        const cPlayer* player = match.player({match.playerOnBall, match.teamInPlay});
        if (!player || live->liveTime >= frame) continue;
        people->Update();
        const matchview::Motion* deed = view->people.deed(MatchPeople::rowOf(*player));
        const bool isPlay = match.engineState == PLAYER_IN_CONTROL;
        if (isPlay && match.ball.getPosition(0).z > overhead) {
            headers.see(deed && deed->touch == matchview::TouchPart::Brow);
        } else if (isPlay && (match.isPass || match.action == actions::SHOOT)
                   && match.ball.getVelocity(live->liveTime).length() > hard) {
            kicks.see(deed && !deed->strides);
        } else if (match.engineState == SLIDING_TACKLE) {
            slides.see(deed && deed->name == "slide_tackle");
        }
    }
    for (const Touches& each : {kicks, headers, slides})
        EXPECT_GE(each.fitting, 0.75 * each.all) << "of " << each.all;
}

// What the match calls a save, a body makes.
TEST_F(LiveMatchTest, AKeeperHasTheBallThatHeSaves) {
    constexpr float frame = 1 / 30.0f, before = 2, held = 0.45f; // seconds, metres from his palms
    int saves = 0, missed = 0;
    for (int seed = 1; seed <= 4; ++seed) {
        live.emplace();
        live->settings.highlightMode = 0;
        Begin(seed);
        matchview::PitchView view;
        MatchPeople people(*live, view, FixtureKitHelper());
        bool isWatched = false;
        while (!live->matchFinished) {
            const cState* save = nullptr;
            for (int i = live->match->historyLength() - 1; live->match->stateAt(i).time > live->time; --i) {
                const cState& state = live->match->stateAt(i);
                if (state.now.engineState == KEEPER_MAKING_SAVE) save = &state;
                if (i == 0) break;
            }
            const float left = save ? save->time - live->time : before + 1;
            if (left > before) {
                isWatched = false;
                live->Frame(0.1f);
                if (live->tacticsOpen) live->ConfirmTactics(nullptr);
                continue;
            }
            if (!std::exchange(isWatched, true)) people.TimeJumped();
            cPlayer& keeper = live->match->team(save->now.teamInPlay).cached(1);
            const v3d ball = BallTouches::freeBall(*live->match, save->time);
            live->Frame(std::min(frame, left + 0.002f));
            people.Update();
            if (left > frame || live->timeScale > 1) continue; // or the picture rushes past it
            const int row = MatchPeople::rowOf(keeper);
            const matchview::Vec3 hands = mix(view.people.grip(row, 0).at, view.people.grip(row, 1).at, 0.5f);
            missed += length(hands - matchview::fromPitch(ball.x, ball.y, ball.z)) > held;
            ++saves;
        }
    }
    EXPECT_GT(saves, 3);
    EXPECT_LT(10 * missed, saves); // some he hardly reached
}

TEST_F(LiveMatchTest, WhoThrowsInFacesHisThrow) {
    live->settings.speedLevel = 0;
    Begin();
    const cMatch& match = *live->match;
    matchview::PitchView view;
    MatchPeople people(*live, view, FixtureKitHelper());
    std::set<float> throws;
    for (bool isWatched = false; throws.size() < 6;) {
        const bool isSoon = live->IsIn({THROW_IN_PREPARE, THROW_IN});
        live->Frame(isSoon ? 1 / 30.0f : 0.1f);
        if (isSoon && !isWatched) people.TimeJumped();
        isWatched = isSoon;
        if (!isSoon) continue;
        people.Update();
        const bool isThrown = live->timeScale == 1 && match.engineState == THROW_IN
                              && !live->match->ball.getPlayer(live->liveTime);
        if (!isThrown || !throws.insert(match.time).second) continue;
        cPlayer& thrower = live->match->team(match.teamInPlay).cached(match.playerOnBall);
        const v3d goes = live->match->ball.getVelocity(live->liveTime);
        const matchview::Vec3 front =
            matchview::turnY(view.people.facing(MatchPeople::rowOf(thrower))) * matchview::Vec3{0, 0, 1};
        EXPECT_GT(dot(front, direction(matchview::fromPitch(goes.x, goes.y, 0))), 0.9f) << live->time;
    }
}

TEST_F(LiveMatchTest, ASecondKeeperKicksTheBallOutOfHisOwnHands) {
    constexpr int first = 0, second = 16; // slots
    const auto isKick = [&] {
        return live->IsIn({KEEPER_KICK_RUN_UP_RELEASE}) && live->match->playerOnBall == second + 1;
    };
    for (int seed = 1; !live->match || !isKick(); ++seed) { // in some matches he always throws it
        live.emplace();
        live->settings.speedLevel = 0;
        Begin(seed);
        ASSERT_TRUE(RunUntil([&] { return live->tacticsAllowed; }));
        live->OpenTactics();
        cTactics changes = live->match->getTeamTactics(live->UserSide());
        std::swap(changes.lineUp[first], changes.lineUp[second]);
        live->ConfirmTactics(&changes);
        RunUntil([&] { return isKick() || live->matchFinished; });
    }
    cMatch& match = *live->match;
    const v3d keeper = match.team(live->UserSide()).cached(second + 1).seenPosition(live->liveTime);
    EXPECT_LT(v3d::distXY(BallTouches::seenBall(match, live->time), keeper), 1);
}

TEST_F(LiveMatchTest,
       NobodyIsAskedAboutAnInjuryAmongTheCheers) { // his man was fouled, and scored the penalty
    FindMoment([&] { return live->IsIn({GOAL}); });
    jumps.clear();
    live->match->tacticsChangeSuggested = "injury";
    ASSERT_TRUE(RunUntil([&, before = tacticsOpened] { return tacticsOpened > before; }));
    EXPECT_FALSE(live->IsIn({GOAL}));
    EXPECT_EQ(jumps.size(), 3u) << "he sees the goal again first, twice, and comes back from there";
}

TEST_F(LiveMatchTest, WhoConfirmsHisSideAgainLosesNoTime) {
    live->settings.speedLevel = 2;
    const auto lost = [&] { return live->match->referee.getStoppageTime(3600, 0); };
    FindMoment([&] { return lost() > 0 && live->tacticsAllowed; });
    const float before = lost();
    for (int times = 0; times < 3; ++times) {
        live->OpenTactics();
        live->ConfirmTactics(nullptr);
        live->Frame(0.001f);
    }
    EXPECT_EQ(lost(), before);
}

TEST_F(LiveMatchTest, PeopleGoOnPlayingWhenOrdersComeRightBeforeTheWhistle) {
    for (int seed = 1; !live->match || !live->tacticsAllowed; ++seed) {
        live.emplace();
        live->settings.speedLevel = 0;
        live->debugSpeedThrough = true;
        Begin(seed);
        while (live->match->periods[cMatch::FirstHalf][cMatch::END_MARK] == 0) live->Frame(0.001f);
        live->debugSpeedThrough = false;
    }
    live->OpenTactics();
    live->ConfirmTactics(nullptr);
    live->Frame(0.001f);
    float walked = 0;
    for (int second = 0; second < 5; ++second) {
        for (const auto& [number, player] : live->match->team(HOME).players)
            walked += player->seenVelocity(live->liveTime).length();
        live->Frame(1);
    }
    EXPECT_GT(walked, 5);
}

TEST_F(LiveMatchTest, EverybodyWalksToTheKickOffAfterAChangeDuringTheCelebration) {
    live->settings.speedLevel = 1;
    FindMoment([&] { return live->match->engineState == GOAL && live->tacticsAllowed; });
    live->settings.replaysEnabled = MatchSettings::Disabled;
    live->OpenTactics();
    cTactics changes = live->match->getTeamTactics(live->UserSide());
    std::swap(changes.lineUp[9], changes.lineUp[11]);
    live->ConfirmTactics(&changes);
    ASSERT_TRUE(RunUntil([&] { return live->match->engineState == SUB_START; }, 60));
    for (const auto& [number, player] : live->match->team(live->UserSide()).players) {
        EXPECT_GE(player->teamPos, 1) << number;
        EXPECT_LE(player->teamPos, 11) << number;
    }
    std::map<const cPlayer*, v3d> places;
    while (live->match->engineState != KICK_OFF) {
        const float was = live->time;
        live->Frame(1 / 30.0f);
        for (const Side side : bothSides) {
            for (const auto& [number, player] : live->match->team(side).players) {
                const v3d now = player->seenPosition(live->liveTime);
                const auto [place, isNew] = places.try_emplace(player, now);
                const float walked = isNew ? 0 : v3d::distXY(place->second, now);
                EXPECT_LT(walked, 12 * (live->time - was) + 0.1f) << number;
                place->second = now;
            }
        }
    }
}

TEST_F(LiveMatchTest, AnOwnGoalPleasesTheOthers) {
    Begin();
    live->match->engineState = GOAL;
    live->match->engineStateInfo = {{key::players, std::array{cPlayerID{5, HOME}, cPlayerID{}}},
                                    {key::goalType, goalTypes::OWN_GOAL}};
    live->liveTime = 2;
    EXPECT_EQ(HappySide(*live), AWAY);
}

TEST_F(LiveMatchTest, MatesLookAtWhoHasScored) {
    constexpr float near = 12; // metres
    live->settings.replaysEnabled = MatchSettings::Disabled;
    FindMoment([&] { return live->match->engineState == GOAL; });
    matchview::PitchView view;
    MatchPeople people(*live, view, FixtureKitHelper());
    cMatch& match = *live->match;
    while (live->time < match.nextStateTime - 2) live->Frame(1 / 30.0f), people.Update();
    const cPlayer* scorer = match.player(match.engineStateInfo.get(key::players)[0]);
    ASSERT_TRUE(scorer && scorer->team.homeAway == HappySide(*live));
    int mates = 0, looking = 0;
    for (const auto& [number, mate] : scorer->team.players) {
        const int row = MatchPeople::rowOf(*mate);
        const matchview::Vec3 way = view.people.place(MatchPeople::rowOf(*scorer)) - view.people.place(row);
        if (mate == scorer || length(way) > near) continue;
        looking += dot(matchview::turned({0, 0, 1}, view.people.facing(row)), direction(way)) > 0.5f;
        ++mates;
    }
    EXPECT_GT(mates, 0);
    EXPECT_GE(2 * looking, mates); // somebody may still run past him
}

TEST_F(LiveMatchTest, ShowsAGoalTwiceAgainAndGoesOnAfterIt) {
    WatchAGoal();
    live->OpenTactics(); // a change would be made before the goal
    EXPECT_FALSE(live->tacticsOpen);
    const float began = jumps.back(); // 6 seconds before the goal
    const std::string clock = live->ClockText();
    ASSERT_TRUE(RunUntil([&] { return live->replayPhase == LiveMatch::ReplayPhase::PART_2; }));
    EXPECT_EQ(live->ClockText(), clock);
    EXPECT_NEAR(live->time, began + 2, 0.2f);
    live->settings.currentHighlightView = MatchSettings::View_2D; // he may want to see the rest from above
    ASSERT_TRUE(RunUntil([&] { return !live->IsInReplay(); }));
    EXPECT_GT(live->time, began + 14);
}

// Whoever scores, at whichever end: supporters, replays, the clock and the last scene know it.
TEST_F(LiveMatchTest, EverybodyKnowsWhoseGoalItWas) {
    struct Scenes : CutScenes {
        Cue last;
        void Start(const Cue& cue) override { last = cue; }
    };
    constexpr float afterwards = 1.5f;   // seconds
    const auto isTold = [&](Side side) { // among the scorers, for the minute that the clock shows
        for (const auto& goals : live->match->matchStats.teams[side].scorerInfo) {
            for (const cScorerInfo& goal : goals) {
                if (std::abs(goal.time.minute + goal.time.added - 1 - live->ClockMinute()) <= 1) return true;
            }
        }
        return false;
    };
    std::set<std::pair<Side, bool>> seen; // the scorers, and whether it fell at the right end of the picture
    for (int seed = 1; seen.size() < 4; ++seed) {
        Scenes scenes;
        live.emplace();
        live->cutScenes = &scenes;
        Begin(seed);
        std::array<int, 2> score{};
        Side scorers = NO_SIDE;
        bool isRight = false;
        for (int cheered = 0; !live->matchFinished;) {
            live->Frame(1 / 30.0f);
            if (live->tacticsOpen) live->ConfirmTactics(nullptr);
            const matchview::MatchMoment moment = MomentOf(*live);
            for (const Side side : bothSides) {
                const int goals = live->match->matchStats.teams[side].score;
                if (goals == std::exchange(score[side], goals)) continue;
                scorers = side;
                isRight = live->match->ball.getPosition(live->liveTime).x > 0;
                cheered = 0;
                EXPECT_TRUE(isTold(side)) << live->ClockText();
            }
            if (live->IsIn({KICK_OFF})) {
                EXPECT_TRUE(scorers == NO_SIDE || cheered > 0) << "nobody has seen it";
            }
            if (live->IsInReplay()) {
                EXPECT_EQ(moment.replayGoalRight, isRight);
            } else if (live->IsIn({GOAL}) && live->liveTime > afterwards) {
                EXPECT_EQ(moment.scoringSide, scorers);
                EXPECT_EQ(moment.swappedEnds, isRight != (scorers == HOME));
                EXPECT_TRUE(live->skipButtonShown);
                seen.emplace(scorers, isRight);
                ++cheered;
            }
        }
        const Side winner = score[HOME] == score[AWAY] ? NO_SIDE : score[HOME] > score[AWAY] ? HOME : AWAY;
        EXPECT_EQ(scenes.last.winner, winner);
    }
}

TEST_F(LiveMatchTest, AReplayIsSkippedAtOnce) {
    WatchAGoal();
    live->SkipButtonPressed();
    live->Frame(1 / 30.0f);
    EXPECT_FALSE(live->IsInReplay());
    EXPECT_FALSE(live->skipButtonShown);
    EXPECT_NE(live->match->currentEvent, MatchEvent::REPLAY_PART_1); // nor is it filmed like one
}

TEST_F(LiveMatchTest, ChangesOfThePersonAreMadeAtTheNextDeadBall) {
    live->settings.speedLevel = 2;
    Begin();
    ASSERT_TRUE(
        RunUntil([&] { return live->matchStarted && live->ClockMinute() >= 10 && live->tacticsAllowed; }));
    live->OpenTactics();
    ASSERT_TRUE(live->tacticsOpen);
    cTactics changes = live->match->getTeamTactics(live->UserSide());
    std::swap(changes.lineUp[9], changes.lineUp[11]); // the first man of the bench comes on
    live->ConfirmTactics(&changes);
    const cTeamStats& stats = live->match->matchStats.teams[live->UserSide()];
    ASSERT_TRUE(RunUntil([&] { return !stats.sub.empty(); }, 900));
    EXPECT_EQ(stats.sub[0].playerOff, 10);
    EXPECT_EQ(stats.sub[0].playerOn, 12);
}

TEST_F(LiveMatchTest, TelevisionShowsTwoWhoChangePlaces) {
    constexpr int winger = 8, striker = 9; // slots
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->tacticsAllowed; }));
    live->OpenTactics();
    cTactics changes = live->match->getTeamTactics(live->UserSide());
    std::swap(changes.lineUp[winger], changes.lineUp[striker]);
    live->ConfirmTactics(&changes);
    ASSERT_TRUE(RunUntil([&] { return live->match->engineState == SUB_START; }, 900));
    const auto shown = MomentOf(*live).incident;
    ASSERT_TRUE(shown);
    for (const int slot : {winger, striker}) {
        const v3d at = live->match->player({slot + 1, live->UserSide()})->livePosition;
        EXPECT_LE(matchview::length(shown->middle - matchview::fromPitch(at.x, at.y, 0)),
                  shown->apart + 0.1f);
    }
}

TEST_F(LiveMatchTest, NobodyStandsInsideAnotherWhenThreeComeOn) {
    constexpr int first = 7, substitutes = 11; // slots
    constexpr float body = 0.5f, disc = 2.4f;  // metres that tell two people apart, or two discs
    constexpr float gather = 3;                // seconds, from the one place where the match has them all
    for (const auto& [seenFrom, apart] :
         {std::pair{MatchSettings::View_3D, body}, std::pair{MatchSettings::View_2D, disc}}) {
        live.emplace();
        live->settings.currentMatchView = live->settings.currentHighlightView = seenFrom;
        Begin(4);
        ASSERT_TRUE(RunUntil([&] { return live->tacticsAllowed; }));
        live->OpenTactics();
        cTactics changes = live->match->getTeamTactics(live->UserSide());
        for (int slot = 0; slot < 3; ++slot)
            std::swap(changes.lineUp[first + slot], changes.lineUp[substitutes + slot]);
        live->ConfirmTactics(&changes);
        ASSERT_TRUE(RunUntil([&] { return live->match->engineState == SUB_START; }, 900));
        matchview::PitchView view;
        MatchPeople people(*live, view, FixtureKitHelper());
        float nearest = 100, passing = 100, longest = 0; // metres; seconds that all wait
        while (live->match->engineState == SUB_START) {
            live->Frame(1 / 30.0f);
            people.Update();
            std::vector<matchview::Vec3> waiting;
            for (int slot = substitutes; slot < substitutes + 3; ++slot) {
                const cPlayer& player = live->match->team(live->UserSide()).cached(slot + 1);
                const matchview::Vec3 place = view.people.place(MatchPeople::rowOf(player));
                if (player.newRun.velocity(live->liveTime).length() < 0.1f) waiting.push_back(place);
                for (int off = first; off < first + 3; ++off)
                    passing = std::min(passing, length(view.people.place(off) - place));
            }
            if (waiting.size() < 3 || live->liveTime < gather) continue;
            longest += live->frameTime * live->timeScale;
            for (const auto& [one, other] : {std::pair{0, 1}, std::pair{0, 2}, std::pair{1, 2}})
                nearest = std::min(nearest, length(waiting[one] - waiting[other]));
        }
        EXPECT_GT(longest, 1);
        EXPECT_GT(nearest, apart);
        EXPECT_GT(passing, body);
    }
}

// The match is played ahead of the picture: it may have prepared or made a change that nobody has seen yet.
TEST_F(LiveMatchTest, ThePersonChangesHisMindUntilHeSeesTheChange) {
    constexpr int striker = 9, winger = 8, substitute = 11; // slots
    const auto order = [&](int off) {
        cTactics changes = live->match->getTeamTactics(live->UserSide(), true);
        std::swap(changes.lineUp[off], changes.lineUp[substitute]);
        live->ConfirmTactics(&changes);
    };
    struct {
        const char* what;
        std::function<void()> then;
        std::vector<int> goOff; // squad numbers
    } const cases[] = {{"takes it back",
                        [&] {
                            live->TakeBackTactics();
                            live->CloseTactics();
                        },
                        {}},
                       {"takes another one off", [&] { order(winger); }, {winger + 1}},
                       {"aims a free kick",
                        [&] {
                            live->Aim({40, 0, 0});
                            live->ConfirmTactics(nullptr);
                        },
                        {striker + 1}}};
    const std::function<bool()> moments[] = {
        [&] {
            const cMatch& match = *live->match;
            return match.stateAt(match.historyLength() - 1).now.engineState == TACTICS_PREPARE;
        },
        [&] { return !live->match->squad(live->UserSide()).hasPendingInstructions(); }};
    const auto playsOn = [&] { // as far as the match has been played ahead
        const cMatch& match = *live->match;
        for (int i = match.historyLength() - 1; i >= 0 && match.stateAt(i).time > live->time; --i) {
            if (match.subAllowed(match.stateAt(i).now.engineState)) return false;
        }
        return true;
    };
    for (std::size_t run = 0; run < std::size(moments) * std::size(cases); ++run) {
        const auto& [what, then, goOff] = cases[run / std::size(moments)];
        const auto& isAhead = moments[run % std::size(moments)];
        SCOPED_TRACE(fmt::format("{}, {}", what, run % 2 == 0 ? "prepared" : "made"));
        live.emplace();
        live->settings.speedLevel = 2;
        live->switches.forceFouls = {1 + cFoulResult::NO_FOUL, 1 + cFoulResult::NO_FOUL}; // nor a card
        SeFixtureInfoData fixture = equalSides(1);
        fixture.teams[HOME].isAI = false;
        Begin(fixture);
        ASSERT_TRUE(RunUntil([&] { return live->ClockMinute() >= 11 && live->tacticsAllowed && playsOn(); }));
        live->settings.speedLevel = 0;
        live->OpenTactics();
        order(striker);
        ASSERT_TRUE(RunUntil([&] { return isAhead() && live->tacticsAllowed; }, 900));
        const cTeamStats& stats = live->match->matchStats.teams[live->UserSide()];
        ASSERT_TRUE(stats.sub.empty());
        EXPECT_TRUE(live->AwaitsChange(live->UserSide()));
        live->OpenTactics();
        then();
        live->settings.speedLevel = 2;
        RunUntil([&] { return live->ClockMinute() >= 30; });
        std::vector<int> off;
        for (const cSubStats& sub : stats.sub) off.push_back(sub.playerOff);
        EXPECT_EQ(off, goOff);
        EXPECT_FALSE(live->AwaitsChange(live->UserSide()));
    }
}

TEST_F(LiveMatchTest, AQuickMatchOpensTheTacticsAsSoonAsItMay) {
    live->settings.highlightMode = MatchSettings::QuickPlay;
    live->switches.forceFouls = {1 + cFoulResult::YELLOW, 1 + cFoulResult::YELLOW};
    Begin(4);
    ASSERT_TRUE(RunUntil([&] { return live->matchStarted && !live->tacticsAllowed; }));
    live->OpenTactics();
    EXPECT_FALSE(live->tacticsOpen);
    EXPECT_TRUE(RunUntil([&] { return live->tacticsAllowed; })); // a penalty may come first
    EXPECT_TRUE(live->tacticsOpen);
}

TEST_F(LiveMatchTest, SkippingACardNeverSkipsTheKickAfterIt) {
    live->settings.speedLevel = 1;
    live->switches.forceFouls = {1 + cFoulResult::YELLOW, 1 + cFoulResult::YELLOW};
    Begin();
    EXPECT_FALSE(RunUntil(
        [&] {
            return live->currentSkip == LiveMatch::SkipReason::REFEREE
                   && live->IsIn({FREE_KICK_PREPARE, FREE_KICK_RUN_UP, FREE_KICK, PLAYER_IN_CONTROL});
        },
        300));
    EXPECT_GT(live->match->matchStats.teams[HOME].yc + live->match->matchStats.teams[AWAY].yc, 0);
}

TEST_F(LiveMatchTest, ThePersonIsAskedAfterARedCardOfHisSide) {
    SeFixtureInfoData fixture = equalSides(1);
    fixture.teams[HOME].isAI = false;
    Begin(fixture);
    live->switches.forceFouls[HOME] = 1 + cFoulResult::RED;
    live->debugSpeedThrough = true;
    while (!live->tacticsOpen && !live->matchFinished) live->Frame(0.001f);
    EXPECT_EQ(live->tacticsBreak, "sendingOff");
    EXPECT_EQ(live->match->matchStats.teams[HOME].rc, 1);
    for (int frame = 0; live->tacticsOpen && frame < 30; ++frame) live->Frame(1 / 30.0f);
    EXPECT_FALSE(live->tacticsOpen) << "who lets it run as fast as it goes doesn't answer";
}

// The moment would have come after the change, and now it may never come.
TEST_F(LiveMatchTest, GoesOnWhenAChangeUndoesWhatWasWorthSeeing) {
    live->settings.speedLevel = 0;
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->ClockMinute() == 3 && live->tacticsAllowed; }));
    const float before = live->time;
    live->match->setMinorityReport(10, 14);
    live->OpenTactics();
    live->ConfirmTactics(nullptr);
    EXPECT_TRUE(RunUntil([&] { return live->time > before + 15; }, 60));
}

TEST_F(LiveMatchTest, ASetPieceGoesWhereThePersonAimsIt) {
    live->settings.speedLevel = 0;
    FindMoment([&] { return live->CanAim(); });
    const auto end = static_cast<float>(live->match->team(live->UserSide()).goalDirection);
    const v3d target{44 * end, 7, 0};
    live->Aim(target);
    const auto isKicked = [&] {
        const int state = live->match->engineState;
        return state == FREE_KICK || state == CORNER || state == PENALTY;
    };
    ASSERT_TRUE(RunUntil(isKicked, 60));
    const v3d* aimed = live->match->engineStateInfo.find(key::aimedAt);
    ASSERT_TRUE(aimed) << "the future was played again with it";
    EXPECT_EQ(*aimed, target);
}

TEST_F(LiveMatchTest, ACornerLeavesTimeToAimIt) {
    live->settings.speedLevel = 0;
    FindMoment([&] { return live->CanAim() && live->match->IsCorner(); });
    EXPECT_FALSE(RunUntil([&] { return live->IsIn({CORNER}); }, 2));
}

TEST_F(LiveMatchTest, AFreeKickLeavesTimeToAimItAndNoMore) {
    live->settings.speedLevel = 0;
    const auto isLongBefore = [&] { return live->match->nextStateTime - live->time > 10; };
    FindMoment([&] { return live->CanAim() && live->IsIn({FREE_KICK_PREPARE}) && isLongBefore(); });
    EXPECT_FALSE(RunUntil([&] { return !live->CanAim(); }, 4));
    EXPECT_TRUE(RunUntil([&] { return live->IsIn({FREE_KICK}); }, 4));
}

TEST_F(LiveMatchTest, CaptainsLeadTheirSidesOutWithTheirArmbands) {
    Begin();
    matchview::PitchView view;
    MatchPeople people(*live, view, FixtureKitHelper());
    for (const Side side : bothSides)
        EXPECT_TRUE(view.people.look(MatchPeople::rowOf(*live->match->team(side).GetCaptain())).isCaptain);
}

TEST_F(LiveMatchTest, EverybodyWearsTheShirtOfHisSideAndKeepersTheirOwn) {
    FixtureKitHelper kits;
    kits.homeColour1 = HexToColour("C8102E");
    kits.awayColour1 = HexToColour("FFFFFF");
    Begin();
    matchview::PitchView view;
    const MatchPeople people(*live, view, kits);
    for (const Side side : bothSides) {
        for (const auto& [number, player] : live->match->team(side).players) {
            const Colour shirt = view.people.look(MatchPeople::rowOf(*player)).kit[0];
            EXPECT_EQ(shirt == (side == HOME ? kits.homeColour1 : kits.awayColour1), number != 1) << number;
        }
    }
}

TEST_F(LiveMatchTest, NoBallIsLeftBehindWhereTheSidesWalkOff) {
    Begin();
    matchview::MatchScene scene({});
    matchview::PitchView view;
    CutScenesController scenes(*live, scene, view);
    scenes.Start({CutScenes::HalfTime});
    EXPECT_FALSE(view.ball.shown);
    scenes.Stop();
    EXPECT_TRUE(view.ball.shown);
}

TEST_F(LiveMatchTest, WhoeverHasWonRejoicesToTheEnd) {
    Begin();
    for (const auto which :
         {CutScenes::PostMatchWin, CutScenes::TrophyCelebration, CutScenes::PenaltyShootout}) {
        const auto scripts = matchview::ScriptOf({which, AWAY}, *live->match);
        for (const matchview::Role& role : scripts.front().roles)
            EXPECT_TRUE(role.does.empty() || matchview::MotionBook::get()[role.does].loops) << role.does;
    }
}

TEST_F(LiveMatchTest, ACardStaysInTheHandThatShowsItWhileABallIsFetched) {
    live->settings.speedLevel = 0;
    live->switches.forceFouls = {1 + cFoulResult::YELLOW, 1 + cFoulResult::YELLOW};
    Begin();
    matchview::PitchView view;
    MatchPeople people(*live, view, FixtureKitHelper());
    ASSERT_TRUE(RunUntil([&] {
        people.Update();
        return view.card.shown;
    }));
    for (int frame = 0; frame < 60 && view.card.shown; ++frame) {
        people.Linger();
        EXPECT_EQ(view.card.grip.at, view.people.grip(MatchPeople::Referee, matchview::Right).at);
    }
    EXPECT_FALSE(view.card.shown);
}

TEST_F(LiveMatchTest, FromAboveEverybodyHasHisDiscAndWhoHasTheBallHisName) {
    live->settings.speedLevel = 0;
    live->settings.currentMatchView = live->settings.currentHighlightView = MatchSettings::View_2D;
    Begin();
    matchview::PitchView view;
    MatchPeople people(*live, view, FixtureKitHelper());
    int named = 0, others = 0;
    while (live->time < 180) {
        live->Frame(1 / 30.0f);
        people.Update();
        if (!live->matchStarted || live->ShowsStatistics()) continue;
        for (const Side side : bothSides) {
            for (const auto& [number, player] : live->match->team(side).players) {
                const matchview::PitchView::Marker& disc = view.markers[MatchPeople::rowOf(*player)];
                const v3d at = player->seenPosition(live->liveTime);
                EXPECT_TRUE(disc.shown);
                EXPECT_LT(length(disc.at - matchview::fromPitch(at.x, at.y, 0)), 3) << number;
                const bool isOnBall = side == live->match->teamInPlay && number == live->match->playerOnBall;
                (isOnBall ? named : others) += disc.nameAlpha > 0.5f;
            }
        }
    }
    EXPECT_GT(4 * named, others); // all 21 together: whoever is nearest to him is named, too
}

TEST_F(LiveMatchTest, WhatIsHeldUpTellsTheTruth) {
    constexpr int striker = 9, substitute = 11; // slots
    for (const auto& [verdict, isRed] : {std::pair{cFoulResult::YELLOW, false}, {cFoulResult::RED, true}}) {
        live.emplace();
        live->settings.speedLevel = 0;
        live->switches.forceFouls = {1 + verdict, 1 + verdict};
        Begin();
        matchview::PitchView view;
        MatchPeople people(*live, view, FixtureKitHelper());
        ASSERT_TRUE(RunUntil([&] {
            if (live->IsAtCard()) people.Update();
            return view.card.shown;
        }));
        EXPECT_EQ(view.card.colour.green < 0.5f, isRed);
    }
    live.emplace();
    Begin();
    ASSERT_TRUE(RunUntil([&] { return live->tacticsAllowed; }));
    live->OpenTactics();
    cTactics changes = live->match->getTeamTactics(live->UserSide());
    std::swap(changes.lineUp[striker], changes.lineUp[substitute]);
    live->ConfirmTactics(&changes);
    matchview::PitchView view;
    MatchPeople people(*live, view, FixtureKitHelper());
    ASSERT_TRUE(RunUntil([&] {
        if (live->IsIn({SUB_START})) people.Update();
        return view.board.holder >= 0;
    }));
    const auto& players = live->match->fixtureInfo.teams[live->UserSide()].players;
    EXPECT_EQ(view.board.off, players[striker + 1]->number);
    EXPECT_EQ(view.board.on, players[substitute + 1]->number);
}

TEST_F(LiveMatchTest, PlayAndHighlightsAreSeenAsEachIsWanted) {
    live->settings.speedLevel = 0;
    live->settings.currentMatchView = MatchSettings::View_2D;
    live->settings.currentHighlightView = MatchSettings::View_3D;
    Begin();
    const auto isFlat = [&] { return MomentOf(*live).event == MatchEvent::NORMAL_2D; };
    const auto isHighlighted = [&] {
        return live->match->highlightState == cMatch::HighlightState::IN_HIGHLIGHT;
    };
    ASSERT_TRUE(RunUntil([&] { return live->matchStarted && !isHighlighted(); }));
    live->Frame(1 / 30.0f);
    EXPECT_TRUE(isFlat());
    ASSERT_TRUE(RunUntil(isHighlighted));
    live->Frame(1 / 30.0f);
    EXPECT_FALSE(isFlat());
    EXPECT_TRUE(RunUntil([&] { return live->CanAim(); }));
    live->settings.speedLevel = 4;
    ASSERT_TRUE(RunUntil([&] { return !isHighlighted(); }));
    ASSERT_TRUE(RunUntil(isHighlighted));
    EXPECT_FALSE(isFlat()) << "its first picture";
}

TEST_F(LiveMatchTest, TheCamerasKnowAtWhichEndAPenaltyIsTaken) {
    live->switches.forcePenalty = true;
    Begin();
    for (int penalties = 0; penalties < 3; ++penalties) {
        ASSERT_TRUE(RunUntil([&] { return live->IsIn({PENALTY_PREPARE}); }));
        EXPECT_EQ(MomentOf(*live).penaltyDirection, live->match->team(live->match->teamInPlay).goalDirection);
        ASSERT_TRUE(RunUntil([&] { return !live->IsIn({PENALTY_PREPARE}); }));
    }
}

TEST_F(LiveMatchTest, TheFoulBeforeAPenaltyIsSeen) {
    const auto isBefore = [&] {
        return live->match->engineState < OUT_OF_PLAY && live->match->nextEngineState == CARD_DECISION;
    };
    for (int seed = 7; seed <= 9; ++seed) {
        live.emplace();
        live->switches.forcePenalty = true;
        Begin(seed);
        while (RunUntil([&] { return isBefore() || live->matchFinished; }) && !live->matchFinished) {
            EXPECT_EQ(live->timeScale, 1) << seed << " at " << live->time;
            RunUntil([&] { return !isBefore(); });
        }
    }
}

TEST_F(LiveMatchTest, WhoAimsSeesWhereTheBallGoes) {
    const auto isKicked = [&] { return live->IsIn({FREE_KICK, CORNER, PENALTY}); };
    int aimed = 0, missed = 0;
    for (int seed = 1; aimed < 20; ++seed) {
        live.emplace();
        live->settings.highlightMode = 0; // with many moments in which he may
        Begin(seed);
        while (RunUntil([&] { return live->CanAim() || live->matchFinished; }) && !live->matchFinished) {
            live->Aim({44.0f * live->match->team(live->UserSide()).goalDirection, 7, 0});
            ASSERT_TRUE(RunUntil(isKicked, 60));
            const float arrives = live->match->nextStateTime;
            RunUntil([&] { return live->IsFastForwarding() || live->time >= arrives; });
            missed += live->time < arrives;
            ++aimed;
        }
    }
    EXPECT_EQ(missed, 0) << "of " << aimed;
}

TEST_F(LiveMatchTest, ATieThatNobodyWinsGoesThroughExtraTimeToTheShootOut) {
    struct Scenes : CutScenes {
        std::vector<Scene> shown;
        void Start(const Cue& cue) override { shown.push_back(cue.scene); }
    } scenes;
    SeFixtureInfoData cupTie = equalSides(2);
    cupTie.extraTime = cupTie.penalties = true;
    live->cutScenes = &scenes;
    live->switches.shotsMiss = live->debugSpeedThrough = true;
    Begin(cupTie);
    std::vector<std::string> breaks;
    while (!live->matchFinished) {
        live->Frame(0.001f);
        if (!live->tacticsOpen) continue;
        if (live->tacticsBreak.ends_with("Time")) breaks.emplace_back(live->tacticsBreak);
        live->ConfirmTactics(nullptr);
    }
    EXPECT_EQ(breaks, (std::vector<std::string>{"halfTime", "extraTime", "extraHalfTime"}));
    using enum CutScenes::Scene;
    EXPECT_EQ(scenes.shown, (std::vector{Intro, HalfTime, HalfTime, HalfTime, PenaltyShootout}));
    EXPECT_GE(live->ClockMinute(), 120);
    EXPECT_NE(live->Winner(), NO_SIDE);
}

TEST_F(LiveMatchTest, TheLastWhistleBeforeAShootOutIsSeen) {
    SeFixtureInfoData cupTie = equalSides(1);
    cupTie.penalties = true;
    live->switches.shotsMiss = true;
    Begin(cupTie);
    ASSERT_TRUE(RunUntil([&] { return live->IsIn({SECOND_HALF_END, SHOOTOUT_PREPARE}); }));
    EXPECT_EQ(live->timeScale, 1);
}

TEST_F(LiveMatchTest, ADrawThatDecidesTheLeagueEndsWithItsCup) {
    struct LastDay : TestLiveMatch {
        Side GetTrophyCutSceneTeam() const override { return AWAY; }
    } match;
    struct Scenes : CutScenes {
        Cue last;
        void Start(const Cue& cue) override { last = cue; }
    } scenes;
    match.cutScenes = &scenes;
    match.switches.shotsMiss = match.debugSpeedThrough = true;
    match.Begin(equalSides(2));
    while (!match.matchFinished) {
        match.Frame(0.001f);
        if (match.tacticsOpen) match.ConfirmTactics(nullptr);
    }
    EXPECT_EQ(scenes.last.scene, CutScenes::TrophyCelebration);
    EXPECT_EQ(scenes.last.winner, AWAY);
    EXPECT_EQ(MomentOf(match).scoringSide, AWAY) << "their supporters cheer";
}

TEST_F(LiveMatchTest, AQuickShootoutIsKnownHoweverFewPicturesAreDrawn) {
    for (int seed = 1; seed <= 3; ++seed) {
        SeFixtureInfoData cupTie = equalSides(seed);
        cupTie.penalties = true;
        live.emplace();
        live->settings.highlightMode = MatchSettings::QuickPlay;
        live->switches.shotsMiss = true;
        Begin(cupTie);
        while (!live->matchFinished) {
            live->Frame(0.1f);
            if (live->tacticsOpen) live->ConfirmTactics(nullptr);
        }
        const auto& [home, away] = live->match->matchStats.teams;
        EXPECT_EQ(live->shootout, home.score == away.score) << seed; // there are own goals, too
    }
}

TEST_F(LiveMatchTest, TheSecondLegDecidesWithTheFirst) {
    struct Case {
        std::array<int, 2> first, second, aggregate; // of the side that is at home in it, and of its visitors
        Side winner;
    };
    for (const Case& tie : {Case{{2, 1}, {1, 0}, {2, 2}, HOME}, // away goals
                            Case{{3, 0}, {2, 1}, {2, 4}, AWAY}, Case{{1, 1}, {1, 1}, {2, 2}, NO_SIDE}}) {
        SeFixtureInfoData leg = equalSides(1);
        leg.isLeg2 = true;
        leg.leg1Score = tie.first;
        live.emplace();
        Begin(leg);
        for (const Side side : bothSides) live->match->matchStats.teams[side].score = tie.second[side];
        EXPECT_EQ(live->Aggregate(), tie.aggregate);
        EXPECT_EQ(live->Winner(), tie.winner);
    }
}
