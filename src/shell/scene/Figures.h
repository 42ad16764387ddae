// Shows a FigureCast: for QML (resources/scene/Figures.qml) everybody is a few models, each drawn once for
// all who wear it.
#pragma once

#include "matchview/figures/FigureCast.h"
#include "shell/scene/MeshGeometry.h"
#include "shell/scene/Prints.h"

#include <QPointer>
#include <QQuick3DGeometry>
#include <QQuick3DInstancing>
#include <QQuickItem>

namespace shell {

// A part of the modelled people, or everything at once for those far away
struct FigureShape {
    QString material;
    int part; // -1: the whole person
    int detail;
    QByteArray vertices, indices; // shared by all scenes that draw them
};

class FigureGeometry : public QQuick3DGeometry {
    Q_OBJECT
  public:
    explicit FigureGeometry(const FigureShape& shape);
};

// The rows of those who are drawn
class FigureRows : public QQuick3DInstancing {
    Q_OBJECT
  public:
    void show(std::vector<int> rows, int copies = 1); // copies: a shadow for each light

  protected:
    QByteArray getInstanceBuffer(int* count) override;

  private:
    // Whom a scene draws before it knows anybody
    static constexpr int Nobody = matchview::FigureCast::Rows - 1;
    std::vector<int> rows{Nobody};
    int copies = 1;
};

// One model of QML: what is drawn, for whom, with which shaders
class FigureModel : public QObject {
    Q_OBJECT
    Q_PROPERTY(QQuick3DGeometry* geometry READ geometry CONSTANT)
    Q_PROPERTY(QQuick3DInstancing* rows READ instances CONSTANT)
    Q_PROPERTY(QString material MEMBER material CONSTANT)
    Q_PROPERTY(bool shown MEMBER shown NOTIFY shownChanged)
  public:
    FigureModel(const FigureShape& shape, QObject* parent);

    void show(const std::vector<int>& rows, int copies = 1);
    const int part;
    const int detail;

  Q_SIGNALS:
    void shownChanged();

  private:
    QString material;
    FigureGeometry model;
    FigureRows instancing;
    bool shown = false;

    QQuick3DGeometry* geometry() { return &model; }
    QQuick3DInstancing* instances() { return &instancing; }
};

// Each scene has its own: what Qt Quick 3D has drawn in one that is gone, it can't draw in the next.
class Figures : public QObject {
    Q_OBJECT
    Q_PROPERTY(QList<QObject*> models READ getModels CONSTANT)
    Q_PROPERTY(QQuick3DInstancing* contacts READ getContacts CONSTANT)
    Q_PROPERTY(QQuick3DTextureData* prints READ getPrints CONSTANT)
  public:
    explicit Figures(QObject* parent = nullptr);

    void print(const ShirtPrints& shirts); // after dressing
    // Once a frame, when all are posed. `shadows`: how many lights throw one of him.
    void show(matchview::FigureCast& cast, const matchview::ShownCamera& camera, int shadows = 1);
    const std::vector<float>& texture() const { return people; }

  Q_SIGNALS:
    void moved();

  private:
    QList<FigureModel*> models;
    FigureRows contacts; // three soft patches on the grass for everybody
    std::vector<float> people;
    PixelsTexture prints;

    QList<QObject*> getModels() const { return {models.begin(), models.end()}; }
    QQuick3DInstancing* getContacts() { return &contacts; }
    QQuick3DTextureData* getPrints() { return &prints; }
};

// Everybody's rows as a texture that the shaders read. It is written in place each frame: Qt Quick 3D keeps
// something of every texture that it ever drew with.
class FigureTexture : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(shell::Figures* figures MEMBER figures WRITE show)
  public:
    FigureTexture();
    ~FigureTexture() override;
    void show(Figures* figures);
    bool isTextureProvider() const override { return true; }
    QSGTextureProvider* textureProvider() const override;

  protected:
    QSGNode* updatePaintNode(QSGNode*, UpdatePaintNodeData*) override;
    void itemChange(ItemChange change, const ItemChangeData& value) override;
    void releaseResources() override;

  private:
    class Provider;
    Figures* figures = nullptr;
    QPointer<QQuickWindow> drawnIn;       // none once the window itself is deleted, and its graphics with it
    mutable Provider* provider = nullptr; // of the thread that draws
};

} // namespace shell
