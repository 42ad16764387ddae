// What people of the match carry: a card, a linesman's flag, a cup.
#pragma once

#include <QQuick3DGeometry>

namespace shell {

class PropGeometry : public QQuick3DGeometry {
    Q_OBJECT
    Q_PROPERTY(
        QString kind READ getKind WRITE setKind) // "card", "flag" or "trophy"; held at the origin, along +y
  public:
    void setKind(const QString& kind);

  private:
    QString kind;
    QString getKind() const { return kind; }
};

} // namespace shell
