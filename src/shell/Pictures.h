// Pictures for the templates, loaded beside the main thread: "image://picture/icons/cash?ffffff=ffb547" is
// the file icons/cash.svg (or .png) of the pictures, with one colour exchanged for another. A full path of a
// file also serves.
#pragma once

#include <QQuickAsyncImageProvider>

namespace shell {

class Pictures final : public QQuickImageProvider {
  public:
    Pictures() : QQuickImageProvider(Image, ForceAsynchronousImageLoading) {}
    QImage requestImage(const QString& id, QSize* size, const QSize& wanted) override;
};

QImage readPicture(const std::string& file, const QSize& wanted = {}); // PNG or JPEG; null for anything else

// Those from the web: "image://web/https://...|clubs/12" is clubs/12 when the address has no picture.
class WebPictureProvider final : public QQuickAsyncImageProvider {
  public:
    QQuickImageResponse* requestImageResponse(const QString& id, const QSize& wanted) override;
};

} // namespace shell
