#include "online/LocalMerge.h"

#include "core/Dictionary.h"
#include "core/UnixTime.h"
#include "platform/Files.h"
#include "platform/Json.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <map>
#include <set>
#include <string>
#include <string_view>

namespace LocalMerge {

namespace {
using Path = Json::json_pointer;

// Numbers that add up when several devices change them
constexpr std::string_view Sums[] = {"Credits",       "Boosts",         "SaveSlots",     "PurchaseTotal",
                                     "ManagerPoints", "ManagerXP",      "TimesWon",      "CurrentTraitLevel",
                                     "GoldTrophies",  "SilverTrophies", "BronzeTrophies"};
// Of these the higher one holds: nobody levels up downwards, or gets a daily gift twice.
constexpr std::string_view Rising[] = {"ManagerLevel",
                                       "Changes",
                                       "LastDelivery",
                                       "VIP",
                                       "ReleaseRewardClaimed",
                                       "FreePackDate",
                                       "VideoPackDate",
                                       "RewardVideoFreePackDate",
                                       "NextAvailableDailyLoginReward",
                                       "offer_1",
                                       "offer_2",
                                       "offer_3"};

// Lists of records, and what tells one from another
const Dictionary<std::string, const char*> Records = {{"UsersObtainedTraits", "TraitID"},
                                                      {"Trophies", "TrophyID"}};
// In these lists only the number of equal entries counts.
constexpr std::string_view Counted[] = {"SeasonsWon", "PurchasedShopItems", "PendingCash",
                                        "Payments",   "ClaimedRewards",     "ClaimedDates"};
constexpr const char* Copies = "Copies"; // of a record: as many devices have added it

constexpr std::string_view Whole[] = {"SupportTicket", Shares}; // never taken apart

template <std::size_t count>
bool isIn(const std::string_view (&names)[count], std::string_view name) {
    return std::ranges::count(names, name) > 0;
}

std::string textOf(const Json& value) {
    return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}

// Lists become tables: {"SeasonsWon": ["2020/21"]} -> {"SeasonsWon": {"2020/21": 1}}
Json opened(const Json& value, const std::string& key = "") {
    const char* const* id = Records.find(key);
    const bool isList = value.is_array() && (id || isIn(Counted, key));
    if ((!value.is_object() && !isList) || isIn(Whole, key)) return value;
    Json table = Json::object();
    for (const auto& [name, entry] : value.items()) {
        if (!isList) {
            table[name] = opened(entry, name);
        } else if (id) {
            Json& record = table[textOf(json::valueOr(entry, *id, Json()))] = opened(entry);
            if (record.is_object()) record[Copies] = 1;
        } else {
            Json& copies = table[textOf(entry)];
            copies = copies.is_null() ? 1 : copies.get<int>() + 1;
        }
    }
    return table;
}

Json closed(const Json& table, const std::string& key = "") {
    if (!table.is_object() || isIn(Whole, key)) return table;
    const bool areRecords = Records.find(key), areCounted = isIn(Counted, key);
    Json value = areRecords || areCounted ? Json::array() : Json::object();
    for (const auto& [name, entry] : table.items()) {
        if (entry.is_null()) continue; // it is gone
        if (areCounted) {
            for (int copy = 0; copy < entry.get<int>(); ++copy) value.push_back(json::parse(name));
        } else if (!areRecords) {
            value[name] = closed(entry, name);
        } else if (json::valueOr(entry, Copies, 0) > 0) {
            value.push_back(closed(entry));
            value.back().erase(Copies);
        }
    }
    return value;
}

// --- Experience: what a level has cost stays his, so that two devices don't pay for it twice

int spentOnLevels(int level) {
    static const Json table = Json::parse(Files::ReadResource("UserManagerLevelsJson.json")).at("Levels");
    int sum = 0;
    for (const auto& [number, row] : table.items()) {
        if (std::stoi(number) <= level) sum += row.at("XPRequired").get<int>();
    }
    return sum;
}

void changeExperience(Json& account, int direction) {
    const Path place("/UserManagerProfile/ManagerXP");
    if (!account.contains(place) || !account[place].is_number()) return;
    const int spent = spentOnLevels(json::valueOr(account, "ManagerLevel", 1));
    account[place] = std::max(0, account[place].get<int>() + direction * spent);
}

Json tableOf(const Json& account) {
    Json table = opened(account);
    changeExperience(table, 1);
    return table;
}
Json accountOf(const Json& table) {
    Json account = closed(table);
    changeExperience(account, -1);
    return account;
}

// --- The smallest parts of an account, by their place in its table

using Parts = std::map<std::string, Json>;

void collect(const Json& table, const Path& place, Parts& parts) {
    const bool isWhole = !place.empty() && isIn(Whole, place.back());
    if (!table.is_object() || isWhole) {
        parts[place.to_string()] = table;
        return;
    }
    for (const auto& [name, entry] : table.items()) collect(entry, place / name, parts);
}
Parts partsOf(const Json& account) {
    Parts parts;
    collect(tableOf(account), Path(), parts);
    parts.erase((Path() / Shares).to_string());
    return parts;
}

Json valueAt(const Parts& parts, const std::string& place) { // null when there is none
    const auto part = parts.find(place);
    return part == parts.end() ? Json() : part->second;
}

Json& partAt(Json& table, const Path& place) {
    if (place.empty()) return table;
    Json& owner = partAt(table, place.parent_pointer());
    if (!owner.is_object()) owner = Json::object();
    return owner[place.back()];
}

std::set<std::string> placesOf(std::initializer_list<const Parts*> all) {
    std::set<std::string> places;
    for (const Parts* parts : all) {
        for (const auto& [place, part] : *parts) places.insert(place);
    }
    return places;
}

bool addsUp(const Path& place) {
    const std::string& name = place.back();
    const Path list = place.parent_pointer();
    return isIn(Sums, name) || name == Copies || (!list.empty() && isIn(Counted, list.back()));
}

double amountOf(const Json& part) {
    return part.is_number() ? part.get<double>() : 0;
}
Json toNumber(double amount) { // real money has pennies
    const double exact = std::round(amount * 100) / 100;
    if (exact == std::floor(exact)) return static_cast<std::int64_t>(exact);
    return exact;
}

// --- Shares: {"Devices": {ID: {"Changes": 12, "Parts": {"/Credits": -30}}},
//              "Times": {"/UserManagerProfile/ManagerName": when he changed it}}

Parts sumsOf(const Json& shares, const std::string& exceptDevice = "") {
    Parts sums;
    for (const auto& [device, share] : shares.at("Devices").items()) {
        if (device == exceptDevice) continue;
        for (const auto& [place, amount] : share.at("Parts").items())
            sums[place] = toNumber(amountOf(valueAt(sums, place)) + amountOf(amount));
    }
    return sums;
}

std::int64_t timeOf(const std::string& place, const Json& shares) {
    return json::valueOr(shares.at("Times"), place, std::int64_t{});
}

Json uniteShares(Json shares, const Json& others) {
    for (const auto& [device, share] : others.at("Devices").items()) {
        Json& known = shares["Devices"][device];
        const auto changes = [](const Json& any) { return json::valueOr(any, "Changes", -1); };
        if (changes(known) < changes(share)) known = share;
    }
    for (const auto& [place, time] : others.at("Times").items()) {
        Json& known = shares["Times"][place];
        known = std::max(known, time);
    }
    return shares;
}

// He gets one present a day, however many devices he has.
void uniteDays(Json& account) {
    std::map<DateTime, Json> days;
    for (const Json& date : json::valueOr(account, "ClaimedDates", Json::array())) {
        if (date.is_number_integer()) days[FromUnixTime(date.get<std::int64_t>()).date()] = date;
    }
    Json run = Json::array();
    for (const auto& [day, date] : days) {
        const DateTime last = days.rbegin()->first;
        if (day.year() == last.year() && day.month() == last.month()) run.push_back(date);
    }
    if (run.empty()) return;
    account["ClaimedDays"] = run.size();
    account["ClaimedDates"] = run;
}

} // namespace

Json Carry(const Json& here, const Json& before, const Json& there) {
    Json table = tableOf(there);
    const Parts now = partsOf(here), old = partsOf(before);
    for (const std::string& place : placesOf({&now, &old})) {
        const Json value = valueAt(now, place), last = valueAt(old, place);
        if (value == last) continue;
        Json& part = partAt(table, Path(place));
        part = addsUp(Path(place)) ? toNumber(amountOf(part) + amountOf(value) - amountOf(last)) : value;
    }
    return accountOf(table);
}

void Claim(Json& account, const Json& before, const std::string& device) {
    const Parts now = partsOf(account), old = partsOf(before);
    Json& shares = account[Shares];
    Json& times = shares.at("Times");
    const Parts others = sumsOf(shares, device);
    Json own = Json::object();
    for (const std::string& place : placesOf({&now, &old, &others})) {
        const Json value = valueAt(now, place), last = valueAt(old, place);
        if (addsUp(Path(place))) {
            const double amount = amountOf(value) - amountOf(valueAt(others, place));
            if (toNumber(amount) != 0) own[place] = toNumber(amount);
        } else if (value != last && !last.is_null()) {
            times[place] = std::max(ToUnixTime(DateTime::utcNow()), timeOf(place, shares) + 1);
        }
    }
    const Json known = json::valueOr(shares["Devices"], device, Json::object());
    if (json::valueOr(known, "Parts", Json::object()) == own) return;
    shares["Devices"][device] = {{"Changes", json::valueOr(known, "Changes", 0) + 1}, {"Parts", own}};
}

void DivideFirst(Json& account, const Json& fresh) {
    Json present = fresh;
    present[Shares] = {{"Devices", Json::object()}, {"Times", Json::object()}};
    Claim(present, fresh, "Present");
    account[Shares] = present[Shares];
    const auto beginning = std::to_string(json::valueOr(account, "RegistrationDate", std::int64_t{}));
    Claim(account, account, beginning);
    Json& devices = account[Shares]["Devices"];
    if (devices.contains(beginning)) devices[beginning]["Changes"] = json::valueOr(account, "Changes", 1);
}

Json Unite(Json account, const Json& other) {
    const Json shares = uniteShares(account.at(Shares), other.at(Shares));
    const Parts here = partsOf(account), there = partsOf(other), sums = sumsOf(shares);
    Json table = tableOf(account);
    for (const std::string& place : placesOf({&here, &there, &sums})) {
        const Path path(place);
        const Json own = valueAt(here, place), others = valueAt(there, place);
        const bool isLater = timeOf(place, account.at(Shares)) < timeOf(place, other.at(Shares));
        partAt(table, path) = addsUp(path) ? toNumber(std::max(0.0, amountOf(valueAt(sums, place))))
                              : isIn(Rising, path.back()) ? std::max(own, others)
                              : isLater || own.is_null()  ? others
                                                          : own;
    }
    table[Shares] = shares;
    account = accountOf(table);
    uniteDays(account);
    return account;
}

} // namespace LocalMerge
