// The sponsors pay credits to whoever watches their films; each film once a day.
#pragma once

#include "platform/AdNetwork.h"

using FilmPlayer = std::function<void(int sponsor, std::function<void(AdvertEnd)> whenOver)>;
void ShowOfferWall(FilmPlayer play);
