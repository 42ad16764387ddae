#include "shell/Drawings.h"

#include <QPainter>
#include <QPainterPath>
#include <QSGNode>

namespace shell {

template <class Item, class... Signals>
static void redrawOn(Item* item, Signals... changes) {
    (QObject::connect(item, changes, item, [item] { item->update(); }), ...);
}

Drawing::Drawing(QQuickItem* parent) : QQuickPaintedItem(parent) {
    setAntialiasing(true);
}

QSGNode* Drawing::updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) {
    if (isVisible()) return QQuickPaintedItem::updatePaintNode(node, data);
    delete node;
    return nullptr;
}

void Drawing::itemChange(ItemChange change, const ItemChangeData& value) {
    QQuickPaintedItem::itemChange(change, value);
    if (change == ItemVisibleHasChanged && value.boolValue) update();
}

Ring::Ring(QQuickItem* parent) : Drawing(parent) {
    redrawOn(this, &Ring::colorChanged, &Ring::fromChanged, &Ring::toChanged, &Ring::thicknessChanged);
}

void Ring::paint(QPainter* painter) {
    const qreal size = std::min(width(), height());
    const qreal inset = thickness > 0 ? thickness / 2 : 0;
    const QRectF circle((width() - size) / 2 + inset, (height() - size) / 2 + inset, size - 2 * inset,
                        size - 2 * inset);
    const int start = qRound((0.25 - from) * 360 * 16);
    const int span = qRound((from - to) * 360 * 16);
    if (thickness > 0) {
        painter->setPen(QPen(color, thickness, Qt::SolidLine, Qt::FlatCap));
        painter->drawArc(circle, start, span);
    } else {
        painter->setPen(Qt::NoPen);
        painter->setBrush(color);
        painter->drawPie(circle, start, span);
    }
}

Polyline::Polyline(QQuickItem* parent) : Drawing(parent) {
    redrawOn(this, &Polyline::pointsChanged, &Polyline::colorChanged, &Polyline::fillChanged,
             &Polyline::thicknessChanged, &Polyline::closedChanged, &Polyline::dotsChanged);
}

void Polyline::paint(QPainter* painter) {
    if (points.isEmpty()) return;
    QPolygonF line;
    for (const QVariant& point : points) line << point.toPointF();
    if (fill.alpha() > 0) {
        QPolygonF area = line;
        if (!closed) area << QPointF(line.last().x(), height()) << QPointF(line.first().x(), height());
        QLinearGradient fade(0, 0, 0, height());
        fade.setColorAt(0, fill);
        fade.setColorAt(1, closed ? fill : QColor(fill.red(), fill.green(), fill.blue(), 0));
        painter->setPen(Qt::NoPen);
        painter->setBrush(fade);
        painter->drawPolygon(area);
    }
    painter->setBrush(Qt::NoBrush);
    if (thickness > 0) {
        painter->setPen(QPen(color, thickness, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        if (closed)
            painter->drawPolygon(line);
        else
            painter->drawPolyline(line);
    }
    if (dots > 0) {
        painter->setPen(Qt::NoPen);
        painter->setBrush(color);
        for (const QPointF& point : line) painter->drawEllipse(point, dots / 2, dots / 2);
    }
}

} // namespace shell
