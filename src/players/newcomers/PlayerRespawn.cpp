#include "players/newcomers/PlayerRespawn.h"

#include "core/PositionText.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "inbox/MessageManager.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/newcomers/Generator.h"
#include "players/squad/PlayerSquad.h"
#include "transfers/RatingBanding.h"
#include "transfers/TransferProfile.h"
#include "transfers/Transfers.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace {

using Weights = std::vector<std::pair<int, int>>; // value and weight

enum AgeCategory { Under19, Under22, Any };
constexpr int NoCategory = -1;

std::int32_t MonthSeed() {
    return ShortSeed(std::int64_t(Game::instance->Seed) * 1234);
}

// --- A new player

PlayerData& NewFrom(PlayerData& like, int age, int nationality, int id) {
    Game& game = *Game::instance;
    PlayerData player;
    player.PlayerId = player.PlayerDataID = id;
    player.CountryDataID = static_cast<short>(nationality);
    Generator::GiveIdentity(player);
    player.DateOfBirth = Generator::GetPlayerDOB(age);
    player.Position = like.Position;
    player.PreferredPosition = like.PreferredPosition;
    Generator::GiveBody(player);
    player.Foot = like.Foot;
    player.Description = like.Description;
    player.RGYBCode = like.RGYBCode;
    player.Potential = player.GeneratedPotential = like.Potential;
    player.AttributesRank = like.AttributesRank;
    player.AttributesRankVotes = like.AttributesRankVotes;
    like.IsRespawned = true;
    return game.g_PlayerData[id] = std::move(player);
}

void StartCareer(PlayerData& player, byte rating) {
    player.StartRating = player.CacheRating = rating;
    player.Status = ePlayerStatus::RESPAWNED;
    player.InDecline = false;
    player.RespawnDate = Game::instance->CurrentDate;
}

byte StartRating(byte potential) {
    return potential > 84 ? 75 : potential > 74 ? 70 : potential > 69 ? 65 : 60;
}

std::int32_t RegenSeed(int templateID, int age, int nationality) {
    return ShortSeed((std::int64_t(templateID) + age + nationality + Game::instance->Random.GetSeed())
                     * 1234);
}

// The first player from a random recent one on whom the test accepts; 0 for none.
int FindTemplate(int minBack, int maxBack, const std::function<bool(const PlayerData&)>& accept) {
    const Game& game = *Game::instance;
    const int next = game.g_PlayerData_NextPlayerID;
    for (int id = std::max(1, next - Game::instance->Random.GetRand(minBack, maxBack)); id < next; ++id) {
        const PlayerData* player = Player::Find(id);
        if (player && !player->IsRespawned && accept(*player)) return id;
    }
    return 0;
}

// --- The monthly renewal of the world

class Renewal {
  public:
    explicit Renewal(PlayerRespawnProfile& profile) : profile(profile) {}

    void Follow(const std::vector<int>& players) {
        for (int id : players) {
            if (PlayerData* player = Player::Find(id)) Follow(*player);
        }
    }

    bool IsNeeded() const {
        return std::ranges::any_of(profile.diffsummary,
                                   [](const auto& band) { return band[0] > 0 || band[1] > 0; });
    }

    // Players of one association whose likes the world lacks.
    std::vector<int> TemplatesOf(int association, int minimumAge) const {
        PlayerRespawnProfile::Summary need = profile.diffsummary;
        std::vector<int> templates;
        for (int id : Association::GetPlayerList(association)) {
            const PlayerData& player = Player::Get(id);
            auto& [under19, under22] = need[BandOf(player)];
            if (player.IsRespawned || player.Age() < minimumAge || (under19 <= 0 && under22 <= 0)) continue;
            --(under19 > 0 ? under19 : under22);
            templates.push_back(id);
        }
        return templates;
    }

  private:
    PlayerRespawnProfile& profile;

    static int BandOf(const PlayerData& player) {
        return RatingBandingGroup::getPlayerRatingBandingId(player.Potential);
    }

    void Follow(PlayerData& player) {
        static const Weights ages[] = {{{16, 10}, {17, 40}, {18, 20}},
                                       {{19, 75}, {20, 25}},
                                       {{16, 10}, {17, 40}, {18, 20}, {19, 5}, {20, 5}, {21, 5}}};
        RNG& random = Game::instance->Random;
        const int band = BandOf(player), line = Helpers::GetPlayerBasicPosition(player.GetPosition(true));
        auto& need = profile.diffsummary[band];
        const int wanted = need[Under19] > 0 ? int(Under19) : need[Under22] > 0 ? int(Under22) : NoCategory;

        auto [nationality, category] = MissingNationality(line, band, wanted);
        if (nationality == 0) {
            nationality = WeightedRand(profile.nationalitychance[line][band], random);
            category = wanted == NoCategory ? int(Any) : wanted;
        }
        const int age = WeightedRand(ages[category], random);
        PlayerRespawn::RespawnPlayer(player.PlayerId, age, nationality, -1);
        --need[age < 19 ? Under19 : Under22];
    }

    // The first country that had more such players when the career began, and the age at which it did.
    std::pair<int, int> MissingNationality(int line, int band, int wanted) {
        for (int category : {Under19, Under22, Any}) {
            if (wanted != NoCategory && category != wanted) continue;
            const auto& before = profile.origprofile[line][category][band];
            auto& now = profile.currprofile[line][category][band].nationalityCount;
            for (int country : before.nationalityList) {
                if (now.get(country) >= before.nationalityCount.at(country)) continue;
                ++now[country];
                return {country, category};
            }
        }
        return {0, NoCategory};
    }
};

} // namespace

void PlayerRespawn::Respawn(const std::vector<int>& retiredPlayers) {
    Game& game = *Game::instance;
    PlayerRespawnProfile& profile = *game.g_player_respawnprofile;
    const SeededDraw draw(game.Random, MonthSeed());
    profile.FillSummaryForRequiredRespawns();
    Renewal renewal(profile);
    renewal.Follow(retiredPlayers);

    // What is still missing is made after older players, one association after the other.
    const int associations = static_cast<int>(profile.orderedAssociationIds.size());
    for (int minimumAge : {30, 26}) {
        for (int i = 0; i < associations && renewal.IsNeeded(); ++i) {
            profile.lastassocrespawn = (profile.lastassocrespawn + 1) % associations;
            renewal.Follow(
                renewal.TemplatesOf(profile.orderedAssociationIds[profile.lastassocrespawn], minimumAge));
        }
    }
    if (profile.lastassocrespawn >= 0) --profile.lastassocrespawn;
}

// A part of them each summer, the oldest first: else all great players would be of one age later on.
std::vector<int> PlayerRespawn::StarsAtTheirPeak() {
    constexpr int star = 94, peak = 28, summers = 3;
    std::vector<int> stars;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (player.Potential >= star && !player.IsRespawned && !player.GetRetired() && player.Age() >= peak)
            stars.push_back(id);
    }
    std::ranges::stable_sort(stars, {}, [](int id) { return Player::Get(id).DateOfBirth; });
    stars.resize((stars.size() + summers - 1) / summers);
    return stars;
}

int PlayerRespawn::RespawnPlayer(int templateID, int age, int nationality, int newID) {
    Game& game = *Game::instance;
    if (age < 1 || nationality < 1) return 0;
    const SeededDraw draw(game.Random, RegenSeed(templateID, age, nationality));
    PlayerData& like = Player::Get(templateID);
    if (newID == -1) newID = game.g_PlayerData_NextPlayerID++;
    if (newID == templateID) {
        like.DateOfBirth = Generator::GetPlayerDOB(age);
        StartCareer(like, StartRating(like.Potential));
    } else {
        PlayerData& player = NewFrom(like, age, nationality, newID);
        StartCareer(player, StartRating(player.Potential));
        player.HiddenAttributes.InitRegen(newID);
    }
    game.transferInstance->unattachedPlayerManager.AddToRespawnList(newID);
    return newID;
}

int PlayerRespawn::RespawnYouthPlayerForClub(int templateID, int age, int nationality, byte rating,
                                             byte potential, byte colourCode) {
    Game& game = *Game::instance;
    if (age < 1 || nationality < 1) return 0;
    const SeededDraw draw(game.Random, RegenSeed(templateID, age, nationality));
    PlayerData& player = NewFrom(Player::Get(templateID), age, nationality, game.g_PlayerData_NextPlayerID++);
    player.Potential = player.GeneratedPotential = std::max(potential, rating);
    player.RGYBCode = colourCode;
    player.SquadStatus = ePlayerSquadStatus::Youngster;
    StartCareer(player, rating);
    player.HiddenAttributes.InitRegen(player.PlayerId);
    Generator::KeepNamesApart(player.PlayerId);
    return player.PlayerId;
}

// --- Gifts to clubs that run short

int PlayerRespawn::giveRespawnToClub(short clubID, int positionMask, int maximumPotential) {
    Game& game = *Game::instance;
    const SeededDraw draw(game.Random, positionMask + clubID);
    const byte potential = static_cast<byte>(std::max<int>(PlayerData::MinRating, maximumPotential));
    int fallback = 0; // of the right position, but too good
    const int fitting = FindTemplate(3000, 4000, [&](const PlayerData& player) {
        if (positionMask != 0 && !(player.Position & positionMask)) return false;
        if (fallback == 0) fallback = player.PlayerId;
        return player.Potential < potential;
    });
    const int like = fitting != 0 ? fitting : fallback;
    const int id =
        like == 0 ? 0 : RespawnPlayer(like, INSTANT_RESPAWN_AGE, Club::GetCountryDataID(clubID), -1);
    if (id == 0) return 0;
    if (fitting == 0) Player::Get(id).GenerateRating(potential);
    Generator::KeepNamesApart(id);
    AddRespawnPlayerToClub(id, clubID);
    return id;
}

int PlayerRespawn::giveRespawnToManagedClub(short clubID, int positionMask) {
    const SeededDraw draw(Game::instance->Random, positionMask + clubID);
    const int id = giveRespawnToClub(clubID, positionMask, YouthAcademy::GenerateYouthPotential());
    if (id == 0) return 0;
    ManagedClub::AddPlayer(id, false);
    MessageManager::ChairmanSignsPlayer(id);
    return id;
}

bool PlayerRespawn::RespawnPlayerForClub(short clubID, int positionMask) {
    if (clubID == Game::GetCurrentUserClubID()) return giveRespawnToManagedClub(clubID, positionMask) != 0;
    const SeededDraw draw(Game::instance->Random, positionMask + clubID);
    const int like = FindTemplate(1000, 2000, [&](const PlayerData& player) {
        return player.Potential < 80 && (player.Position & positionMask);
    });
    const int id =
        like == 0 ? 0 : RespawnPlayer(like, INSTANT_RESPAWN_AGE, Club::GetCountryDataID(clubID), -1);
    if (id == 0) return false;
    Generator::KeepNamesApart(id);
    AddRespawnPlayerToClub(id, clubID);
    return true;
}

void PlayerRespawn::AddRespawnPlayerToClub(int playerID, short clubID) {
    PlayerData& player = Player::Get(playerID);
    player.ClubId = clubID;
    player.SquadStatus = ePlayerSquadStatus::Youngster;
    PlayerSquad::AddPlayer(clubID, playerID);
    Game::instance->g_ClubData.at(clubID).profile->PlayerJoinedClub(playerID, clubID, false);
    const int years = static_cast<int>(player.GenerateNewContractLengthForUnmanagedClub(1));
    player.CreateNewContract(Player::GenerateNewContractWages(playerID, clubID, years),
                             Player::ConvertContractYearsToDate(years, Club::GetLeagueDataId(clubID)));
    Game::instance->transferInstance->unattachedPlayerManager.RemovePlayer(playerID);
    player.Status = ePlayerStatus::NORMAL;
    if (clubID == Game::GetCurrentUserClubID()) {
        ManagedClub::AddPlayer(playerID, true);
        player.LastTransferDate = Game::instance->CurrentDate; // he is content for now, and nobody buys him
        player.SquadNo = 0;
    } else {
        player.SquadNo = Player::SetSquadNo(playerID);
    }
}

std::vector<int> RespawnPlayerManager::PlayersForClub(short clubID) {
    const Transfers& transfers = Transfers::GetInstance();
    const TransferTier& tier = transfers.transferTierList.TierOf(clubID);
    std::vector<int> suitable;
    for (int id : transfers.unattachedPlayerManager.allRespawnedPlayersList) {
        const int shift = Game::instance->Random.GetRand(100) < 10 ? 10 : 0;
        const int potential = Player::Get(id).Potential;
        if (tier.MinimumPotential + shift <= potential && potential <= tier.MaximumPotential + shift)
            suitable.push_back(id);
    }
    std::ranges::stable_partition(suitable, [country = Club::GetCountryDataID(clubID)](int id) {
        return Player::GetCountryDataID(id) == country;
    });
    return suitable;
}
