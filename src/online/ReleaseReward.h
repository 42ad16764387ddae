// The present for whoever is there when the game comes out
#pragma once

void OfferReleaseReward(); // if there is one for him
