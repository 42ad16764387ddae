// The manager in his office, or all three kinds of them, for resources/scene/ManagersOffice.qml.
#pragma once

#include "shell/scene/Figures.h"
#include "shell/scene/Pictures3D.h"

namespace shell {

class OfficePicture : public ScenePicture {
    Q_OBJECT
    // Who stands there, from the left: 0 in a suit, 1 the tactician, 2 the coach
    Q_PROPERTY(QVariantList managers MEMBER managers WRITE show NOTIFY managersChanged)
    Q_PROPERTY(shell::Figures* figures READ getFigures CONSTANT)
    Q_PROPERTY(shell::MeshGeometry* room READ getRoom CONSTANT)
    Q_PROPERTY(QVector3D ball MEMBER ball NOTIFY followed) // in the coach's hands

  public:
    OfficePicture();
    void show(const QVariantList& managers);
    void follow(double seconds) override;
    Q_INVOKABLE void celebrate();

  Q_SIGNALS:
    void managersChanged();

  private:
    QVariantList managers;
    Figures figures;
    MeshGeometry room;
    matchview::FigureCast people;
    QVector3D ball;
    float cheers = 0;  // seconds that are left
    double passed = 0; // since the last step

    Figures* getFigures() { return &figures; }
    MeshGeometry* getRoom() { return &room; }
    void passTime();
};

} // namespace shell
