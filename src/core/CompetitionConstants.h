// Competitions, associations, the calendar and the match day.
#pragma once

namespace Constants {
// Kinds of competition
constexpr int CONST_COMPETITION_TYPE_INTERNATIONAL = 1;
constexpr int CONST_COMPETITION_TYPE_LEAGUE = 2;
constexpr int CONST_COMPETITION_TYPE_CUP = 3;
constexpr int CONST_COMPETITION_TYPE_CONTINENTAL = 4;
constexpr int CONST_COMPETITION_TYPE_FRIENDLY = 5;
constexpr int CONST_COMPETITION_TYPE_WORLD_CUP = 6;
constexpr int CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF = 7;
constexpr int CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF = 8;

// Leagues and cups
constexpr int CONST_MAX_CLUBS_PER_CUPGROUP = 4;
constexpr int CONST_SUSPENSION_MATCHES_TWO_YELLOWS = 1;
constexpr int CONST_SUSPENSION_MATCHES_RED_CARD = 3;

// Associations that are no country
constexpr int CONST_FRIENDLY_ASSOCIATION_CODE = 1;
constexpr int CONST_NO_ASSOCIATION_CODE = 2;
constexpr int CONST_RESPAWNED_ASSOCIATION_CODE = 3;

// Continents
constexpr int CONST_CONTINENT_EUROPE = 1;
constexpr int CONST_CONTINENT_SOUTH_AMERICA = 2;
constexpr int CONST_CONTINENT_NORTH_AMERICA = 3;
constexpr int CONST_CONTINENT_ASIA = 4;
constexpr int CONST_CONTINENT_AFRICA = 5;
constexpr int CONST_CONTINENT_AUSTRALIA = 6;

// Hours of the day
constexpr int CONST_FIRST_DAY_OF_SEASON_INDEX = 3; // the third Saturday of the month
constexpr int CONST_FIXTURE_HOUR_SATURDAY = 15;
constexpr int CONST_FIXTURE_HOUR_SUNDAY = 16;
constexpr int CONST_FIXTURE_HOUR_WEEKDAY = 20;
constexpr int CONST_TRANSFERS_PROCESSED_HOUR_OF_DAY = 9;
constexpr int CONST_CUP_DRAW_HOUR_OF_DAY = 12;
constexpr int CONST_CONTINENTAL_CUP_DRAW_HOUR_OF_DAY = 20;

// Days
constexpr int CONST_MAX_INBOX_MESSAGE_AGE_DAYS = 14;

// Steps of the user's match day
constexpr int CONST_MATCHDAY_FLOW_POS_OFF = 0;
constexpr int CONST_MATCHDAY_FLOW_POS_FIXTURES = 1;
constexpr int CONST_MATCHDAY_FLOW_POS_PREVIEW = 2;
constexpr int CONST_MATCHDAY_FLOW_POS_TACTICS = 3;
constexpr int CONST_MATCHDAY_FLOW_POS_MATCHDAY = 4;
constexpr int CONST_MATCHDAY_FLOW_POS_PLAY = 5;
constexpr int CONST_MATCHDAY_FLOW_POS_MATCHDAY_TYPE_SELECTA = 6;
constexpr int CONST_MATCHDAY_FLOW_POS_BRINGUPTODATE = 11;
constexpr int CONST_MATCHDAY_FLOW_POS_FINISH = 12;
constexpr int CONST_MATCHDAY_FLOW_POS_BREAKOUT = 13;
} // namespace Constants
