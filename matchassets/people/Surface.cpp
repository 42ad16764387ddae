#include "Surface.h"

#include <atomic>
#include <thread>

namespace matchview {

namespace {

// The field on a grid. Blocks far from the surface are measured once: only the sign counts there.
class Grid {
  public:
    const Vec3 low;
    const float cell;
    const int nx, ny, nz;
    std::vector<float> values;

    explicit Grid(const Shape& shape)
        : low(shape.low), cell(shape.cell), nx(cells(shape.high.x - low.x)), ny(cells(shape.high.y - low.y)),
          nz(cells(shape.high.z - low.z)), values(size_t(nx) * ny * nz) {
        inParallel((nz + Block - 1) / Block, [&](size_t layer) {
            for (int y = 0; y < ny; y += Block) {
                for (int x = 0; x < nx; x += Block) fill(shape.field, x, y, int(layer) * Block);
            }
        });
    }
    size_t index(int x, int y, int z) const { return (size_t(z) * ny + y) * nx + x; }
    Vec3 at(float x, float y, float z) const { return low + Vec3{x, y, z} * cell; }

  private:
    static constexpr int Block = 5;
    int cells(float size) const { return int(size / cell) + 2; }

    void fill(const Field& field, int x0, int y0, int z0) {
        constexpr float half = (Block - 1) * 0.5f,
                        Steepest = 2.2f; // noisy hair changes faster than its distance
        const float middle = field(at(x0 + half, y0 + half, z0 + half));
        const bool far = std::fabs(middle) > Steepest * 1.74f * half * cell + 0.004f;
        for (int z = z0; z < std::min(z0 + Block, nz); ++z) {
            for (int y = y0; y < std::min(y0 + Block, ny); ++y) {
                for (int x = x0; x < std::min(x0 + Block, nx); ++x) {
                    values[index(x, y, z)] = far ? middle : field(at(x, y, z));
                }
            }
        }
    }
};

// One vertex in each cell that the surface passes, in the middle of its crossings
class SurfaceNet {
  public:
    SurfaceNet(const Grid& grid, Surface& surface)
        : grid(grid), surface(surface), vertex(grid.values.size(), -1) {
        for (int z = 0; z < grid.nz - 1; ++z)
            for (int y = 0; y < grid.ny - 1; ++y)
                for (int x = 0; x < grid.nx - 1; ++x) addVertex(x, y, z);
        for (int z = 1; z < grid.nz - 1; ++z)
            for (int y = 1; y < grid.ny - 1; ++y)
                for (int x = 1; x < grid.nx - 1; ++x) addFaces(x, y, z);
    }

  private:
    const Grid& grid;
    Surface& surface;
    std::vector<int> vertex;

    float value(int x, int y, int z, int corner) const {
        return grid.values[grid.index(x + (corner & 1), y + (corner >> 1 & 1), z + (corner >> 2))];
    }

    void addVertex(int x, int y, int z) {
        Vec3 sum;
        int crossings = 0;
        for (int from = 0; from < 8; ++from) {
            for (int axis = 1; axis < 8; axis *= 2) {
                if (from & axis) continue;
                const float a = value(x, y, z, from), b = value(x, y, z, from | axis);
                if ((a < 0) == (b < 0)) continue;
                const Vec3 corner{float(from & 1), float(from >> 1 & 1), float(from >> 2)};
                const Vec3 step{float(axis & 1), float(axis >> 1 & 1), float(axis >> 2)};
                sum += corner + step * (a / (a - b));
                ++crossings;
            }
        }
        if (!crossings) return;
        const Vec3 middle = sum * (1.0f / crossings);
        vertex[grid.index(x, y, z)] = int(surface.points.size());
        surface.points.push_back(grid.at(x + middle.x, y + middle.y, z + middle.z));
    }

    void addFaces(int x, int y, int z) {
        const bool inside = grid.values[grid.index(x, y, z)] < 0;
        for (int axis = 0; axis < 3; ++axis) {
            const int d[3] = {axis == 0, axis == 1, axis == 2};
            if (inside == (grid.values[grid.index(x + d[0], y + d[1], z + d[2])] < 0)) continue;
            const int u[3] = {d[1], d[2], d[0]}, w[3] = {d[2], d[0], d[1]};
            const int quad[4] = {vertex[grid.index(x, y, z)],
                                 vertex[grid.index(x - u[0], y - u[1], z - u[2])],
                                 vertex[grid.index(x - u[0] - w[0], y - u[1] - w[1], z - u[2] - w[2])],
                                 vertex[grid.index(x - w[0], y - w[1], z - w[2])]};
            if (std::ranges::any_of(quad, [](int v) { return v < 0; })) continue;
            for (const int corner : inside ? std::array{0, 2, 1, 0, 3, 2} : std::array{0, 1, 2, 0, 2, 3}) {
                surface.triangles.push_back(unsigned(quad[corner]));
            }
        }
    }
};

// Moves a point onto a surface; returns the normal there
Vec3 settle(const Field& field, Vec3& p, float furthest) {
    const Vec3 slope = slopeOf(field, p), normal = direction(slope);
    p = p - normal * std::clamp(field(p) / std::max(length(slope), 0.5f), -furthest, furthest);
    return normal;
}

// A vertex near a hem goes onto both surfaces that meet there: this keeps the edge clean
bool settleOnHem(const Garment& garment, float cell, Vec3& p, Vec3& normal) {
    if (p.y > 1.40f || std::fabs(garment.body(p)) > cell * 0.62f
        || std::fabs(garment.openings(p)) > cell * 0.62f)
        return false;
    const Vec3 before = p;
    for (int step = 0; step < 5; ++step) {
        settle(garment.body, p, 0.006f);
        settle(garment.openings, p, 0.006f);
    }
    const Vec3 there = settle(garment.body, p, 0.006f);
    if (length(p - before) > cell * 0.9f) {
        p = before;
        return false;
    }
    normal = there;
    return true;
}

} // namespace

void inParallel(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::clamp(std::thread::hardware_concurrency(), 1u, 8u); ++i) {
        threads.emplace_back([&] {
            for (size_t item; (item = next++) < count;) work(item);
        });
    }
}

Vec3 slopeOf(const Field& field, Vec3 p) {
    constexpr float e = 0.0012f;
    const auto along = [&](Vec3 step) { return (field(p + step) - field(p - step)) / (2 * e); };
    return {along({e, 0, 0}), along({0, e, 0}), along({0, 0, e})};
}

Surface surfaceOf(const Shape& shape) {
    Surface surface;
    SurfaceNet(Grid(shape), surface);
    const size_t count = surface.points.size();
    surface.normals.resize(count);
    std::vector<char> hem(count);
    inParallel((count + 255) / 256, [&](size_t chunk) {
        for (size_t i = chunk * 256; i < std::min(count, chunk * 256 + 256); ++i) {
            Vec3& p = surface.points[i];
            settle(shape.field, p, shape.cell * 0.4f);
            settle(shape.field, p, shape.cell * 0.4f);
            surface.normals[i] = direction(slopeOf(shape.field, p));
            hem[i] = shape.garment && settleOnHem(*shape.garment, shape.cell, p, surface.normals[i]);
        }
    });
    surface.hem.assign(hem.begin(), hem.end());
    return surface;
}

} // namespace matchview
