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
    Q_PROPERTY(
        int closeTo MEMBER closeTo WRITE approach NOTIFY followed) // his place in the row; -1: to nobody
    Q_PROPERTY(double closeness READ closeness NOTIFY followed)    // of the camera: 0 sees all, 1 is with him

  public:
    OfficePicture();
    void show(const QVariantList& managers);
    void approach(int row);
    double closeness() const { return way * way * (3 - 2 * way); }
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
    int closeTo = -1, nearest = 0; // who was or is approached last
    float way = 0;                 // of the camera to him, 0 to 1
    float acts = 0, quiet = 0;     // seconds that are left of what he does; since the last one did something
    bool handsFree = false;        // for that
    double passed = 0;             // since the last step

    Figures* getFigures() { return &figures; }
    MeshGeometry* getRoom() { return &room; }
    void passTime();
    void act(int row, const char* motion);
    void travel(float seconds);
    float placeOf(int row) const; // metres to the right of the middle
};

} // namespace shell
