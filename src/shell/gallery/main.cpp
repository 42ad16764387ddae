// Looks at the people of the live match.
//     figure-gallery SCENE PICTURE.png [SCENE PICTURE.png ...]     scenes: see Stage.h;
//         "next SECONDS" goes on with a match
//     figure-gallery find NUMBER         who does this when: PlayerAnimation.h
//     figure-gallery bench SECONDS       how many frames a second a match gets
//     figure-gallery measure SECONDS     how often feet slip and limbs snap in so much of a match
//     figure-gallery hands SEED          the same where keepers save, catch, throw, and at throw-ins
// SEED=2 before it chooses another match.
#include "shell/gallery/Stage.h"
#include "shell/scene/PitchPicture.h"

#include "matchview/Light.h"
#include "platform/Files.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QPainter>
#include <QQmlApplicationEngine>
#include <QQmlContext>
#include <QQuickWindow>
#include <QVector3D>
#include <QVector4D>
#include <QtQuick3D/qquick3d.h>

namespace {

using matchview::Vec3;

QVector3D vector(Vec3 v) {
    return {v.x, v.y, v.z};
}

class StudioLight : public QObject {
    Q_OBJECT
    Q_PROPERTY(QVector3D sunDirection MEMBER sunDirection CONSTANT)
    Q_PROPERTY(QVector3D sunLight MEMBER sunLight CONSTANT)
    Q_PROPERTY(QVector3D fillDirection MEMBER fillDirection CONSTANT)
    Q_PROPERTY(QVector3D fillLight MEMBER fillLight CONSTANT)
    Q_PROPERTY(QVector3D skyLight MEMBER skyLight CONSTANT)
    Q_PROPERTY(QVector3D groundLight MEMBER groundLight CONSTANT)
    Q_PROPERTY(QVector3D rimLight MEMBER rimLight CONSTANT)
    Q_PROPERTY(QVector4D hazeLight MEMBER hazeLight CONSTANT)
  public:
    matchview::Light light;
    QVector3D sunDirection, sunLight, fillDirection, fillLight, skyLight, groundLight, rimLight;
    QVector4D hazeLight;

    explicit StudioLight(const matchview::Light& light)
        : light(light), sunDirection(vector(light.sunDirection)), sunLight(vector(light.sun)),
          fillDirection(vector(light.fillDirection)), fillLight(vector(light.fill)),
          skyLight(vector(light.sky)), groundLight(vector(light.ground)), rimLight(vector(light.rim)),
          hazeLight(QVector4D(vector(light.haze), light.hazeDensity)) {}

    Q_INVOKABLE QUrl shader(const QString& name) const {
        const auto file = Files::FindResource("scene/shaders/" + name.toStdString());
        if (!file) qFatal("no shader %s", qPrintable(name));
        return QUrl::fromLocalFile(QString::fromStdString(file->string()));
    }
};

// Mown stripes and a few lines, as lit grass
QImage lawn(const matchview::Light& light) {
    QImage image(1240, 860, QImage::Format_RGBA8888);
    const Vec3 falls = light.on({0, 1, 0});
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) {
            const bool dark = int(x / 52.5f) % 2;
            const float speckle = 0.94f + 0.12f * float((x * 7919 ^ y * 104729) % 97) / 97;
            const Vec3 grass = (dark ? Vec3{0.060f, 0.128f, 0.028f} : Vec3{0.090f, 0.172f, 0.040f}) * speckle;
            const Vec3 seen = matchview::tone(grass * falls);
            image.setPixel(x, y, qRgb(int(seen.x * 255), int(seen.y * 255), int(seen.z * 255)));
        }
    }
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(QColor(225, 235, 220), 1.2));
    painter.drawRect(QRectF(100, 40, 1040, 780));
    painter.drawLine(620, 40, 620, 820);
    painter.drawEllipse(QPointF(620, 430), 91.5, 91.5);
    return image;
}

class Lawn : public QQuick3DTextureData {
  public:
    explicit Lawn(const QImage& image) {
        setSize(image.size());
        setFormat(RGBA8);
        setTextureData(QByteArray(reinterpret_cast<const char*>(image.constBits()), image.sizeInBytes()));
    }
};

class Studio : public QObject {
    Q_OBJECT
    Q_PROPERTY(QObject* figures READ getFigures NOTIFY changed)
    Q_PROPERTY(QVector3D from READ from NOTIFY changed)
    Q_PROPERTY(QVector3D to READ to NOTIFY changed)
    Q_PROPERTY(float fieldOfView READ fieldOfView NOTIFY changed)
    Q_PROPERTY(QVariantList balls READ balls NOTIFY changed)
  public:
    std::unique_ptr<gallery::Stage> stage;
    shell::Figures figures;

    void open(const std::string& scene) {
        if (stage && scene.starts_with("next ")) {
            stage->step(std::stof(scene.substr(5)));
            return show();
        }
        stage = std::make_unique<gallery::Stage>(scene);
        shell::ShirtPrints prints;
        for (int person = 0; person < stage->cast().size(); ++person) {
            prints.names << QString::fromStdString(stage->cast().look(person).name);
        }
        prints.badges[0] = prints.badges[1] = badge();
        prints.sponsors[0] = prints.sponsors[1] = sponsor();
        figures.print(prints);
        show();
    }
    void show() {
        const auto& shot = stage->shot;
        figures.show(stage->cast(), {shot.from, matchview::lookAngles(shot.from, shot.to), shot.fieldOfView});
        Q_EMIT changed();
    }

  Q_SIGNALS:
    void changed();

  private:
    QObject* getFigures() { return &figures; }
    QVector3D from() { return vector(stage->shot.from); }
    QVector3D to() { return vector(stage->shot.to); }
    float fieldOfView() { return stage->shot.fieldOfView; }
    QVariantList balls() {
        QVariantList list;
        for (const Vec3 ball : stage->balls) list << vector(ball);
        return list;
    }
    static QImage badge() {
        QImage image(248, 248, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setBrush(QColor("#f4f0e0"));
        painter.drawEllipse(30, 10, 188, 228);
        painter.setBrush(QColor("#c8901c"));
        painter.drawEllipse(64, 50, 120, 148);
        return image;
    }
    static QImage sponsor() {
        QImage image(504, 120, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        QFont font("Roboto");
        font.setPixelSize(96);
        font.setBold(true);
        painter.setFont(font);
        painter.setPen(Qt::white);
        painter.drawText(image.rect(), Qt::AlignCenter, "halden air");
        return image;
    }
};

} // namespace

int main(int count, char** arguments) {
    if (count > 2 && std::string_view(arguments[1]) == "measure") {
        gallery::WatchedMatch match(gallery::WatchedMatch::chosen());
        match.playTo(60);
        gallery::MovementCheck check;
        match.measure(std::strtof(arguments[2], nullptr), check);
        check.print();
        return 0;
    }
    if (count > 2 && std::string_view(arguments[1]) == "hands") {
        gallery::WatchedMatch::measureHands(std::atoi(arguments[2]));
        return 0;
    }
    if (count > 2 && std::string_view(arguments[1]) == "find") {
        gallery::WatchedMatch(gallery::WatchedMatch::chosen())
            .list(static_cast<PlayerAnimation>(std::atoi(arguments[2])));
        return 0;
    }
    QGuiApplication application(count, arguments);
    QSurfaceFormat::setDefaultFormat(QQuick3D::idealSurfaceFormat(4));
    const QStringList words = application.arguments().mid(1);
    const bool measures = words.value(0) == "bench", night = qEnvironmentVariableIsSet("NIGHT");
    StudioLight light(night ? matchview::nightlight() : matchview::sunlight(15.5f, 4, 50, 0.7f, true));
    Lawn lawnData(lawn(light.light));
    Studio studio;
    studio.open(measures ? "match" : words.value(0).toStdString());

    shell::PitchPicture::registerTypes();
    QQmlApplicationEngine engine;
    engine.addImportPath(
        QString::fromStdString(Files::FindResource("scene/qmldir")->parent_path().parent_path().string()));
    engine.rootContext()->setContextProperty("studio", &studio);
    engine.rootContext()->setContextProperty("sceneLight", &light);
    engine.rootContext()->setContextProperty("lawnData", &lawnData);
    engine.rootContext()->setContextProperty("smooth", !measures || words.size() > 2);
    engine.load(QUrl::fromLocalFile(
        QString::fromStdString(Files::FindResource("scene/FigureGallery.qml")->string())));
    if (engine.rootObjects().isEmpty()) return 1;
    auto* window = qobject_cast<QQuickWindow*>(engine.rootObjects().front());

    int frames = 0, scene = 0;
    QElapsedTimer clock;
    QObject::connect(
        window, &QQuickWindow::frameSwapped, &application,
        [&] {
            ++frames;
            if (measures) {
                if (frames == 10) clock.start();
                if (frames > 10 && clock.elapsed() > words.value(1).toInt() * 1000) {
                    std::printf("%.1f frames a second\n", (frames - 10) * 1000.0 / clock.elapsed());
                    return application.quit();
                }
                studio.stage->step(1 / 40.0f);
                studio.show();
            } else if (frames >= 6) {
                window->grabWindow().save(words.value(scene * 2 + 1));
                if (++scene * 2 >= words.size()) return application.quit();
                studio.open(words.value(scene * 2).toStdString());
                frames = 0;
            } else {
                studio.show(); // the first frames only build the shaders
            }
            window->update();
        },
        Qt::QueuedConnection);
    return application.exec();
}

#include "main.moc"
