// The light of a scene as its materials read it.
#pragma once

#include "matchview/Light.h"

#include <QObject>
#include <QUrl>
#include <QVector3D>
#include <QVector4D>

namespace shell {

inline QVector3D fromVector(matchview::Vec3 vector) {
    return {vector.x, vector.y, vector.z};
}

class SceneLight : public QObject {
    Q_OBJECT
    Q_PROPERTY(QVector3D sunDirection READ sunDirection NOTIFY changed)
    Q_PROPERTY(QVector3D sunLight READ sunLight NOTIFY changed)
    Q_PROPERTY(QVector3D fillDirection READ fillDirection NOTIFY changed)
    Q_PROPERTY(QVector3D fillLight READ fillLight NOTIFY changed)
    Q_PROPERTY(QVector3D skyLight READ skyLight NOTIFY changed)
    Q_PROPERTY(QVector3D groundLight READ groundLight NOTIFY changed)
    Q_PROPERTY(QVector3D rimLight READ rimLight NOTIFY changed)
    Q_PROPERTY(QVector4D hazeLight READ hazeLight NOTIFY changed)
    Q_PROPERTY(QVector3D zenith READ zenith NOTIFY changed)
    Q_PROPERTY(QVector3D horizon READ horizon NOTIFY changed)
    Q_PROPERTY(bool floodlights READ floodlights NOTIFY changed)
    Q_PROPERTY(bool shadows READ shadows NOTIFY changed)
    Q_PROPERTY(bool night READ night NOTIFY changed)

  public:
    using QObject::QObject;

    void set(const matchview::Light& value) {
        if (value == light) return;
        light = value;
        Q_EMIT changed();
    }
    const matchview::Light& get() const { return light; }

    QVector3D sunDirection() const { return fromVector(light.sunDirection); }
    QVector3D sunLight() const { return fromVector(light.sun); }
    QVector3D fillDirection() const { return fromVector(light.fillDirection); }
    QVector3D fillLight() const { return fromVector(light.fill); }
    QVector3D skyLight() const { return fromVector(light.sky); }
    QVector3D groundLight() const { return fromVector(light.ground); }
    QVector3D rimLight() const { return fromVector(light.rim); }
    QVector4D hazeLight() const { return {fromVector(light.haze), light.hazeDensity}; }
    QVector3D zenith() const { return fromVector(light.zenith); }
    QVector3D horizon() const { return fromVector(light.horizon); }
    bool floodlights() const { return light.floodlights; }
    bool shadows() const { return light.shadows; }
    bool night() const { return light.night; }

    Q_INVOKABLE static QUrl shader(const QString& name); // one of resources/scene/shaders, joined

  Q_SIGNALS:
    void changed();

  private:
    matchview::Light light;
};

} // namespace shell
