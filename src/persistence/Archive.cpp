#include "persistence/Archive.h"

namespace archive {

namespace {

// Calls the function with a number of this kind.
template <class Use>
void WithNumber(Kind kind, Use use) {
    switch (kind) {
    case Kind::Int8:
        return use(std::int8_t{});
    case Kind::Int16:
        return use(std::int16_t{});
    case Kind::Int32:
        return use(std::int32_t{});
    case Kind::Int64:
        return use(std::int64_t{});
    case Kind::UInt8:
        return use(std::uint8_t{});
    case Kind::UInt16:
        return use(std::uint16_t{});
    case Kind::UInt32:
        return use(std::uint32_t{});
    case Kind::UInt64:
        return use(std::uint64_t{});
    case Kind::Float:
        return use(float{});
    default:
        return use(double{});
    }
}

std::size_t WidthOf(Kind kind) {
    constexpr std::size_t widths[] = {1, 2, 4, 8, 1, 2, 4, 8, 4, 8};
    return widths[static_cast<int>(kind)];
}

} // namespace

Layout& Layout::Add(std::string_view part) {
    parts.emplace_back().name = part;
    return parts.back();
}

void Layout::CompareWith(const Layout& ours) {
    isOurs = std::ranges::equal(parts, ours.parts, {}, &Layout::name, &Layout::name);
    for (Layout& part : parts) {
        const auto same = std::ranges::find(ours.parts, part.name, &Layout::name);
        if (same != ours.parts.end()) part.CompareWith(*same);
    }
}

// Seven bits a byte, the lowest first; the highest bit says that more follow.
void Writer::PutCount(std::size_t count) {
    for (; count >= 0x80; count >>= 7) bytes += static_cast<char>(count | 0x80);
    bytes += static_cast<char>(count);
}

std::string_view Reader::Take(std::size_t count) {
    if (count > rest.size()) throw Damaged("the data ends too early");
    const std::string_view taken = rest.substr(0, count);
    rest.remove_prefix(count);
    return taken;
}

std::size_t Reader::GetCount() {
    std::size_t count = 0;
    for (int shift = 0; shift < 64; shift += 7) {
        const auto part = static_cast<std::uint8_t>(Take(1).front());
        count |= static_cast<std::size_t>(part & 0x7f) << shift;
        if (part < 0x80) return count;
    }
    throw Damaged("a length has no end");
}

void Writer::Put(const Layout& layout) {
    Put(layout.name);
    Put(layout.kind);
    PutCount(layout.parts.size());
    for (const Layout& part : layout.parts) Put(part);
}

Layout Reader::GetLayout(int depth) {
    constexpr int DeepestTree = 50;
    if (depth > DeepestTree) throw Damaged("the records have no end");
    Layout layout;
    layout.name = Take(GetCount());
    layout.kind = static_cast<Kind>(Take(1).front());
    for (std::size_t count = GetCount(); count > 0; --count) layout.parts.push_back(GetLayout(depth + 1));
    const bool isKnown = layout.kind == Kind::List     ? layout.parts.size() == 1
                         : layout.kind == Kind::Record ? !layout.parts.empty()
                                                       : layout.kind < Kind::List;
    if (!isKnown) throw Damaged("a field is of no known kind");
    return layout;
}

void Reader::GetText(std::string& text, const Layout& layout) {
    if (layout.kind == Kind::Text) {
        text = Take(GetCount());
    } else {
        Skip(layout);
    }
}

void Reader::GetNumber(void* value, Kind kind, const Layout& layout) {
    if (layout.kind > Kind::Double) return Skip(layout);
    const std::string_view stored = Take(WidthOf(layout.kind));
    if (layout.kind == kind) {
        std::memcpy(value, stored.data(), stored.size());
        return;
    }
    WithNumber(layout.kind, [&]<class Stored>(Stored number) {
        std::memcpy(&number, stored.data(), sizeof number);
        WithNumber(kind, [&]<class Wanted>(Wanted) {
            const auto converted = static_cast<Wanted>(number);
            std::memcpy(value, &converted, sizeof converted);
        });
    });
}

Reader::FieldFinder::FieldFinder(Reader& reader, const Layout& record)
    : reader(reader), record(record), next(record.parts.data()) {
    if (record.isOurs) return;
    for (const Layout& part : record.parts) {
        places.push_back(reader.rest);
        reader.Skip(part);
    }
    end = reader.rest;
}

const Layout* Reader::FieldFinder::Search(std::string_view name) {
    const auto found = std::ranges::find(record.parts, name, &Layout::name);
    if (found == record.parts.end()) return nullptr;
    reader.rest = places[found - record.parts.begin()];
    return &*found;
}

void Reader::Skip(const Layout& layout) {
    switch (layout.kind) {
    case Kind::Text:
        Take(GetCount());
        break;
    case Kind::List:
        for (std::size_t count = GetCount(); count > 0; --count) Skip(layout.parts.front());
        break;
    case Kind::Record:
        for (const Layout& part : layout.parts) Skip(part);
        break;
    default:
        Take(WidthOf(layout.kind));
    }
}

} // namespace archive
