#include "engine/pitch/CornerRoutines.h"

#include "engine/pitch/cPitch.h"

namespace {

using enum cCornerPos::cRelPos;
using enum cCornerPos::cRelDir;

constexpr int TAKER_LEFT = 7;
constexpr int TAKER_RIGHT = 11;

} // namespace

const std::array<cCorner, 3> corners{{
    {TAKER_LEFT,
     TAKER_RIGHT,
     {{
         {{{0, 5, centreSpot, towardRight},
           {0, 6, centreSpot, towardRight},
           {0, 5, centreSpot, towardRight}}},
         {{{-15, 2, centreSpot}, {-10, 1, centreSpot}, {-10, 2, centreSpot}}},
         {{{4, 5, penaltySpot}, {-1, -2, penaltySpot}, {1, 1, frontPost}}},
         {{{0, 5, centreSpot, towardLeft}, {0, 6, centreSpot, towardLeft}, {0, 5, centreSpot, towardLeft}}},
         {{{0, -5, penaltySpot}, {0, -6, penaltySpot}, {0, -5, penaltySpot}}},
         {{{0, -8, penaltySpot}, {0, -4, penaltySpot}, {0, -3, penaltySpot}}},
         {{{10, -8, penaltySpot}, {10, -4, penaltySpot}, {10, -1, penaltySpot}}},
         {{{-7, 1, penaltySpot}, {0, 2, penaltySpot}, {-6, 8, penaltySpot}}},
         {{{8, -2, frontPost, towardBall}, {5, 2, frontPost, towardBall}, {2, 4, frontPost, towardBall}}},
         {{{-10, -4, penaltySpot}, {-10, -4, penaltySpot}, {-8, 3, penaltySpot, towardBall}}},
     }}},
    {TAKER_LEFT,
     TAKER_RIGHT,
     {{
         {{{0, 5, centreSpot, towardRight},
           {0, 7, centreSpot, towardRight},
           {0, 5, centreSpot, towardRight}}},
         {{{-15, 2, centreSpot}, {-10, 1, centreSpot}, {-11, 0, centreSpot}}},
         {{{4, 5, penaltySpot}, {-1, -2, penaltySpot}, {1, 1, frontPost}}},
         {{{0, 5, centreSpot, towardLeft}, {0, 7, centreSpot, towardLeft}, {0, 5, centreSpot, towardLeft}}},
         {{{0, -5, penaltySpot}, {1, -6, penaltySpot}, {0, -5, penaltySpot}}},
         {{{0, -8, penaltySpot}, {0, -4, penaltySpot}, {0, -4, penaltySpot}}},
         {{{10, -8, penaltySpot}, {10, -4, penaltySpot}, {10, -6, penaltySpot}}},
         {{{-7, 1, penaltySpot}, {0, 2, penaltySpot}, {-6, 8, penaltySpot}}},
         {{{8, -2, frontPost, towardBall}, {5, 2, frontPost, towardBall}, {2, 4, frontPost, towardBall}}},
         {{{-10, -5, penaltySpot}, {-10, -4, penaltySpot}, {-8, 3, penaltySpot, towardBall}}},
     }}},
    {TAKER_LEFT,
     TAKER_RIGHT,
     {{
         {{{0, 5, centreSpot, towardRight},
           {0, 6, centreSpot, towardRight},
           {0, 5, centreSpot, towardRight}}},
         {{{-15, 2, centreSpot}, {-10, 3, centreSpot}, {-10, 1, centreSpot}}},
         {{{4, 5, penaltySpot}, {-1, -2, penaltySpot}, {1, 1, frontPost}}},
         {{{0, 5, centreSpot, towardLeft}, {0, 6, centreSpot, towardLeft}, {0, 5, centreSpot, towardLeft}}},
         {{{8, -2, frontPost, towardBall}, {5, 2, frontPost, towardBall}, {2, 4, frontPost, towardBall}}},
         {{{-10, -5, penaltySpot}, {-10, -4, penaltySpot}, {-8, 3, penaltySpot, towardBall}}},
         {{{10, -8, penaltySpot}, {10, -4, penaltySpot}, {10, -1, penaltySpot}}},
         {{{-7, 1, penaltySpot}, {0, 2, penaltySpot}, {-6, 8, penaltySpot}}},
         {{{0, -5, penaltySpot}, {0, -7, penaltySpot}, {0, -5, penaltySpot}}},
         {{{0, -8, penaltySpot}, {0, -4, penaltySpot}, {0, -3, penaltySpot}}},
     }}},
}};

const std::array<cCornerPos, 11> cornerDefencePos{{
    {0.5f, 0.25f, frontPost, towardBall},
    {2, 3, penaltySpot, towardBall},
    {0.5f, 0.25f, backPost, towardBall},
    {-5, 1, penaltySpot, towardBall},
    {-5, 1, penaltySpot, awayFromBall},
    {-5, 1, penaltySpot, awayFromBall},
    {0, 5, penaltySpot, towardBall},
    {1, 4, penaltySpot, towardBall},
    {2, 5, penaltySpot, towardBall},
    {0, 6, penaltySpot, towardBall},
    {-2, 3, centreSpot, towardRight},
}};

v3d cCornerPos::target(int attackedEnd, const v3d& ball, int goalDirection) const {
    const int end = attackedEnd > 0 ? 1 : 0;
    const float ballSide = ball.y > 0 ? 1.0f : -1.0f;
    const float post = cPlaces::backPost[end].y;
    const v3d places[] = {{},
                          cPlaces::penaltySpot[end],
                          {cPlaces::goal[end].x, post * ballSide, 0},
                          {cPlaces::goal[end].x, -post * ballSide, 0}};
    const float directions[] = {goalDirection < 0 ? -1.0f : 1.0f, -ballSide, goalDirection > 0 ? -1.0f : 1.0f,
                                ballSide};
    const v3d& place = places[rel];
    return {end == 1 ? place.x - x : place.x + x, place.y + y * directions[plusYDir], 0};
}
