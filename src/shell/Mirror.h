// An element as a template sees it. Made when a template first asks for the path, and told once a frame what
// the code has changed since.
#pragma once

#ifndef Q_MOC_RUN // moc cannot read concepts
#include "ui/Element.h"
#endif

#include <QAbstractListModel>
#include <QColor>
#include <QPointF>
#include <QStringList>
#include <QVariantMap>

namespace shell {

class Rows;

class Mirror final : public QObject, public ui::View {
    Q_OBJECT
    Q_PROPERTY(QString name READ name CONSTANT)
    Q_PROPERTY(QString look READ look NOTIFY dataChanged)
    Q_PROPERTY(QString text READ text NOTIFY textChanged)
    Q_PROPERTY(bool shown READ shown NOTIFY shownChanged)
    Q_PROPERTY(bool enabled READ enabled NOTIFY enabledChanged)
    Q_PROPERTY(bool selected READ selected NOTIFY selectedChanged)
    Q_PROPERTY(QVariant colour READ colour NOTIFY colourChanged) // undefined until code sets one
    Q_PROPERTY(QString picture READ picture NOTIFY pictureChanged)
    Q_PROPERTY(double value READ value NOTIFY valueChanged)
    Q_PROPERTY(QStringList options READ options NOTIFY optionsChanged)
    Q_PROPERTY(int chosen READ chosen NOTIFY chosenChanged)
    Q_PROPERTY(QString input READ input NOTIFY inputChanged)
    Q_PROPERTY(QVariantMap data READ data NOTIFY dataChanged)
    Q_PROPERTY(bool draggable READ draggable NOTIFY dataChanged)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)

  public:
    static Mirror* of(ui::Element& element);
    const ui::Element* source() const { return element; }

    Q_INVOKABLE shell::Mirror* at(const QString& path);

    QString name() const;
    QString look() const;
    QString text() const;
    bool shown() const;
    bool enabled() const;
    bool selected() const;
    QVariant colour() const;
    QString picture() const;
    double value() const;
    QStringList options() const;
    int chosen() const;
    QString input() const;
    QVariantMap data() const;
    bool draggable() const;
    QAbstractItemModel* rows();

    // What the person does.
    Q_INVOKABLE void click();
    Q_INVOKABLE void toggle();
    Q_INVOKABLE void choose(int option);
    Q_INVOKABLE void slide(double value);
    Q_INVOKABLE void type(const QString& text);
    Q_INVOKABLE void edit(bool begin);
    Q_INVOKABLE void press();
    Q_INVOKABLE void drag(int phase, QPointF at, QPointF inParent, const QList<QObject*>& targets);

    void changed(std::uint16_t changes) override;
    void play(const std::string& animation) override;
    void gone() override;

  Q_SIGNALS:
    void textChanged();
    void shownChanged();
    void enabledChanged();
    void selectedChanged();
    void colourChanged();
    void pictureChanged();
    void valueChanged();
    void optionsChanged();
    void chosenChanged();
    void inputChanged();
    void dataChanged();
    void played(const QString& animation);

  private:
    explicit Mirror(ui::Element& element);

    ui::Element* element; // null once it is destroyed
    Rows* ownRows = nullptr;
};

// The children of an element, for Repeater and ListView. Each delegate finds its row as `here`.
class Rows final : public QAbstractListModel {
    Q_OBJECT

  public:
    Rows(ui::Element& list, QObject* owner);
    int rowCount(const QModelIndex& parent = {}) const override;
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;
    void follow(); // takes over what has been added, moved and removed
    void gone() { list = nullptr; }

  private:
    std::vector<const ui::Element*> current() const;

    ui::Element* list;
    std::vector<const ui::Element*> shown; // compared, never looked into
};

} // namespace shell
