// What people of the match carry: a card, a linesman's flag, a cup.
#pragma once

#include <QQuick3DGeometry>

namespace shell {

class PropGeometry : public QQuick3DGeometry {
    Q_OBJECT
    // "card", "flag", "trophy", or "board 9 14" with the numbers off and on; held at the origin, along +y
    Q_PROPERTY(QString kind READ getKind WRITE setKind)
  public:
    void setKind(const QString& kind);

  private:
    QString kind;
    QString getKind() const { return kind; }
};

} // namespace shell
