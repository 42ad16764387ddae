#include "shell/scene/MeshGeometry.h"

#include <QCoreApplication>
#include <QTimer>

namespace shell {

namespace {
template <class T>
QByteArray bytesOf(const std::vector<T>& list) {
    return {reinterpret_cast<const char*>(list.data()), static_cast<qsizetype>(list.size() * sizeof(T))};
}
} // namespace

MeshBytes::MeshBytes(const matchview::Mesh& mesh) : low(1e9f, 1e9f, 1e9f), high(-low), isEmpty(mesh.empty()) {
    // Qt can't draw nothing: an empty mesh is a triangle without an area.
    static const matchview::Mesh nothing{{{}, {}, {}}, {0, 1, 2}};
    const matchview::Mesh& shape = mesh.empty() ? nothing : mesh;
    for (const matchview::Vertex& vertex : shape.vertices) {
        const auto [x, y, z] = vertex.position;
        low = {std::min(low.x(), x), std::min(low.y(), y), std::min(low.z(), z)};
        high = {std::max(high.x(), x), std::max(high.y(), y), std::max(high.z(), z)};
    }
    vertices = bytesOf(shape.vertices);
    indices = bytesOf(shape.indices);
}

void MeshGeometry::show(const MeshBytes& mesh) {
    using matchview::Vertex;
    clear();
    setVertexData(mesh.vertices);
    setIndexData(mesh.indices);
    setStride(sizeof(Vertex));
    setPrimitiveType(PrimitiveType::Triangles);
    setBounds(mesh.low, mesh.high);
    addAttribute(Attribute::PositionSemantic, offsetof(Vertex, position), Attribute::F32Type);
    addAttribute(Attribute::NormalSemantic, offsetof(Vertex, normal), Attribute::F32Type);
    addAttribute(Attribute::ColorSemantic, offsetof(Vertex, colour), Attribute::F32Type);
    addAttribute(Attribute::TexCoord0Semantic, offsetof(Vertex, u), Attribute::F32Type);
    addAttribute(Attribute::IndexSemantic, 0, Attribute::U32Type);
    update();
    isEmpty = mesh.isEmpty;
    Q_EMIT shown();
}

namespace {
// A picture may still be on its way to the graphics.
void letGo(std::shared_ptr<const ParkedBytes> picture) {
    if (picture && qApp) QTimer::singleShot(1000, qApp, [picture] {});
}
} // namespace

PixelsTexture::~PixelsTexture() {
    letGo(shown);
}

void PixelsTexture::show(const PictureBytes& picture) {
    letGo(shown);
    shown = picture.bytes;
    setSize(picture.size);
    setFormat(RGBA8);
    setTextureData(shown->view());
    for (const int drawn :
         {3000, 15000}) // milliseconds until the graphics have their copy; some take theirs late
        QTimer::singleShot(drawn, this, [now = shown] { now->rest(); });
}

} // namespace shell
