// A stadium with its pitch, as the templates of the scene show it. It is modelled anew when its look changes.
#pragma once

#include "matchview/GroundsLook.h"
#include "shell/scene/MeshGeometry.h"
#include "shell/scene/SceneLight.h"

#include <QHash>

#include <utility>
#include <vector>

namespace matchview {
struct Model;
struct StadiumModel;
} // namespace matchview

namespace shell {

// Everything that a place shows, ready for the graphics. Any thread may make it.
class GroundsModel {
  public:
    explicit GroundsModel(const matchview::GroundsLook& look, bool isFirst = true);

    const matchview::GroundsLook shown;
    matchview::Shade standing;
    std::vector<std::pair<QString, MeshBytes>> meshes; // by the names below
    std::vector<std::pair<QString, PictureBytes>> pictures;

  private:
    static constexpr int Sectors = 12; // as in Grounds.qml
    matchview::Mesh ribbons;           // boards on the upper tiers

    void add(const QString& name, const matchview::Mesh& mesh) { meshes.emplace_back(name, MeshBytes(mesh)); }
    void add(const QString& name, const matchview::Pixels& picture) {
        pictures.emplace_back(name, PictureBytes(picture));
    }
    void addRing(const QString& name, const matchview::Mesh& ring);
    void addStadium(const matchview::StadiumModel& stadium);
    void addFurniture();
    void addTown(const matchview::StadiumModel& stadium);
    void addFacilities(matchview::Model& town) const;
};

class Grounds : public QObject {
    Q_OBJECT
    Q_PROPERTY(shell::SceneLight* light READ light CONSTANT)
    Q_PROPERTY(bool stands READ stands NOTIFY changed)
    Q_PROPERTY(bool crowded READ crowded NOTIFY changed)
    Q_PROPERTY(int benches READ benches NOTIFY changed)
    Q_PROPERTY(bool turned READ turned NOTIFY advertised)

  public:
    using QObject::QObject;

    static int underWay(); // places that are being built: who takes a picture waits for them

    void show(const matchview::GroundsLook& look);
    void showSoon(const matchview::GroundsLook& look); // it's built beside, and the window lives on
    bool isBeingBuilt() const { return isBuilding; }
    void advertise(const std::shared_ptr<const std::string>& picture); // its file; null: the sponsors
    const matchview::Shade& shade() const { return standing; }
    static void forgetModels(); // when nobody looks any more: they are read again

    SceneLight* light() { return &lighting; }
    bool stands() const { return !isNew; } // there is something to see
    bool crowded() const { return shown.stadium.filled > 0; }
    int benches() const { return shown.stadium.benches; }
    bool turned() const { return isTurned; } // the boards show their second picture

    // By name: "cameraRoof", "halos", "telephones", "homeFlags", "awayFlags", "goals", "net", "boards",
    // "town", "land", "car0" to "car11"; in sectors
    // ("seats0" to "seats11") "body", "seats", "walls", "roof", "home" and "away"
    Q_INVOKABLE shell::MeshGeometry* mesh(const QString& name);
    // "pitch", "home", "away", "seat", "wall", "sheet", "noise", "blades", "boards", "boards2", "shade"
    Q_INVOKABLE shell::PixelsTexture* picture(const QString& name);

  Q_SIGNALS:
    void changed();
    void advertised();

  private:
    static void buildNext();
    static void deliver(const GroundsModel& model, bool isWhole);
    void take(const GroundsModel& model);

    matchview::GroundsLook shown, wanted;
    bool isNew = true, isBuilding = false;
    std::shared_ptr<const std::string> advert;
    bool isTurned = false;
    matchview::Shade standing;
    SceneLight lighting;
    QHash<QString, MeshGeometry*> meshes;
    QHash<QString, PixelsTexture*> pictures;
};

} // namespace shell
