#include "Table.h"

#include "platform/Files.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace worldgen {

std::vector<std::string> split(const std::string& text, char at) {
    std::vector<std::string> parts;
    for (std::size_t start = 0; !text.empty();) {
        const std::size_t end = text.find(at, start);
        parts.push_back(text.substr(start, end - start));
        if (end == std::string::npos) break;
        start = end + 1;
    }
    return parts;
}

std::vector<std::string> readLines(const std::filesystem::path& file) {
    const auto content = Files::Read(file);
    if (!content) throw std::runtime_error("Can't read " + file.string());
    std::vector<std::string> lines = split(*content, '\n');
    std::erase(lines, "");
    return lines;
}

Table::Table(const std::filesystem::path& file) : name(file.filename().string()) {
    for (const std::string& line : readLines(file)) {
        std::vector<std::string> fields = split(line, '\t');
        if (columns.empty()) {
            columns = std::move(fields);
        } else if (fields.size() > columns.size()) {
            throw std::runtime_error(name + ": too many fields in '" + line + "'");
        } else {
            fields.resize(columns.size());
            rows.emplace_back(*this, std::move(fields));
        }
    }
}

const std::string& Table::Row::text(std::string_view column) const {
    const auto found = std::ranges::find(table->columns, column);
    if (found == table->columns.end()) {
        throw std::runtime_error(table->name + " has no column " + std::string(column));
    }
    return fields[found - table->columns.begin()];
}

template <class Read>
auto Table::Row::read(std::string_view column, const std::string& word, Read&& as) const {
    try {
        return as(word);
    } catch (const std::logic_error&) {
        throw std::runtime_error(table->name + ", row " + fields.front() + ": '" + word
                                 + "' is no number for " + std::string(column));
    }
}

int Table::Row::number(std::string_view column) const {
    const std::string& digits = text(column);
    return digits.empty() ? 0 : read(column, digits, [](const std::string& word) { return std::stoi(word); });
}

double Table::Row::decimal(std::string_view column) const {
    return read(column, text(column), [](const std::string& word) { return std::stod(word); });
}

std::vector<std::string> Table::Row::words(std::string_view column) const {
    return split(text(column), ' ');
}

std::vector<int> Table::Row::numbers(std::string_view column) const {
    std::vector<int> all;
    for (const std::string& word : words(column)) {
        const auto [first, last] = read(column, word, [](const std::string& range) {
            const std::size_t dash = range.find('-', 1);
            const int begin = std::stoi(range);
            return std::pair(begin, dash == std::string::npos ? begin : std::stoi(range.substr(dash + 1)));
        });
        for (int i = first; i <= last; ++i) all.push_back(i);
    }
    return all;
}

} // namespace worldgen
