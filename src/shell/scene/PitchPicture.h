// What moves on the pitch, for QML: reads PitchView::shown before each frame. resources/scene/People.qml
// draws it.
#pragma once

#include "matchview/MatchCamera.h"
#include "matchview/PitchView.h"
#include "shell/scene/Figures.h"

#include <QColor>
#include <QQuaternion>
#include <QVector3D>

namespace shell {

// Something with a place and a turn: the ball, a card, a flag
class Placed : public QObject {
    Q_OBJECT
    Q_PROPERTY(QVector3D at MEMBER at NOTIFY moved)
    Q_PROPERTY(QQuaternion rotation MEMBER rotation NOTIFY moved)
    Q_PROPERTY(QVector3D colour MEMBER colour NOTIFY changed)
    Q_PROPERTY(bool shown MEMBER shown NOTIFY changed)
  public:
    void place(bool isShown, matchview::Vec3 at = {}, const matchview::Turn& turn = {}, Colour colour = {});

  Q_SIGNALS:
    void moved();
    void changed();

  private:
    QVector3D at, colour{1, 1, 1};
    QQuaternion rotation;
    bool shown = false;
};

// A name over somebody's head, or the number on him as seen from above
class Label : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString text MEMBER text NOTIFY changed)
    Q_PROPERTY(bool isNumber MEMBER isNumber NOTIFY changed)
    Q_PROPERTY(QColor ink MEMBER ink NOTIFY changed)
    Q_PROPERTY(float x MEMBER x NOTIFY moved) // in the picture
    Q_PROPERTY(float y MEMBER y NOTIFY moved)
    Q_PROPERTY(float alpha MEMBER alpha NOTIFY moved)
  public:
    void write(const QString& text, bool isNumber, QColor ink);
    void place(float x, float y, float alpha);
    void hide() { place(x, y, 0); }

  Q_SIGNALS:
    void moved();
    void changed();

  private:
    QString text;
    bool isNumber = false;
    QColor ink = Qt::white;
    float x = 0, y = 0, alpha = 0;
};

class MarkerRings : public QQuick3DInstancing {
    Q_OBJECT
  public:
    // From above they are discs, as on a tactics board.
    void show(const std::vector<matchview::PitchView::Marker>& markers, bool areDiscs);

  protected:
    QByteArray getInstanceBuffer(int* count) override;

  private:
    QByteArray table;
    int count = 0;
};

class PitchPicture : public QObject {
    Q_OBJECT
    Q_PROPERTY(shell::Figures* figures READ getFigures CONSTANT)
    Q_PROPERTY(shell::Placed* ball READ getBall CONSTANT)
    Q_PROPERTY(shell::Placed* card READ getCard CONSTANT)
    Q_PROPERTY(shell::Placed* trophy READ getTrophy CONSTANT)
    Q_PROPERTY(shell::Placed* board READ getBoard CONSTANT)
    Q_PROPERTY(QString boardKind MEMBER boardKind NOTIFY changed) // for PropGeometry
    Q_PROPERTY(QList<QObject*> flags READ getFlags CONSTANT)
    Q_PROPERTY(QList<QObject*> labels READ getLabels CONSTANT)
    Q_PROPERTY(QQuick3DInstancing* rings READ getRings CONSTANT)
    Q_PROPERTY(bool ringsShown READ areRingsShown NOTIFY changed)
    Q_PROPERTY(bool fromAbove MEMBER fromAbove NOTIFY changed) // in two dimensions: people are discs
  public:
    explicit PitchPicture(QObject* parent = nullptr);
    static void registerTypes(); // for `import pitch`

    Q_INVOKABLE void follow(); // once a frame

  Q_SIGNALS:
    void changed();

  private:
    Figures figures;
    matchview::PitchView* last = nullptr;
    Placed ball, card, trophy, board, flags[2];
    QString boardKind;
    std::array<Label, 28> labels; // four names, and from above a number for everybody
    MarkerRings rings;
    bool ringsShown = false, fromAbove = false;

    Figures* getFigures() { return &figures; }
    Placed* getBall() { return &ball; }
    Placed* getCard() { return &card; }
    Placed* getTrophy() { return &trophy; }
    Placed* getBoard() { return &board; }
    QList<QObject*> getFlags() { return {&flags[0], &flags[1]}; }
    QList<QObject*> getLabels();
    QQuick3DInstancing* getRings() { return &rings; }
    bool areRingsShown() const { return ringsShown; }

    void showFlags(const matchview::PitchView& view);
    void showBoard(const matchview::PitchView::Board& now);
    void showMarkers(const matchview::PitchView& view, const matchview::ShownCamera& camera);
};

// Names, badges and sponsors of everybody in the cast, as they are printed on the shirts
ShirtPrints printsOf(const matchview::PitchView& view);

} // namespace shell
