#include "shell/Pictures.h"

#include "platform/Files.h"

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
} // namespace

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
        QImageReader reader(file);
        if (!wanted.isEmpty()) reader.setScaledSize(reader.size().scaled(wanted, Qt::KeepAspectRatio));
        image = reader.read();
    }
    if (image.isNull()) {
        qWarning("There is no picture %s", qPrintable(names.join(" or ")));
        image = QImage(1, 1, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
    }
    if (size) *size = image.size();
    return image;
}

} // namespace shell
