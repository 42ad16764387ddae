/*
 * Collects SVG elements as text and wraps them in a document when asked. Each call appends to one
 * string, so later shapes cover earlier ones. Nothing reaches the disk before write.
 */
#include "Drawing.h"

#include <fmt/format.h>
#include <fstream>
#include <stdexcept>

namespace pictures {
namespace {

// Full opacity is SVG's default, so the attribute is left out then.
std::string opacityText(std::string_view kind, double opacity) {
    return opacity < 1 ? fmt::format(" {}-opacity=\"{:.2g}\"", kind, opacity) : "";
}

} // namespace

void Drawing::fill(const Path& path, Paint paint, double opacity) {
    if (path.empty()) return;
    shapes += fmt::format("<path fill=\"{}\"{} d=\"{}\"/>\n", paint.text(), opacityText("fill", opacity),
                          path.text());
}

// The paint goes into the attribute as it stands, without escaping, and an empty path is written
// too.
void Drawing::fill(const Path& path, const std::string& paint) {
    shapes += fmt::format("<path fill=\"{}\" d=\"{}\"/>\n", paint, path.text());
}

// Round caps matter beyond looks: the full stop in Letters.cpp is a line of no length, which shows
// as a dot only with them.
void Drawing::stroke(const Path& path, Paint paint, double thickness, double opacity) {
    if (path.empty()) return;
    shapes +=
        fmt::format("<path fill=\"none\" stroke=\"{}\" stroke-width=\"{:.3g}\" stroke-linecap=\"round\" "
                    "stroke-linejoin=\"round\"{} d=\"{}\"/>\n",
                    paint.text(), thickness, opacityText("stroke", opacity), path.text());
}

std::string Drawing::text() const {
    return fmt::format("<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {} {}\">\n{}</svg>\n", width,
                       height, shapes);
}

void Drawing::write(const std::filesystem::path& file) const {
    std::filesystem::create_directories(file.parent_path());
    std::ofstream stream(file, std::ios::binary);
    // Flushed before the check, since an error found when the stream closes itself would go
    // unnoticed.
    stream << text() << std::flush;
    if (!stream) throw std::runtime_error("can't write " + file.string());
}

} // namespace pictures
