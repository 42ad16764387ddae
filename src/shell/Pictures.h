// Pictures for the templates, loaded beside the main thread: "image://picture/icons/cash?ffffff=ffb547" is
// the file icons/cash.svg (or .png) of the pictures, with one colour exchanged for another. A full path of a
// file also serves.
#pragma once

#include <QQuickImageProvider>

namespace shell {

class Pictures final : public QQuickImageProvider {
  public:
    Pictures() : QQuickImageProvider(Image, ForceAsynchronousImageLoading) {}
    QImage requestImage(const QString& id, QSize* size, const QSize& wanted) override;
};

} // namespace shell
