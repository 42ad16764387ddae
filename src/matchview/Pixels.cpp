#include "matchview/Pixels.h"

#include <fstream>
#include <stdexcept>

namespace matchview {

void Pixels::save(const std::filesystem::path& file) const {
    std::ofstream out(file, std::ios::binary);
    const std::int32_t size[2] = {width, height};
    out.write(reinterpret_cast<const char*>(size), sizeof size);
    out.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    if (!out.flush()) throw std::runtime_error("cannot write " + file.string());
}

Pixels Pixels::load(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    std::int32_t size[2] = {0, 0};
    in.read(reinterpret_cast<char*>(size), sizeof size);
    if (!in || size[0] < 1 || size[1] < 1 || size[0] > 8192 || size[1] > 8192)
        throw std::runtime_error("no picture in " + file.string());
    Pixels pixels(size[0], size[1]);
    in.read(reinterpret_cast<char*>(pixels.bytes.data()), static_cast<std::streamsize>(pixels.bytes.size()));
    if (!in) throw std::runtime_error("no picture in " + file.string());
    return pixels;
}

} // namespace matchview
