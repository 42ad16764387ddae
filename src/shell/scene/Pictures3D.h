// What the three scenes of the game show: a match, a stadium by itself, the map of the club's grounds.
// Templates use them through the module "scene".
#pragma once

#include "matchview/ShownCamera.h"
#include "matchview/Traffic.h"
#include "shell/scene/Grounds.h"

#include <QSizeF>
#include <QVariantMap>

#include <array>
#include <map>

namespace shell {

// A place and the camera that looks at it. Its template asks it to follow before each frame.
class ScenePicture : public QObject {
    Q_OBJECT
    Q_PROPERTY(shell::Grounds* grounds READ grounds CONSTANT)
    Q_PROPERTY(QSizeF size WRITE fit) // of its view
    Q_PROPERTY(QVector3D cameraPosition READ cameraPosition NOTIFY followed)
    Q_PROPERTY(QVector3D cameraAngles READ cameraAngles NOTIFY followed)
    Q_PROPERTY(double fieldOfView READ fieldOfView NOTIFY followed)
    Q_PROPERTY(bool skyInSight READ skyInSight NOTIFY followed)
    Q_PROPERTY(double time READ time NOTIFY followed)
    // For its first frames it draws what may come later, too: shaders are built when they are first needed,
    // and play would stop for a tenth of a second.
    Q_PROPERTY(bool beginning READ beginning NOTIFY followed)
    Q_PROPERTY(bool still MEMBER still NOTIFY stillChanged) // nothing moves: a picture may be refined
    Q_PROPERTY(bool fast READ fast CONSTANT)                // there is a graphics card

  public:
    using QObject::QObject;
    static bool fast();
    Grounds* grounds() { return &place; }
    void fit(QSizeF size);
    QVector3D cameraPosition() const { return position; }
    QVector3D cameraAngles() const { return angles; }
    double fieldOfView() const { return fov; }
    bool skyInSight() const; // a camera that looks down sees ground to the edge of its picture
    double time() const { return clock; }
    bool beginning() const { return frames < 3; }

    Q_INVOKABLE virtual void follow(double seconds) = 0;

  Q_SIGNALS:
    void followed();
    void stillChanged();

  protected:
    void film(const matchview::ShownCamera& camera);
    void rest(bool value);
    matchview::ViewSize view;
    double clock = 0;

  private:
    Grounds place;
    QVector3D position{0, 40, 90}, angles{-20, 0, 0};
    double fov = 30;
    bool still = false;
    int frames = 0;
};

class MatchPicture : public ScenePicture {
    Q_OBJECT
    Q_PROPERTY(QVector4D homeMood READ homeMood NOTIFY changed)
    Q_PROPERTY(QVector4D awayMood READ awayMood NOTIFY changed)
    Q_PROPERTY(bool cameraRoofShown READ cameraRoofShown NOTIFY changed)
    Q_PROPERTY(bool aiming READ aiming NOTIFY changed) // a set piece, at this place
    Q_PROPERTY(QVector3D aimedAt READ aimedAt NOTIFY changed)
    Q_PROPERTY(bool aimUpright READ aimUpright NOTIFY changed)
    Q_PROPERTY(QVector3D netPlace READ netPlace NOTIFY changed)
    Q_PROPERTY(QVector3D netPush READ netPush NOTIFY changed)
    // 0 none, 1 light rain, 2 heavy, 3 light snow, 4 heavy
    Q_PROPERTY(int weather READ weather NOTIFY changed)
    Q_PROPERTY(double weatherTime READ weatherTime NOTIFY followed)

  public:
    using ScenePicture::ScenePicture;
    ~MatchPicture() override { Grounds::forgetModels(); }
    void follow(double seconds) override;
    // What is drawn for the first time stops the picture: its shader is built, its textures are copied. So
    // whatever stands in this view appears bit by bit, before anybody sees it.
    Q_INVOKABLE void unfold(QObject* view);

    QVector4D homeMood() const { return shown.moods[0]; }
    QVector4D awayMood() const { return shown.moods[1]; }
    bool cameraRoofShown() const { return shown.roof; }
    bool aiming() const { return shown.isAiming; }
    QVector3D aimedAt() const { return shown.target; }
    bool aimUpright() const { return shown.isTargetUpright; }
    QVector3D netPlace() const { return shown.netAt; }
    QVector3D netPush() const { return shown.netBy; }
    int weather() const { return shown.falling; }
    double weatherTime() const { return fallTime; }

  Q_SIGNALS:
    void changed();

  private:
    // What mostly stays as it is. Each value that a template reads anew leaves garbage, and the picture stops
    // while that is collected.
    struct Shown {
        std::array<QVector4D, 2> moods;
        bool roof = true;
        QVector3D netAt, netBy, target;
        bool isAiming = false, isTargetUpright = false;
        int falling = 0;
        bool operator==(const Shown&) const = default;
    } shown;
    double fallTime = 0;
    std::map<QString, std::vector<QObject*>> folded; // models, by their shaders

    bool unfoldNext();
};

// What an element says, as matchview/StadiumView.h fills it
class StadiumPicture : public ScenePicture {
    Q_OBJECT
    Q_PROPERTY(QVariantMap look READ look WRITE show NOTIFY lookChanged)

  public:
    using ScenePicture::ScenePicture;
    void follow(double seconds) override;
    QVariantMap look() const { return shown; }
    void show(const QVariantMap& look);
    Q_INVOKABLE void turn(double degrees); // with a finger
    // The piece under a place of the picture (0 to 1 from the left and the top), or -1
    Q_INVOKABLE int pieceAt(double x, double y) const;

  Q_SIGNALS:
    void lookChanged();

  private:
    matchview::ShownCamera camera() const;

    QVariantMap shown;
    bool isNew = true;
    double atRest = 0; // seconds
    float yaw = 30, pitch = -34, distance = 250, height = 5;
    float yawSpeed = 0, pitchSpeed = 0, distanceSpeed = 0, heightSpeed = 0;
    float wantedYaw = 30, wantedPitch = -34, wantedDistance = 250, wantedHeight = 5;
};

class MapPicture : public ScenePicture {
    Q_OBJECT
    Q_PROPERTY(QVariantList cars READ cars NOTIFY followed)
    Q_PROPERTY(QVariantList labels READ labels NOTIFY labelsChanged)
    Q_PROPERTY(bool labelsShown READ labelsShown NOTIFY followed)

  public:
    using ScenePicture::ScenePicture;
    void follow(double seconds) override;
    QVariantList cars() const { return driving; }
    QVariantList labels() const { return names; }
    bool labelsShown() const { return areLabelsShown; }
    Q_INVOKABLE void press(double x, double y, int name); // pixels of the view; 0: on no name
    Q_INVOKABLE void move(double x, double y);
    Q_INVOKABLE void release();

  Q_SIGNALS:
    void labelsChanged();

  private:
    matchview::Traffic traffic;
    QVariantList driving, names;
    bool areLabelsShown = false;
};

void registerScenes(); // once, before a template is loaded

} // namespace shell
