// What the cameras and the crowd are told of each frame of a live match.
#pragma once

#include "engine/timeline/Side.h"
#include "matchview/MatchMoment.h"

class LiveMatch;
class cMatch;

Side HappySide(const LiveMatch& live); // that has just scored, or won the shoot-out
bool IsFreeBall(const cMatch& match);  // it is out, or on its way from one man to another

matchview::MatchMoment MomentOf(const LiveMatch& live);
