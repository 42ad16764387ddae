// The columns of the world-data text: for the program that writes it, the one that checks it, and the game
// that reads it. Columns without a name are empty.
#pragma once

namespace WorldColumns {

struct Country {
    enum {
        Id,
        Name,
        Flag,
        Nationality,
        Continent,
        Economy,
        Latitude,
        Longitude,
        Colour = 14,
        Code = 20,
        Count = 22
    };
};

// Followed by rows of its clubs, its winners and two that are empty; a league that nobody plays by none, but
// its clubs stand before it.
struct League {
    enum {
        Id,
        Country = 3,
        Division,
        Promoted,
        Relegated,
        Meetings,         // how often two clubs meet in a season
        PlayoffRelegated, // clubs that play against relegation
        Playoff,          // and for promotion
        Clubs,            // how many
        FirstMonth,
        LastMonth,
        BreakWeek,
        BreakWeeks,
        FinalMonth = 16, // 0: the last one
        Count = 34
    };
};

struct Club {
    enum {
        Id,
        Country = 2,
        Stadium,
        Founded,
        Reputation,
        Fans = 7,
        HomeColour,
        HomeTrim,
        AwayColour,
        AwayTrim,
        Kit,
        AwayKit,
        KitDesign,
        AwayKitDesign,
        DataId = 18,
        Formation,
        Tackling,
        Mentality,
        Passing,
        Attacking,
        Tempo,
        Pressing,
        Captain,
        ViceCaptain,
        Coefficient,
        AverageRating = 30,
        BestPlayer, // and two more
        Count = 35
    };
};

struct Stadium {
    enum { Id, Seats = 2, Country = 6, DataId, Count };
};

struct Player {
    enum {
        Id,
        Position = 3,
        PreferredPosition,
        Country,
        Rating,
        Born, // seconds since 1970
        Foot,
        Photo,
        Height,
        Weight,
        Potential,
        Declining, // below 0: he is
        Style,
        DataId = 16,
        HairColour,
        HairStyle,
        Skin,
        Beard,
        LastTransfer,
        Shirt,
        Loyalty,
        Count
    };
};

struct Registration {
    enum { Player, Club, LoanClub };
};

struct Rivals {
    enum { One, Other };
};

struct Manager {
    enum { Id, Country = 3, Born, Club, DataId = 7, Rating, Formation, PlayerDataId, Count };
};

struct AttributeRank {
    enum { Player, Votes, Ranks };
};

// Followed by a row of its winners.
struct ContinentalCompetition {
    enum { Id, Name, Clubs, Groups, Logo, FirstCountry }; // then country and places in turn
};

struct ContinentalEntrant {
    enum { Competition, Club, Stage };
};

struct ContinentalStadium {
    enum { Competition, Stadium };
};

struct CupWinner {
    enum { Cup, Club };
};

// Followed by a row of its winners.
struct Cup {
    enum { Country, Name, Logo, Id, Type, Order, Count };
};

struct CupVenue {
    enum { Stadium = 1, Country };
};

struct SuperCupEntrant {
    enum { Cup, Club };
};

} // namespace WorldColumns
