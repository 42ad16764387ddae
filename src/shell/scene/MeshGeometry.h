// Meshes and pictures of the game as Qt Quick 3D draws them.
#pragma once

#include "matchview/Mesh.h"
#include "matchview/Pixels.h"
#include "shell/scene/ParkedBytes.h"

#include <QtQuick3D/QQuick3DGeometry>
#include <QtQuick3D/QQuick3DTextureData>

#include <QSize>

namespace shell {

class MeshGeometry : public QQuick3DGeometry {
    Q_OBJECT
    Q_PROPERTY(bool isEmpty MEMBER isEmpty NOTIFY shown)

  public:
    MeshGeometry() { show({}); }
    void show(const matchview::Mesh& mesh);

    bool isEmpty = true;

  Q_SIGNALS:
    void shown();
};

class PixelsTexture : public QQuick3DTextureData {
    Q_OBJECT

  public:
    using QQuick3DTextureData::QQuick3DTextureData;
    ~PixelsTexture() override;
    void show(const matchview::Pixels& pixels) { show({pixels.width, pixels.height}, pixels.bytes.data()); }
    void show(QSize size, const void* bytes); // four a point

  private:
    std::shared_ptr<const ParkedBytes> shown;
};

} // namespace shell
