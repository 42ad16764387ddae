/*
 * Builds country records from rows of world data and answers questions about them by id, reading
 * the country map held by Game::instance. Lookups by id share one finder that yields null for an
 * unknown id, and each caller picks its own fallback. Names and nationalities are turned into
 * translation keys, and sorting compares the translated names. The continent functions first widen
 * one continent to its group, then walk the leagues for top divisions outside ChosenCountries, so
 * the game's countries, leagues and choices must be in place before they run.
 */
#include "world/CountryData.h"

#include "core/CompetitionConstants.h"
#include "core/CountryLists.h"
#include "core/Translation.h"
#include "data/WorldColumns.h"
#include "data/WorldRow.h"
#include "game/Game.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <charconv>
#include <unordered_map>

using namespace Constants;

namespace {

// Nationalities whose text is named after the country.
const std::unordered_map<std::string_view, std::string_view> keyOfNationality = {
    {"American", "United-States"}, {"Argentinian", "Argentina"}, {"Australian", "Australia"},
    {"Austrian", "Austria"},       {"Belgian", "Belgium"},       {"Brazilian", "Brazil"},
    {"Chilean", "Chile"},          {"Chinese", "China"},         {"Colombian", "Colombia"},
    {"Croatian", "Croatia"},       {"Czech", "Czech-Republic"},  {"Danish", "Denmark"},
    {"Dutch", "Netherlands"},      {"Egyptian", "Egypt"},        {"English", "England"},
    {"Finnish", "Finland"},        {"French", "France"},         {"German", "Germany"},
    {"Greek", "Greece"},           {"Irish", "Ireland"},         {"Italian", "Italy"},
    {"Japanese", "Japan"},         {"Jordanian ", "Jordanian"},  {"Korean", "Korea-Republic"},
    {"Mauritian ", "Mauritian"},   {"Mexican", "Mexico"},        {"Norwegian", "Norway"},
    {"Polish", "Poland"},          {"Portuguese", "Portugal"},   {"Qatari", "Qatar"},
    {"Romanian", "Romania"},       {"Russian", "Russia"},        {"Scottish", "Scotland"},
    {"Serbian", "Serbia"},         {"Spanish", "Spain"},         {"Swedish", "Sweden"},
    {"Swiss", "Switzerland"},      {"Turkish", "Turkey"},        {"Ukrainian", "Ukraine"},
    {"Uruguayan", "Uruguay"}};

const CountryData* Find(int id) {
    return Game::instance->g_CountryData.find(id);
}

// Works on its own copy of the name. Only the first ampersand is spelled out, after the spaces
// have become hyphens, so "Trinidad & Tobago" ends as "Trinidad-and-Tobago".
std::string KeyPart(std::string name) {
    std::erase(name, '\'');
    std::ranges::replace(name, '(', '[');
    std::ranges::replace(name, ')', ']');
    std::ranges::replace(name, ' ', '-');
    if (const auto place = name.find('&'); place != std::string::npos) name.replace(place, 1, "and");
    return name;
}

// The clubs that can't be played in this career but still matter on its continent.
template <class Visit>
void ForEachForeignTopDivision(int whichContinentId, Visit visit) {
    const std::vector<int>& group = Continents::chosenContinents(whichContinentId);
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        // A count above zero turns into true, so both flags simply mean "is in the list".
        const bool onContinent = std::ranges::count(group, CountryData::GetContinent(league.AssociationID));
        const bool chosen = std::ranges::count(Game::instance->ChosenCountries, league.AssociationID);
        if (league.Division == 1 && onContinent && !chosen) visit(league);
    }
}

} // namespace

CountryData::CountryData(const WorldRow& row) {
    using Column = WorldColumns::Country;
    // The row for friendlies stops here and keeps the defaults for the rest: Continent 0, FlagID 0
    // and Popular false.
    if (row.number(Column::Id) == CONST_FRIENDLY_ASSOCIATION_CODE) {
        Code = "N/A";
        Name = Nationality = "Friendly";
        return;
    }
    Code = row.text(Column::Code);
    Name = row.text(Column::Name);
    Nationality = row.text(Column::Nationality);
    Continent = row.number(Column::Continent);
    Economy = row.number(Column::Economy);
    Latitude = row.fraction(Column::Latitude);
    Longitude = row.fraction(Column::Longitude);
    HomeColour1 = row.text(Column::Colour);
    // Searches by Code, so Code has to be read before this step.
    Popular = std::ranges::count(g_countrydata_playable_list, Code) > 0;
    const std::string flag = row.text(Column::Flag);
    // from_chars writes only on success: a text that doesn't start with a number leaves FlagID at
    // 0.
    std::from_chars(flag.data(), flag.data() + flag.size(), FlagID);
}

bool CountryData::WillBuyFromAssociation(int partnerAssocId) const {
    return std::ranges::count(internationalTransferAssociationPartners, partnerAssocId) > 0;
}

std::string CountryData::GetCode(int id) {
    return Find(id) ? Find(id)->Code : "";
}
int CountryData::GetContinent(int id) {
    return Find(id) ? Find(id)->Continent : 0;
}
int CountryData::GetEconomy(int id) {
    return Find(id) ? Find(id)->Economy : 0;
}
float CountryData::GetLatitude(int id) {
    return Find(id) ? Find(id)->Latitude : 0;
}

std::string CountryData::GetName(int id) {
    const CountryData* country = Find(id);
    // Id 0 and the no-association code count as unknown even if the map has an entry for them.
    if (!country || id == 0 || id == CONST_NO_ASSOCIATION_CODE) return "Unknown";
    const std::string part = KeyPart(country->Name);
    // Without a translation the key part itself is shown, so "Costa Rica" would appear as
    // "Costa-Rica".
    return Translation::Exists("cn-" + part) ? Translation::GetText("cn-" + part) : part;
}

std::string CountryData::GetNationality(int id) {
    const CountryData* country = Find(id);
    if (!country) return "UNKNOWN " + std::to_string(id);
    const auto named = keyOfNationality.find(country->Nationality);
    // "Dutch" becomes "nat-Netherlands" through the table; a nationality that isn't in it is used
    // unchanged.
    const std::string key =
        "nat-" + (named != keyOfNationality.end() ? std::string(named->second) : country->Nationality);
    if (Translation::Exists(key)) return Translation::GetText(key);
    // The id and the raw nationality stay in the text, which shows which key has no translation.
    return "UNKNOWN " + std::to_string(id) + " " + country->Nationality;
}

void CountryData::SortByName(std::vector<int>& ids) {
    // The order depends on the current language. Ids with equal names, such as several that give
    // "Unknown", keep their order from before.
    std::ranges::stable_sort(ids,
                             [](int a, int b) { return Translation::Compare(GetName(a), GetName(b)) < 0; });
}

std::string CountryData::GetCupName(int cupOrderIndex, const std::string& nationality) {
    switch (cupOrderIndex) {
    case 1:
        return Translation::GetText("comp-leaguecup-name", {{"Country Nationality", nationality}});
    case 2:
        return Translation::GetText("comp-shield-name", {{"Country Nationality", nationality}});
    case 3:
        return "Super Cup";
    // Any other index, 0 included, gives the ordinary national cup.
    default:
        return Translation::GetText("comp-cup-name", {{"Country Nationality", nationality}});
    }
}

int CountryData::GetCountryIDFromCode(std::string_view code) {
    // Walks the whole map, as it is keyed by id and not by code. If two countries shared a code,
    // the one met first would win.
    for (const auto& [id, country] : Game::instance->g_CountryData) {
        if (country.Code == code) return id;
    }
    return -1;
}

// The lists are static, so the returned reference stays valid after the call.
const std::vector<int>& Continents::chosenContinents(int whichContinentId) {
    static const std::vector<int> europe = {CONST_CONTINENT_EUROPE};
    static const std::vector<int> americas = {CONST_CONTINENT_NORTH_AMERICA, CONST_CONTINENT_SOUTH_AMERICA};
    static const std::vector<int> asia = {CONST_CONTINENT_ASIA, CONST_CONTINENT_AUSTRALIA};
    // -1 stands for the continent of the first chosen country and has to be resolved before the
    // switch. With no country chosen, at(0) throws.
    if (whichContinentId == -1) {
        whichContinentId = CountryData::GetContinent(Game::instance->ChosenCountries.at(0));
    }
    switch (whichContinentId) {
    case CONST_CONTINENT_SOUTH_AMERICA:
    case CONST_CONTINENT_NORTH_AMERICA:
        return americas;
    case CONST_CONTINENT_ASIA:
    case CONST_CONTINENT_AUSTRALIA:
        return asia;
    // Also catches continent 0, which GetContinent gives for an unknown country.
    default:
        return europe;
    }
}

std::vector<short> Continents::UnplayableTopDivisionsClubList(int whichContinentId) {
    std::vector<short> clubs;
    // Clubs are appended league by league in the order of the league map, with no check for
    // duplicates.
    ForEachForeignTopDivision(whichContinentId, [&](const LeagueData& league) {
        clubs.insert(clubs.end(), league.ClubIDs.begin(), league.ClubIDs.end());
    });
    return clubs;
}

bool Continents::UnplayableTopDivisionsClubListContains(short clubId) {
    bool found = false;
    // The walk can't stop early, but once the club is found the remaining leagues are no longer
    // searched.
    ForEachForeignTopDivision(
        -1, [&](const LeagueData& league) { found = found || std::ranges::count(league.ClubIDs, clubId); });
    return found;
}
