// What a win has brought the manager, and the film that makes it twice as much.
#pragma once

namespace MatchReward {
void Offer(int experience); // nothing where there are no films; members see what they got, and no film
}
