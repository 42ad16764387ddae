#include "profile/TraitTable.h"

#include "core/Phrases.h"
#include "core/Translation.h"
#include "platform/Files.h"

#include <algorithm>

namespace TraitTable {

namespace {
Json Read() {
    Json traits = Json::parse(Files::ReadResource("ManagerTraitsJson.json")).at("ManagerTraits");
    std::ranges::stable_partition(traits.get_ref<Json::array_t&>(),
                                  [](const Json& trait) { return trait.at("BaseTrait").get<bool>(); });
    return traits;
}
Json& Table() {
    static Json table = Read();
    return table;
}
} // namespace

const Json& All() {
    return Table();
}

const Json* Find(ManagerTraitArea area) {
    const auto trait = std::ranges::find_if(
        Table(), [area](const Json& entry) { return entry.at("Area").get<ManagerTraitArea>() == area; });
    return trait == Table().end() ? nullptr : &*trait;
}

void Reload() {
    Table() = Read();
}

Json AtFirstLevel(Json trait) {
    trait["Obtained"] = true;
    trait["CurrentTraitLevel"] = 0;
    return trait;
}

Json BaseTraits(ManagerType type) {
    Json traits = Json::array();
    for (const Json& trait : All()) {
        if (trait.at("BaseTrait").get<bool>() && trait.at("Type").get<ManagerType>() == type)
            traits.push_back(AtFirstLevel(trait));
    }
    return traits;
}

std::string DescribeEffect(const Json& trait, int level) {
    constexpr int kindsOfPercentage = 2; // the first ones
    const bool isPercentage = trait.at("Affect").get<int>() < kindsOfPercentage;
    const float amount = trait.at("Levels").at(static_cast<std::size_t>(level)).at("AffectAmount");
    return Translation::WithSign("+", isPercentage ? Translation::Percent(amount * 100)
                                                   : Translation::LanguageCulture().ShortNumber(amount));
}

} // namespace TraitTable
