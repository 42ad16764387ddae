// Shows a FigureCast: for QML (resources/scene/Figures.qml) everybody is a few models, each drawn once for
// all who wear it.
#pragma once

#include "matchview/figures/FigureCast.h"
#include "shell/scene/MeshGeometry.h"
#include "shell/scene/Prints.h"

#include <QQuick3DGeometry>
#include <QQuick3DInstancing>
#include <QQuick3DTextureData>

namespace shell {

// Part and detail of the modelled people, or everything at once for those far away
class FigureGeometry : public QQuick3DGeometry {
    Q_OBJECT
  public:
    FigureGeometry(const std::vector<int>& parts, int detail);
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

class FigureTexture : public QQuick3DTextureData {
    Q_OBJECT
  public:
    FigureTexture();
    void show(const std::vector<float>& texels);
};

// One model of QML: what is drawn, for whom, with which shaders
class FigureModel : public QObject {
    Q_OBJECT
    Q_PROPERTY(QQuick3DGeometry* geometry READ geometry CONSTANT)
    Q_PROPERTY(QQuick3DInstancing* rows READ instances CONSTANT)
    Q_PROPERTY(QString material MEMBER material CONSTANT)
    Q_PROPERTY(bool shown MEMBER shown NOTIFY shownChanged)
  public:
    FigureModel(QString material, std::vector<int> parts, int detail, QObject* parent);

    void show(const std::vector<int>& rows, int copies = 1);
    const int part; // -1: the whole person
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

class Figures : public QObject {
    Q_OBJECT
    Q_PROPERTY(QList<QObject*> models READ getModels CONSTANT)
    Q_PROPERTY(QQuick3DInstancing* contacts READ getContacts CONSTANT)
    Q_PROPERTY(QQuick3DTextureData* people READ getPeople CONSTANT)
    Q_PROPERTY(QQuick3DTextureData* prints READ getPrints CONSTANT)
  public:
    explicit Figures(QObject* parent = nullptr); // once: it holds the modelled bodies

    void print(const ShirtPrints& shirts); // after dressing
    // Once a frame, when all are posed. `shadows`: how many lights throw one of him.
    void show(matchview::FigureCast& cast, const matchview::FigureCamera& camera, int shadows = 1);

  private:
    QList<FigureModel*> models;
    FigureRows contacts; // three soft patches on the grass for everybody
    FigureTexture people;
    PixelsTexture prints;

    QList<QObject*> getModels() const { return {models.begin(), models.end()}; }
    QQuick3DInstancing* getContacts() { return &contacts; }
    QQuick3DTextureData* getPeople() { return &people; }
    QQuick3DTextureData* getPrints() { return &prints; }
};

} // namespace shell
