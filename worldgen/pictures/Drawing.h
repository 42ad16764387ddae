// A picture in the making: shapes one over the other, written as one SVG file.
#pragma once

#include "Paint.h"
#include "Path.h"

#include <filesystem>
#include <string>

namespace pictures {

class Drawing {
  public:
    explicit Drawing(int width = 100, int height = 100) : width(width), height(height) {}

    void fill(const Path& path, Paint paint, double opacity = 1);
    void fill(const Path& path, const std::string& paint); // a placeholder that a template exchanges
    void stroke(const Path& path, Paint paint, double thickness, double opacity = 1);
    void add(const Drawing& other) { shapes += other.shapes; }

    std::string text() const;
    void write(const std::filesystem::path& file) const;

  private:
    int width;
    int height;
    std::string shapes;
};

} // namespace pictures
