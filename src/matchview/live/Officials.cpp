// Those who watch over the match: the referee and his linesmen, the fourth official with his board, the
// physio, and the stewards before the stands.
#include "engine/timeline/cMatch.h"
#include "matchview/MatchMoment.h"
#include "matchview/figures/PlayerModelGenerator.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/MatchPeople.h"

#include <cmath>
#include <utility>

using matchview::FigureState;
using matchview::Vec3;
using enum engineStates::Code;

void MatchPeople::dressOfficials(const FixtureKitHelper& kits) {
    using enum PitchPlayerType;
    view.people.add(matchview::GenerateOfficial(REFEREE, kits));
    for (const int which : {0, 1}) view.people.add(matchview::GenerateOfficial(LINESMAN, kits, which));
    view.people.add(matchview::GenerateOfficial(PHYSIO, kits));
    matchview::FigureLook fourth = matchview::GenerateOfficial(REFEREE, kits, 1);
    fourth.kit = kits.GetColourUsingPlayerType(PHYSIO); // in black, so that nobody takes him for the referee
    fourth.outerwear = matchview::Outerwear::Tracksuit;
    view.people.add(fourth);
    for (int which = 0; which < NumStewards; ++which) {
        matchview::FigureLook steward = matchview::GenerateOfficial(STEWARD, kits, which);
        steward.kit[2] = {0.10f, 0.12f, 0.17f};
        steward.outerwear = matchview::Outerwear::Tracksuit;
        steward.height = 1.72f + 0.03f * static_cast<float>(which * 5 % 7);
        steward.skinColour = which * 3 % 5;
        steward.hairStyle = which % 4;
        steward.hairColour = which * 2 % 5;
        view.people.add(steward);
    }
}

void MatchPeople::updateOfficials() {
    cMatch& match = *live.match;
    constexpr float sprints = 10; // m/s
    const auto follow = [&](int row, cPerson& person, float angle, const cPlayer* watched = nullptr,
                            bool isThere = true) {
        FigureState state;
        person.livePosition = person.getPosition(live.liveTime);
        Vec3 place = matchview::fromPitch(person.livePosition.x, person.livePosition.y, 0);
        if (row != Physio) place += stepAside(row, giveWay(row, place));
        if (isThere) state.position = keepPace(row, place, sprints);
        state.shown = isThere;
        state.lookAt = watched ? headOf(*watched) : view.ball.at;
        pose(row, state, person, angle);
    };
    constexpr float turnsToRun = 4.2f;
    const auto facing = [&](cPerson& person, float atRest) {
        return person.getVelocity(live.liveTime).length() > turnsToRun
                   ? person.getRotationFromVel(live.liveTime)
                   : atRest;
    };
    const Info& info = match.engineStateInfo;
    const bool isIncident =
        live.IsAtCard() || live.IsIn({INJURY_ASSESS, INJURY_PHYSIO_RUN_ON, INJURY_PHYSIO_ASSESS, INJURY});
    cPlayer* concerned =
        isIncident ? match.player({info.get(key::playerNum), info.get(key::team, NO_SIDE)}) : nullptr;
    cReferee& referee = match.referee;
    follow(Referee, referee,
           concerned ? referee.getRotationToFacePlayer(*concerned, live.liveTime)
                     : facing(referee, referee.getRotationToFaceBall(live.liveTime, false)),
           concerned);
    updateReferee();
    for (const int which : {0, 1}) {
        cLinesman& linesman = match.linesmen[which];
        Animator& animator = view.people.animator(FirstLinesman + which);
        const bool isFlagging = linesman.lineState == linesmanStates::OFFSIDE;
        if (isFlagging && !view.flags[which].shown) animator.SetTrigger(Animator::Offside);
        follow(FirstLinesman + which, linesman,
               facing(linesman, linesman.livePosition.y > 0 ? 0 : 3.14159265f));
        view.flags[which] = {view.people.grip(FirstLinesman + which, matchview::Right), isFlagging};
    }
    const bool isNeeded = match.physio.physioState != physioStates::NONE;
    view.people.animator(Physio).SetBool(Animator::PhysioCrouch, match.engineState == INJURY_PHYSIO_ASSESS);
    follow(Physio, match.physio,
           match.engineState == INJURY_PHYSIO_ASSESS && concerned
               ? match.physio.getRotationToFacePlayer(*concerned, live.liveTime)
               : match.physio.getRotationFromVel(live.liveTime),
           concerned, isNeeded);
    attendChange();
    standGuard();
}

// A second yellow card is yellow first, then red.
void MatchPeople::updateReferee() {
    const Colour yellow = HexToColour("F7D51D"), red = HexToColour("D81E2C");
    const cMatch& match = *live.match;
    Animator& animator = view.people.animator(Referee);
    const int state = match.engineState;
    if (std::exchange(lastRefereeState, state) != state) {
        const bool isCard = live.IsIn({YELLOW_CARD, RED_CARD, SECOND_YELLOW_CARD});
        const bool isWarning =
            state == NO_CARD && match.engineStateInfo.get(key::refState) == refStates::WARNING;
        if (isCard) animator.SetTrigger(Animator::ShowCard);
        if (state == SECOND_YELLOW_CARD) animator.SetTrigger(Animator::ShowCard2);
        if (isWarning) animator.SetTrigger(Animator::IssueWarning);
        if (isCard) animator.ResetTrigger(Animator::IssueWarning);
        if (isCard) view.card.colour = state == RED_CARD ? red : yellow;
    }
    if (animator.IsTag(Animator::RedCard)) view.card.colour = red;
    holdCard();
}

void MatchPeople::holdCard() {
    view.card.shown = view.people.animator(Referee).ShowsCard();
    view.card.grip = view.people.grip(Referee, matchview::Right);
}

// The fourth official waits between the benches. For a change he steps up to the line, beside the way of
// those who come and go, and shows their numbers until they have met.
void MatchPeople::attendChange() {
    constexpr Vec3 waits{3.1f, 0, -42.6f}, lifts{3.4f, 0, -39.8f};
    constexpr float pace = 1.5f, each = 3; // m/s, and seconds for one change of several
    cMatch& match = *live.match;
    const Info& info = match.engineStateInfo;
    const std::vector<int> offs = info.get(key::playersOff), ons = info.get(key::playersOn);
    const bool isChange = match.engineState == SUB_START && !offs.empty() && offs.size() == ons.size();
    const bool isComing = match.engineState == SUB_START || match.nextEngineState == SUB_START;
    const Vec3 aim = isComing ? lifts : waits;
    if (!fourthOfficial) fourthOfficial = aim; // after a jump in time he is there
    const float seconds = live.frameTime * live.timeScale;
    const Vec3 way = aim - *fourthOfficial;
    const float left = matchview::length(way);
    const bool walks = left > pace * seconds;
    *fourthOfficial = walks ? *fourthOfficial + way * (pace * seconds / left) : aim;

    const bool isShown = isChange && !walks && live.liveTime < info.get(key::meetTimeMax) + 1;
    Animator& animator = view.people.animator(FourthOfficial);
    animator.SetBool(Animator::HoldsBoard, isShown);
    animator.Update(seconds);
    FigureState state;
    state.position = *fourthOfficial;
    state.facing = walks ? std::atan2(way.x, way.z) / matchview::Radians : 0;
    state.speed = walks ? pace : 0;
    if (!isShown) state.lookAt = view.ball.at;
    view.people.pose(FourthOfficial, state, seconds);

    view.board.holder = -1;
    if (!isShown) return;
    const auto& players = match.team(info.get(key::team, HOME)).teamInfo.players;
    const auto shirt = [&](int number) { return players[number] ? players[number]->number : 0; };
    const std::size_t change = static_cast<std::size_t>(live.liveTime / each) % offs.size();
    const Vec3 hands = mix(view.people.grip(FourthOfficial, matchview::Left).at,
                           view.people.grip(FourthOfficial, matchview::Right).at, 0.5f);
    view.board = {FourthOfficial, hands, shirt(offs[change]), shirt(ons[change])};
}

// Stewards stand behind the boards and watch the crowd.
void MatchPeople::standGuard() {
    constexpr float behindGoal = 59.6f, farSide = -46.9f;
    constexpr std::array<std::string_view, 3> stances{"arms_behind_back", "idle_hips", "arms_behind_back"};
    constexpr std::array<float, 4> across{-31, -12, 12, 31}, along{-49, -33, 33, 49};
    const float seconds = live.frameTime * live.timeScale;
    for (int which = 0; which < NumStewards; ++which) {
        const auto place = static_cast<std::size_t>(which % 4);
        const float end = which < 4 ? -1.0f : 1.0f;
        FigureState state;
        state.position =
            which < 8 ? Vec3{end * behindGoal, 0, across[place]} : Vec3{along[place], 0, farSide};
        state.facing = which < 8 ? end * 90 : 180;
        Animator& animator = view.people.animator(FirstSteward + which);
        animator.Perform(stances[static_cast<std::size_t>(which) % stances.size()]);
        animator.Update(seconds);
        view.people.pose(FirstSteward + which, state, seconds);
    }
}
