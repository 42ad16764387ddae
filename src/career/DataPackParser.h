// Name packs: documents that give the world's players, clubs, leagues, cups, stadiums and managers their
// names and pictures. A pack only renames. Whatever it doesn't name goes by a made-up name, such as "English
// League 1".
#pragma once

#include <nlohmann/json_fwd.hpp>

#include <string>
#include <string_view>

namespace DataPackParser {
// The year whose squads the last pack names, its "Version". One that doesn't say so goes with every year.
extern int namePackVersion;

nlohmann::ordered_json ReadNamePack(std::string_view document); // throws when anything in it is wrong

// The licensed pack comes on top of another one and takes its pictures from their own address.
void ProcessNamePackData(const nlohmann::ordered_json& pack, bool isLicensed = false);

void ApplyHardCodedDefaultPackData(); // leagues, stadiums and cups, once the clubs have their names
void ApplyNoDataPack();               // everything goes by its number

// Names made of the words of that language are said in today's. Whatever goes by another name keeps it.
void TranslateNames(const std::string& language);
} // namespace DataPackParser
