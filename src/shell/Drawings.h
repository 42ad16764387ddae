// What templates draw with a painter, where no rectangle serves.
#pragma once

#include <QQuickPaintedItem>

namespace shell {

// Costs nothing while it is hidden.
class Drawing : public QQuickPaintedItem {
  public:
    explicit Drawing(QQuickItem* parent);

  protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;
    void itemChange(ItemChange change, const ItemChangeData& value) override;
};

// A ring or pie slice: the part of a circle from one angle to another, clockwise from the top, in whole
// turns.
class Ring : public Drawing {
    Q_OBJECT
    Q_PROPERTY(QColor color MEMBER color NOTIFY colorChanged)
    Q_PROPERTY(qreal from MEMBER from NOTIFY fromChanged)
    Q_PROPERTY(qreal to MEMBER to NOTIFY toChanged)
    Q_PROPERTY(
        qreal thickness MEMBER thickness NOTIFY thicknessChanged) // reference pixels; 0 fills to the centre

  public:
    explicit Ring(QQuickItem* parent = nullptr);
    void paint(QPainter* painter) override;

  Q_SIGNALS:
    void colorChanged();
    void fromChanged();
    void toChanged();
    void thicknessChanged();

  private:
    QColor color = Qt::white;
    qreal from = 0;
    qreal to = 1;
    qreal thickness = 0;
};

// A closed or open line through points, with an area: what the line and radar charts are drawn with.
class Polyline : public Drawing {
    Q_OBJECT
    Q_PROPERTY(QVariantList points MEMBER points NOTIFY pointsChanged) // of Qt.point, in this item's pixels
    Q_PROPERTY(QColor color MEMBER color NOTIFY colorChanged)
    Q_PROPERTY(QColor fill MEMBER fill NOTIFY fillChanged)
    Q_PROPERTY(qreal thickness MEMBER thickness NOTIFY thicknessChanged)
    Q_PROPERTY(bool closed MEMBER closed NOTIFY closedChanged) // else the area reaches down to the lower edge
    Q_PROPERTY(qreal dots MEMBER dots NOTIFY dotsChanged)      // diameter of a dot on each point

  public:
    explicit Polyline(QQuickItem* parent = nullptr);
    void paint(QPainter* painter) override;

  Q_SIGNALS:
    void pointsChanged();
    void colorChanged();
    void fillChanged();
    void thicknessChanged();
    void closedChanged();
    void dotsChanged();

  private:
    QVariantList points;
    QColor color = Qt::white;
    QColor fill = Qt::transparent;
    qreal thickness = 4;
    bool closed = false;
    qreal dots = 0;
};

} // namespace shell
