// The awards of the football year. The numbers are stored.
#pragma once

enum class AwardType {
    ClubPlayerMonth,
    LeaguePlayerMonth,
    LeagueTeamMonth,
    ClubPlayerYear,
    LeaguePlayerYear,
    LeagueYoungPlayerYear,
    LeagueGoldenBoot,
    LeagueGoldenGlove,
    LeaguePlaymaker,
    LeagueTeamYear,
    ContiTeamYear,
    WorldPlayerYear,
    WorldGKYear,
    WorldPlayerYearRunnerUp,
    WorldGKYearRunnerUp,
    Zava50, // the fifty best players of the year
    ZaDoU19 // the fifty best under 19
};
