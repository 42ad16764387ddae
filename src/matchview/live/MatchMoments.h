// What the cameras and the crowd are told of each frame of a live match.
#pragma once

#include "matchview/MatchMoment.h"

class LiveMatch;

matchview::MatchMoment MomentOf(const LiveMatch& live);
