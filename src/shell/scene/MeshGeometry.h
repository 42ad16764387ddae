// Meshes and pictures of the game as Qt Quick 3D draws them.
#pragma once

#include "matchview/Mesh.h"
#include "matchview/Pixels.h"
#include "shell/scene/ParkedBytes.h"

#include <QtQuick3D/QQuick3DGeometry>
#include <QtQuick3D/QQuick3DTextureData>

#include <QByteArray>
#include <QSize>
#include <QVector3D>

namespace shell {

// A mesh as the graphics take it. Any thread may make it.
struct MeshBytes {
    QByteArray vertices, indices;
    QVector3D low, high; // corners of the box round it
    bool isEmpty;

    explicit MeshBytes(const matchview::Mesh& mesh);
};

// The same of a picture, four bytes a point
struct PictureBytes {
    QSize size;
    std::shared_ptr<const ParkedBytes> bytes;

    PictureBytes(QSize size, const void* bytes)
        : size(size),
          bytes(std::make_shared<ParkedBytes>(bytes, qsizetype{4} * size.width() * size.height())) {}
    explicit PictureBytes(const matchview::Pixels& pixels)
        : PictureBytes({pixels.width, pixels.height}, pixels.bytes.data()) {}
};

class MeshGeometry : public QQuick3DGeometry {
    Q_OBJECT
    Q_PROPERTY(bool isEmpty MEMBER isEmpty NOTIFY shown)

  public:
    MeshGeometry() { show({}); }
    void show(const matchview::Mesh& mesh) { show(MeshBytes(mesh)); }
    void show(const MeshBytes& mesh);

    bool isEmpty = true;

  Q_SIGNALS:
    void shown();
};

class PixelsTexture : public QQuick3DTextureData {
    Q_OBJECT

  public:
    using QQuick3DTextureData::QQuick3DTextureData;
    ~PixelsTexture() override;
    void show(const matchview::Pixels& pixels) { show(PictureBytes(pixels)); }
    void show(QSize size, const void* bytes) { show(PictureBytes(size, bytes)); }
    void show(const PictureBytes& picture);

  private:
    std::shared_ptr<const ParkedBytes> shown;
};

} // namespace shell
