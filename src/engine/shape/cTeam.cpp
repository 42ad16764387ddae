#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>

using enum engineStates::Code;

cPlayer* PlayerMap::find(int key) const {
    const auto found = std::ranges::find(entries, key, &Entry::key);
    return found == entries.end() ? nullptr : found->player;
}

cPlayer& PlayerMap::at(int key) const {
    if (cPlayer* player = find(key)) return *player;
    throw std::out_of_range("no player " + std::to_string(key) + " on the pitch");
}

void PlayerMap::set(int key, cPlayer& player) {
    const auto found = std::ranges::find(entries, key, &Entry::key);
    if (found == entries.end())
        entries.push_back({key, &player});
    else
        found->player = &player;
}

cTeam::cTeam(cMatch& match, Side side, const SeFixtureInfoTeamData& teamInfo, cSquad& squad)
    : match(match), homeAway(side), teamInfo(teamInfo), squad(squad) {
    for (int number = 1; number < std::ssize(teamInfo.players); ++number) {
        const auto& player = teamInfo.players[number];
        if (player) playerCache.push_back(std::make_unique<cPlayer>(match, *this, *player, number));
    }
}

void cTeam::initState(int goalDirection) {
    setGoalDirection(goalDirection);
    currentStateTactics = match.getTeamTactics(homeAway, true);
    for (const auto& player : playerCache) {
        player->initState();
        if (player->playerNum <= numStarting) enter(*player, player->playerNum);
    }
    inst = squad.currentInst;
    setFormation(inst.formationid);
    match.rand.Float(); // matches stay what they were while this once meant something
}

void cTeam::enter(cPlayer& player, int position) {
    players.set(player.playerNum, player);
    teamPos.set(position, player);
}

void cTeam::setGoalDirection(int direction) {
    goalDirection = direction;
    dirIndex = direction >= 1 ? 0 : 1;
}

void cTeam::setFormation(int newFormationID) {
    formationID = newFormationID;
    formationGridToPercentage(match.host.GetFormation(formationID));
    formationMetres = formationToMetres(formation);
}

void cTeam::prepareNextState(float nextStateInterval) {
    --keeperCharging;
    players.clear();
    teamPos.clear();
    currentStateTactics = match.getTeamTactics(homeAway, true);
    for (const int slot : squad.getPlayersOnPitch()) {
        cPlayer& player = cached(slot + 1);
        const int position = squad.currentLineUp[slot] + 1;
        enter(player, position);
        player.prepareNextState(nextStateInterval, position);
        player.currentFormationData.Clear();
        match.playerCollision.addPerson(player);
    }
    if (lastFreshnessUpdate < match.time - cMatchSetup::FRESHNESS_UPDATE_TICK) {
        lastFreshnessUpdate = match.time;
        for (const auto& [number, player] : players) player->calcFreshness();
    }
    prevFormationToX = formationToX;
    prevFormationFromX = formationFromX;
    formationToX = formationFromX = formationBallX = prevFormationBallX = -1;
    keepLeavingPlayer(nextStateInterval);
    CreateQuickTeamPos();
    playedSafeCount *= 0.9f;
    holdUpCount *= 0.9f;
}

// The squad no longer counts him, but he has still to walk off.
void cTeam::keepLeavingPlayer(float nextStateInterval) {
    const EngineState next = match.nextEngineState;
    const Info& info = match.nextEngineStateInfo;
    if (next != RED_CARD && next != SENDING_OFF && next != INJURY_WITHDRAWAL) return;
    if (info.get(key::team, NO_SIDE) != homeAway || !info.has(key::playerNum)) return;
    const int number = info.at(key::playerNum);
    const int position = squad.currentLineUp[number - 1] + 1;
    if (position > numStarting) return;
    enter(cached(number), position);
    cached(number).prepareNextState(nextStateInterval, position);
}

void cTeam::runState() {
    inst = squad.currentInst;
    if (inst.formationid != formationID) setFormation(inst.formationid);
    switch (match.engineState) {
    case PLAYER_IN_CONTROL:
    case INTERCEPT:
    case KEEPER_MAKING_SAVE:
        return processPlayerInControl();
    case KICK_OFF:
    case KICK_OFF_PREPARE:
    case KICK_OFF_DECISION:
        return processKickOff();
    case THROW_IN:
    case THROW_IN_PREPARE:
    case THROW_IN_RETRIEVE:
        return processThrowIn();
    case GOAL_KICK:
    case GOAL_KICK_BACK_UP:
    case GOAL_KICK_RUN_DOWN:
    case GOAL_KICK_RUN_UP:
    case GOAL_KICK_PREPARE:
    case GOAL_KICK_RETURN:
        return processGoalKick();
    case MATCH_FIRST_STATE:
    case KICKOFF_LINEUP_SHAKE:
    case KICKOFF_LINEUP_TO_FORMATION:
        return processLineup();
    case KEEPER_KICK:
    case KEEPER_KICK_PAUSE:
    case KEEPER_KICK_RUN_UP:
    case KEEPER_KICK_RUN_DOWN:
    case KEEPER_KICK_RUN_UP_RELEASE:
        return processKeeperKick();
    case CORNER:
    case CORNER_RUN_DOWN:
    case CORNER_BACK_UP:
    case CORNER_PREPARE:
    case CORNER_MOVE_TO_FLAG:
    case CORNER_RUN_UP:
        return processCornerKick();
    case FREE_KICK:
    case FREE_KICK_RUN_UP:
    case FREE_KICK_PREPARE:
    case FREE_KICK_RUN_DOWN:
    case FREE_KICK_PLAYER_SELECT:
    case FREE_KICK_BALL_RETURN:
        return processFreeKick();
    case PENALTY:
    case PENALTY_RUN_DOWN:
    case PENALTY_RUN_UP:
    case PENALTY_PREPARE:
    case PENALTY_BALL_RETURN:
        return processPenalty();
    default:
        return runStoppage();
    }
}

void cTeam::runStoppage() {
    switch (match.engineState) {
    case YELLOW_CARD:
    case RED_CARD:
    case CARD_DECISION:
    case NO_CARD:
    case SECOND_YELLOW_CARD:
        return processCard();
    case SENDING_OFF:
        return processSendingOff();
    case INJURY_ASSESS:
    case INJURY_PHYSIO_RUN_ON:
    case INJURY_PHYSIO_ASSESS:
    case INJURY_MEDICS_ASSESS:
    case INJURY_NO_WITHDRAWAL:
    case INJURY_WITHDRAWAL:
    case INJURY_TEMP_WITHDRAWAL:
        return processInjury();
    case TACTICS_START:
    case TACTICS_FAIL:
    case TACTICS_END:
    case SUB_START:
    case SUB_END:
    case SWAP_START:
    case SWAP_END:
    case INST_START:
    case INST_END:
        return processInstructions();
    default:
        return;
    }
}

cTeamState cTeam::saveState() const {
    cTeamState state{.players = {},
                     .goalDirection = goalDirection,
                     .lastFreshnessUpdate = lastFreshnessUpdate,
                     .prevFromX = prevFormationFromX,
                     .prevToX = prevFormationToX,
                     .fromX = formationFromX,
                     .toX = formationToX,
                     .ballX = formationBallX,
                     .prevBallX = prevFormationBallX,
                     .patience = patience,
                     .keeperCharging = keeperCharging,
                     .playedSafeCount = playedSafeCount,
                     .holdUpCount = holdUpCount,
                     .slideDribbleCount = slideDribbleCount,
                     .offsideTrapLine = offsideTrapLine,
                     .lastOffsideLine = lastOffsideLine,
                     .frontLineDistance = frontLineDistance,
                     .formationReport = formationReport};
    state.players.reserve(players.size());
    for (int number = 1; number <= totalPlayers; ++number) {
        if (const cPlayer* player = players.find(number)) state.players.push_back(player->saveState());
    }
    return state;
}

void cTeam::loadState(const cTeamState& state) {
    players.clear();
    teamPos.clear();
    for (const cPlayerState& saved : state.players) {
        cPlayer& player = cached(saved.playerNum);
        player.loadState(saved);
        enter(player, player.teamPos);
    }
    CreateQuickTeamPos();
    setGoalDirection(state.goalDirection);
    lastFreshnessUpdate = state.lastFreshnessUpdate;
    prevFormationFromX = state.prevFromX;
    prevFormationToX = state.prevToX;
    formationFromX = state.fromX;
    formationToX = state.toX;
    formationBallX = state.ballX;
    prevFormationBallX = state.prevBallX;
    patience = state.patience;
    keeperCharging = state.keeperCharging;
    playedSafeCount = state.playedSafeCount;
    holdUpCount = state.holdUpCount;
    slideDribbleCount = state.slideDribbleCount;
    offsideTrapLine = state.offsideTrapLine;
    lastOffsideLine = state.lastOffsideLine;
    frontLineDistance = state.frontLineDistance;
    formationReport = state.formationReport;
}

void cTeam::setMatchState(const cPlayResult& result) {
    match.applyResult(result);
    match.action = result.action;
}

cPlayer& cTeam::cached(int playerNum) const {
    const auto found =
        std::ranges::find(playerCache, playerNum, [](const auto& player) { return player->playerNum; });
    if (found == playerCache.end())
        throw std::out_of_range("no player " + std::to_string(playerNum) + " in the squad");
    return **found;
}

int cTeam::getKeeperNum() const {
    const cPlayer* keeper = teamPos.find(1);
    return keeper ? keeper->playerNum : 1;
}

cPlayer* cTeam::GetCaptain() const {
    if (cPlayer* captain = teamPos.find(inst.captain + 1)) return captain;
    return teamPos.size() ? teamPos.begin()->player : nullptr;
}

int cTeam::getGoalDifference() const {
    const auto& sides = match.matchStats.teams;
    return sides[homeAway].score - sides[otherTeam->homeAway].score;
}

bool cTeam::IsAttacking() {
    match.CalculateAttackers();
    return match.attackers == this;
}

std::vector<int> cTeam::getPlayersOnPitch(std::span<const int> ignore) const {
    std::vector<int> numbers;
    for (const auto& [number, player] : players) {
        if (std::ranges::find(ignore, number) == ignore.end()) numbers.push_back(number);
    }
    return numbers;
}

bool cTeam::allPlayersOffPitch() const {
    return std::ranges::none_of(players, [](const PlayerMap::Entry& entry) {
        return cSoccerEngine::isOnPitch(entry.player->getPosition(0), 0);
    });
}
