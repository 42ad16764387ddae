/*
 * Copies flag pictures into one folder under the names flagXXX.svg. A first pass goes through the
 * package's two-letter files and names them by ISO's three letters; a second adds the codes in the
 * table. A country whose two codes differ thus gets two files, such as flagDEU.svg and flagGER.svg
 * for de.
 */
#include "Flags.h"

#include <map>
#include <string>
#include <unicode/uloc.h>

namespace fs = std::filesystem;

namespace pictures {
namespace {

// Football's letters where they differ from ISO 3166, and the parts of a country that play for themselves.
const std::map<std::string, std::string> FOOTBALL_CODES = {
    {"ALG", "dz"},
    {"ANG", "ao"},
    {"ANT", "ag"},
    {"ARU", "aw"},
    {"ASA", "as"},
    {"BAH", "bs"},
    {"BAN", "bd"},
    {"BAR", "bb"},
    {"BER", "bm"},
    {"BHU", "bt"},
    {"BOE", "bq"},
    {"BOT", "bw"},
    {"BRU", "bn"},
    {"BUL", "bg"},
    {"BUR", "bf"},
    {"CAM", "kh"},
    {"CAY", "ky"},
    {"CGO", "cg"},
    {"CHA", "td"},
    {"CHI", "cl"},
    {"CRC", "cr"},
    {"CRO", "hr"},
    {"CTA", "cf"},
    {"DEN", "dk"},
    {"EQG", "gq"},
    {"ESA", "sv"},
    {"FIJ", "fj"},
    {"GAM", "gm"},
    {"GER", "de"},
    {"GRE", "gr"},
    {"GRN", "gd"},
    {"GUA", "gt"},
    {"GUI", "gn"},
    {"HAI", "ht"},
    {"HON", "hn"},
    {"INA", "id"},
    {"IRI", "ir"},
    {"KSA", "sa"},
    {"KUW", "kw"},
    {"LBA", "ly"},
    {"LES", "ls"},
    {"LIB", "lb"},
    {"MAD", "mg"},
    {"MAS", "my"},
    {"MAW", "mw"},
    {"MGL", "mn"},
    {"MON", "mc"},
    {"MRI", "mu"},
    {"MTN", "mr"},
    {"MYA", "mm"},
    {"NCA", "ni"},
    {"NED", "nl"},
    {"NEP", "np"},
    {"NIG", "ne"},
    {"NMI", "mp"},
    {"OMA", "om"},
    {"PAR", "py"},
    {"PHI", "ph"},
    {"PLE", "ps"},
    {"POR", "pt"},
    {"PUR", "pr"},
    {"ROM", "ro"},
    {"RSA", "za"},
    {"SAM", "ws"},
    {"SCG", "rs"},
    {"SEY", "sc"},
    {"SIN", "sg"},
    {"SKN", "kn"},
    {"SLO", "si"},
    {"SMN", "mf"},
    {"SOL", "sb"},
    {"SRI", "lk"},
    {"SUD", "sd"},
    {"SUI", "ch"},
    {"TAH", "pf"},
    {"TAN", "tz"},
    {"TGA", "to"},
    {"TOG", "tg"},
    {"TPE", "tw"},
    {"TRI", "tt"},
    {"UAE", "ae"},
    {"URU", "uy"},
    {"VAN", "vu"},
    {"VIE", "vn"},
    {"VIN", "vc"},
    {"ZAM", "zm"},
    {"ZIM", "zw"},
    {"ENG", "_england"},
    {"NIR", "_northern_ireland"},
    {"SCO", "_scotland"},
    {"WAL", "_wales"},
    {"KOS", "_kosovo"},
    {"ZAN", "_zanzibar"},
    {"KX", "_world"},
};

} // namespace

void copyFlags(const fs::path& package, const fs::path& ours, const fs::path& folder) {
    fs::create_directories(folder);
    // Our own picture wins if there is one. If neither folder has the flag, copy_file throws and
    // the copying stops there, so a new entry in the table needs its picture in one of them.
    const auto copy = [&](const std::string& code, const std::string& flag) {
        const fs::path own = ours / (flag + ".svg");
        fs::copy_file(fs::exists(own) ? own : package / (flag + ".svg"), folder / ("flag" + code + ".svg"),
                      fs::copy_options::overwrite_existing);
    };
    // Only the package is listed: a picture found in `ours` alone is copied only if the table
    // names it.
    for (const fs::directory_entry& flag : fs::directory_iterator(package)) {
        const std::string country = flag.path().stem().string();
        // ICU wants a locale, so the country is put behind und, the code for an undetermined
        // language. It answers with an empty text for a country it doesn't know, which the length
        // test below drops, along with files whose names aren't two letters long.
        const std::string iso = uloc_getISO3Country(("und_" + country).c_str());
        if (country.size() == 2 && iso.size() == 3) copy(iso, country);
    }
    // Comes second and overwrites, so the table would win if one of its codes were also another
    // country's ISO code.
    for (const auto& [code, flag] : FOOTBALL_CODES) copy(code, flag);
}

} // namespace pictures
