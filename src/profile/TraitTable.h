// The traits that there are, as the table and the profile list them.
#pragma once

#include "profile/UserManagerProfileController.h"

#include <nlohmann/json.hpp>

#include <string>

namespace TraitTable {
using Json = nlohmann::ordered_json;

const Json& All();                                        // the free ones first
const Json* Find(ManagerTraitArea area);                  // null for none
void Reload();                                            // after the file has changed
Json AtFirstLevel(Json trait);                            // as somebody owns it
Json BaseTraits(ManagerType type);                        // the free ones of a type
std::string DescribeEffect(const Json& trait, int level); // from 0: "+3%"
} // namespace TraitTable
