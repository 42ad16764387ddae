#include "shell/Pictures.h"

#include "platform/Files.h"
#include "platform/WebPictures.h"

#include <QBuffer>
#include <QCoreApplication>
#include <QFile>
#include <QImageReader>
#include <QPainter>
#include <QSvgRenderer>
#include <QUrl>

namespace shell {

namespace {
QString pictureFile(const QString& name) {
    if (name.startsWith('/')) return QFile::exists(name) ? name : QString();
    for (const char* ending : {"", ".svg", ".png", ".jpg"}) {
        const auto file = Files::FindResource("pictures/" + name.toStdString() + ending);
        if (file) return QString::fromStdString(file->string());
    }
    return {};
}

QImage read(QIODevice* file, const QSize& wanted) {
    constexpr int Largest = 4096;
    QImageReader reader(file);
    const QSize size = reader.size();
    if (size.width() > Largest || size.height() > Largest) return {};
    if (!wanted.isEmpty()) reader.setScaledSize(size.scaled(wanted, Qt::KeepAspectRatio));
    return reader.read();
}

QImage drawSvg(const QString& file, const QStringList& colours, const QSize& wanted) {
    QFile source(file);
    if (!source.open(QIODevice::ReadOnly)) return {};
    QByteArray text = source.readAll();
    for (const QString& exchange : colours) {
        const auto pair = exchange.toLatin1().split('=');
        if (pair.size() == 2) text.replace('#' + pair[0], '#' + pair[1]);
    }
    QSvgRenderer drawing(text);
    if (!drawing.isValid()) return {};
    const QSize size =
        drawing.defaultSize().scaled(wanted.isEmpty() ? QSize(256, 256) : wanted, Qt::KeepAspectRatio);
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    drawing.render(&painter);
    return image;
}

// Made and read beside the main thread; what comes from the web belongs to that one.
class Response final : public QQuickImageResponse {
  public:
    Response(const QString& names, const QSize& wanted) {
        const auto show = [=, this](const std::string& picture) {
            QMetaObject::invokeMethod(
                this, [=, this] { draw(picture, names.section('|', 1), wanted); }, Qt::QueuedConnection);
        };
        QMetaObject::invokeMethod(
            qApp, [=] { WebPictures::Get(names.section('|', 0, 0).toStdString(), show); },
            Qt::QueuedConnection);
    }
    QQuickTextureFactory* textureFactory() const override {
        return QQuickTextureFactory::textureFactoryForImage(image);
    }

  private:
    QImage image;

    void draw(const std::string& picture, const QString& otherwise, const QSize& wanted) {
        image = readPicture(picture, wanted);
        if (image.isNull()) image = Pictures().requestImage(otherwise, nullptr, wanted);
        Q_EMIT finished();
    }
};
} // namespace

QImage readPicture(const std::string& file, const QSize& wanted) {
    QByteArray bytes = QByteArray::fromStdString(file);
    QBuffer buffer(&bytes);
    return read(&buffer, wanted);
}

QImage Pictures::requestImage(const QString& id, QSize* size, const QSize& wanted) {
    const QStringList names = QUrl::fromPercentEncoding(id.toUtf8()).split('|');
    QString file;
    QStringList colours;
    for (const QString& name : names) {
        if (file.isEmpty()) file = pictureFile(name.section('?', 0, 0));
        colours += name.section('?', 1).replace('?', '&').split('&', Qt::SkipEmptyParts);
    }
    QImage image;
    if (file.endsWith(".svg")) {
        image = drawSvg(file, colours, wanted);
    } else if (!file.isEmpty()) {
        QFile source(file);
        image = read(&source, wanted);
    }
    if (image.isNull()) {
        qWarning("There is no picture %s", qPrintable(names.join(" or ")));
        image = QImage(1, 1, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
    }
    if (size) *size = image.size();
    return image;
}

QQuickImageResponse* WebPictureProvider::requestImageResponse(const QString& id, const QSize& wanted) {
    return new Response(QUrl::fromPercentEncoding(id.toUtf8()), wanted);
}

} // namespace shell
