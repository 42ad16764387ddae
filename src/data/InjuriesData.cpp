/*
 * Describes injuries by a type id, each with a text key and the range of days it can last. A
 * caller who knows the length gets the fitting ids from GetInjuryIDsFromLength, and one who has a
 * number from the match engine turns it into an id with OfMatch. Both lead to the table of
 * injuries(), which is built once and then only read.
 */
#include "data/InjuriesData.h"

// The table is made at the first call and lives until the program ends, so the reference can be
// kept. Its ids have gaps, such as 151 to 199 and 513 to 522, so don't count through them. A text
// key doesn't identify a type: inj-foot-injury stands under 104 with 1 to 5 days, under 107 and
// 200 with 6 to 14, and under 305 with 5 to 15.
const Dictionary<int, InjuriesData::InjuryType>& InjuriesData::injuries() {
    static const Dictionary<int, InjuryType> table = {
        {100, {"inj-bruised-heel", 1, 5}},
        {101, {"inj-bruised-foot", 1, 5}},
        {102, {"inj-bruised-shin", 1, 5}},
        {103, {"inj-bruised-thigh", 1, 5}},
        {104, {"inj-foot-injury", 1, 5}},
        {105, {"inj-swollen-ankle", 1, 5}},
        {106, {"inj-bruised-ribs", 1, 5}},
        {107, {"inj-foot-injury", 6, 14}},
        {108, {"inj-shin-injury", 6, 14}},
        {109, {"inj-dead-leg", 1, 5}},
        {110, {"inj-twisted-ankle", 6, 14}},
        {111, {"inj-sprained-ankle", 6, 14}},
        {112, {"inj-pulled-calf-muscle", 15, 28}},
        {113, {"inj-strained-hamstring", 15, 28}},
        {114, {"inj-thigh-strain", 15, 28}},
        {115, {"inj-groin-strain", 15, 28}},
        {116, {"inj-shoulder-injury", 15, 21}},
        {117, {"inj-torn-hamstring", 29, 56}},
        {118, {"inj-torn-calf-muscle", 29, 56}},
        {119, {"inj-torn-groin", 29, 56}},
        {120, {"inj-torn-ankle-ligament", 29, 56}},
        {121, {"inj-back-injury", 29, 56}},
        {122, {"inj-fractured-collarbone", 29, 56}},
        {123, {"inj-broken-toe", 29, 56}},
        {124, {"inj-broken-metatarsal", 29, 56}},
        {125, {"inj-knee-injury", 29, 48}},
        {126, {"inj-knee-fracture", 29, 48}},
        {127, {"inj-broken-arm", 29, 56}},
        {128, {"inj-achilles-tendonitis", 29, 56}},
        {129, {"inj-damaged-knee-cartilage", 29, 56}},
        {130, {"inj-torn-achilles-tendon", 57, 84}},
        {131, {"inj-torn-hamstring", 57, 84}},
        {132, {"inj-torn-calf-muscle", 57, 84}},
        {133, {"inj-torn-tendon", 57, 84}},
        {134, {"inj-torn-knee-ligament", 57, 84}},
        {135, {"inj-torn-cruciate-ligament", 57, 84}},
        {136, {"inj-broken-foot", 57, 84}},
        {137, {"inj-broken-shin-bone", 57, 84}},
        {138, {"inj-broken-metatarsal", 57, 84}},
        {139, {"inj-broken-ankle", 57, 84}},
        {140, {"inj-broken-leg", 57, 84}},
        {141, {"inj-damaged-cartilage-in-knee", 57, 84}},
        {142, {"inj-slipped-disc", 57, 84}},
        {143, {"inj-damaged-cruciate-ligament", 57, 84}},
        {144, {"inj-hernia", 57, 84}},
        {145, {"inj-concussion", 2, 3}},
        {146, {"inj-head-injury", 3, 3}},
        {147, {"inj-head-injury", 9, 10}},
        {148, {"inj-fractured-cheekbone", 25, 32}},
        {149, {"inj-tight-hamstring", 2, 3}},
        {150, {"inj-ankle-injury", 4, 6}},
        {200, {"inj-foot-injury", 6, 14}},
        {201, {"inj-shin-injury", 6, 14}},
        {202, {"inj-ankle-injury", 4, 6}},
        {203, {"inj-twisted-ankle", 6, 14}},
        {204, {"inj-sprained-ankle", 6, 14}},
        {205, {"inj-head-injury", 6, 15}},
        {206, {"inj-tight-hamstring", 2, 3}},
        {300, {"inj-pulled-calf-muscle", 15, 28}},
        {301, {"inj-strained-hamstring", 15, 28}},
        {302, {"inj-thigh-strain", 15, 28}},
        {303, {"inj-groin-strain", 15, 28}},
        {304, {"inj-shoulder-injury", 15, 21}},
        {305, {"inj-foot-injury", 5, 15}},
        {306, {"inj-shin-injury", 5, 15}},
        {307, {"inj-ankle-injury", 5, 15}},
        {308, {"inj-leg-muscle-injury", 5, 15}},
        {400, {"inj-fractured-cheekbone", 25, 32}},
        {401, {"inj-torn-hamstring", 29, 56}},
        {402, {"inj-torn-calf-muscle", 29, 56}},
        {403, {"inj-torn-groin", 29, 56}},
        {404, {"inj-torn-ankle-ligament", 29, 56}},
        {405, {"inj-back-injury", 29, 56}},
        {406, {"inj-fractured-collarbone", 29, 56}},
        {407, {"inj-broken-toe", 29, 56}},
        {408, {"inj-broken-metatarsal", 29, 56}},
        {409, {"inj-knee-injury", 29, 48}},
        {410, {"inj-knee-fracture", 29, 48}},
        {411, {"inj-broken-arm", 29, 56}},
        {412, {"inj-achilles-tendonitis", 29, 56}},
        {413, {"inj-damaged-knee-cartilage", 29, 56}},
        {500, {"inj-torn-achilles-tendon", 57, 84}},
        {501, {"inj-torn-hamstring", 57, 84}},
        {502, {"inj-torn-calf-muscle", 57, 84}},
        {503, {"inj-torn-tendon", 57, 84}},
        {504, {"inj-torn-knee-ligament", 57, 84}},
        {505, {"inj-torn-cruciate-ligament", 57, 84}},
        {506, {"inj-broken-foot", 57, 84}},
        {507, {"inj-broken-shin-bone", 57, 84}},
        {508, {"inj-broken-metatarsal", 57, 84}},
        {509, {"inj-broken-ankle", 57, 84}},
        {510, {"inj-broken-leg", 57, 84}},
        {511, {"inj-damaged-cartilage-in-knee", 57, 84}},
        {512, {"inj-slipped-disc", 57, 84}},
        {523, {"inj-damaged-cruciate-ligament", 57, 84}},
    };
    return table;
}

std::vector<int> InjuriesData::GetInjuryIDsFromLength(int days) {
    std::vector<int> ids;
    for (const auto& [id, type] : injuries()) {
        // Both ends count, and the ranges overlap. For 3 days this finds 100 to 106, 109, 145,
        // 146, 149 and 206; type 146 fits no other length. For 10 days both 107 and 200 are found,
        // so one name can be there twice.
        if (type.minDays <= days && days <= type.maxDays) ids.push_back(id);
    }
    // The ranges cover each day from 1 to 84, so the substitute serves only lengths outside them,
    // such as 0 or 85. Callers can thus pick from the list without checking that it is empty; a
    // new gap in the table would silently give a bruised heel.
    return ids.empty() ? std::vector{100} : ids;
}

// Apply this exactly once, and only to a number from the match engine. The numbers on the left are
// also ids of the table: 105 becomes 108, but a second call would make that 106, and a shin injury
// would end as bruised ribs.
int InjuriesData::OfMatch(int type) {
    // Each number on the right must exist in injuries(). 108 and 109 both become 106, so the way
    // back is not unique.
    static const Dictionary<int, int> renumbered = {
        {105, 108}, // shin
        {106, 150}, // ankle
        {107, 105}, // swollen ankle
        {108, 106}, // bruised ribs
        {109, 106}, // an arm, which has no type of its own here
        {110, 109}, // dead leg
        {111, 146}, // head
        {112, 149}, // tight hamstring
    };
    // Numbers that aren't listed, such as 104 or 113, pass unchanged and without a check that the
    // table has them.
    return renumbered.get(type, type);
}
