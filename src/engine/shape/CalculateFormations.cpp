#include "engine/shape/cFormation.h"
#include "engine/timeline/cMatch.h"

// Each front line reads the other side's back line, so the order counts.
void cFormation::CalculateFormations(cTeam& attackers, cTeam& defenders, const v3d& ball) {
    cMatch& match = attackers.match;
    for (cTeam* side : {&defenders, &attackers}) side->CreateQuickTeamPos();
    for (cTeam* side : {&defenders, &attackers}) side->UpdateOffsetSeeds();
    for (cTeam* side : {&attackers, &defenders}) side->PopulateMissingFormationStateData();

    const auto direction = static_cast<float>(attackers.goalDirection);
    const v3d now = match.ball.getPosition(0);
    const v3d& attackersBall = now.x * direction > ball.x * direction ? now : ball;
    attackers.AttackingBackline(attackersBall);
    defenders.DefendingFrontline(ball);
    defenders.DefendingBackline(ball);
    attackers.AttackingFrontline(attackersBall);
    attackers.AttackingWidth(attackersBall);
    defenders.DefendingWidth(ball);

    for (cTeam* side : {&defenders, &attackers}) side->BuildDefaultFormation(attackers.homeAway);
    attackers.CalculateTargettedPassReceiver();
    attackers.CalculateStartingOffsideLine();
    defenders.CreateFormationZoneShapes(false);
    attackers.CreateFormationZoneShapes(true);
    defenders.UpdateFormationOffset(false);
    attackers.UpdateFormationOffset(true);
}
