// What makes a team-mate worth a ball, whatever the kick.
#pragma once

class cPlayer;
class cTeam;

// How much the ball should go to him, by his role: 0 or 1, 2 when his side is told to play for such a man.
// Several playmakers in front of the defence share that: the others can look for one man only.
float playmaking(const cPlayer& player);
float targeting(const cPlayer& player);

// 0 to 1: how well a place across the pitch suits the side's attacking style. y is that of the side's frame,
// in which the left flank lies at -39. `mixed` is the answer for a side that attacks everywhere.
float flankScore(const cTeam& team, float y, float mixed);
float anywhereScore(float y); // a bit of the flanks, a bit of the middle
