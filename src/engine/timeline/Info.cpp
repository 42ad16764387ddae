#include "engine/timeline/Info.h"

#include <algorithm>

Info::Info(std::initializer_list<InfoEntry> values)
    : entries(std::make_shared<std::vector<InfoEntry>>(values)) {}

Info Info::copy() const {
    Info own;
    if (entries) own.entries = std::make_shared<std::vector<InfoEntry>>(*entries);
    return own;
}

const std::vector<InfoEntry>& Info::all() const {
    static const std::vector<InfoEntry> none;
    return entries ? *entries : none;
}

InfoEntry* Info::findEntry(std::string_view name) const {
    if (!entries) return nullptr;
    const auto found = std::ranges::find(*entries, name, &InfoEntry::name);
    return found == entries->end() ? nullptr : &*found;
}

void Info::setEntry(InfoEntry entry) {
    if (InfoEntry* old = findEntry(entry.name)) {
        *old = std::move(entry);
        return;
    }
    if (!entries) entries = std::make_shared<std::vector<InfoEntry>>();
    entries->push_back(std::move(entry));
}

void Info::removeEntry(std::string_view name) {
    if (entries) std::erase_if(*entries, [&](const InfoEntry& entry) { return entry.name == name; });
}
