#include "shell/Mirror.h"

#include "platform/Log.h"
#include "shell/LineBreaks.h"

#include <QQmlEngine>

#include <algorithm>

namespace shell {

namespace {
QString fromText(const std::string& text) {
    return QString::fromUtf8(text.data(), static_cast<qsizetype>(text.size()));
}

QColor fromColour(const Colour& colour) {
    return QColor::fromRgbF(colour.red, colour.green, colour.blue, colour.alpha);
}

QStringList fromTexts(const std::vector<std::string>& texts) {
    QStringList list;
    for (const auto& text : texts) list << keepWordsWhole(fromText(text));
    return list;
}

QVariantList fromNumbers(const std::vector<double>& numbers) {
    return {numbers.begin(), numbers.end()};
}

// What a handler throws ends here: the game goes on, and the person hears of it.
template <class Deed>
void act(ui::Element* element, Deed deed) {
    try {
        if (element) deed(*element);
    } catch (const std::exception& error) {
        Debug::LogException("What the person did", error);
    }
}

struct ToVariant {
    QVariant operator()(std::monostate) const { return {}; }
    QVariant operator()(bool value) const { return value; }
    QVariant operator()(double value) const { return value; }
    QVariant operator()(const std::string& value) const { return fromText(value); }
    QVariant operator()(const Colour& value) const { return fromColour(value); }
    QVariant operator()(const std::vector<double>& value) const { return fromNumbers(value); }
    QVariant operator()(const std::vector<std::string>& value) const { return fromTexts(value); }
    QVariant operator()(const std::vector<ui::Series>& value) const {
        QVariantList list;
        for (const auto& [name, values] : value) {
            list << QVariantMap{{"name", fromText(name)}, {"values", fromNumbers(values)}};
        }
        return list;
    }
};
} // namespace

Mirror* Mirror::of(ui::Element& element) {
    if (element.view()) return static_cast<Mirror*>(element.view());
    return new Mirror(element);
}

Mirror::Mirror(ui::Element& element) : element(&element) {
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
    element.attach(this);
}

Mirror* Mirror::at(const QString& path) {
    return element ? of((*element)[path.toStdString()]) : this;
}

void Mirror::gone() {
    element = nullptr;
    if (ownRows) ownRows->gone();
    // The rows of a hidden list outlive their elements: the templates drop a mirror when none asks it any
    // more.
    QQmlEngine::setObjectOwnership(this, QQmlEngine::JavaScriptOwnership);
}

QString Mirror::name() const {
    return element ? fromText(element->name()) : QString();
}
QString Mirror::look() const {
    return element ? fromText(element->look()) : QString();
}

// What a template reads is remembered, so that what nobody shows can be found.
template <class Get>
static auto read(ui::Element* element, ui::Change side, Get get) -> decltype(get(*element)) {
    if (!element) return {};
    element->ask(side);
    return get(*element);
}

QString Mirror::text() const {
    return read(element, ui::Change::Text, [](auto& one) { return keepWordsWhole(fromText(one.text())); });
}
bool Mirror::shown() const {
    return element && element->visibleInTemplate();
}
bool Mirror::enabled() const {
    return element && element->usable();
}
bool Mirror::selected() const {
    return read(element, ui::Change::Selected, [](auto& one) { return one.selected(); });
}
QVariant Mirror::colour() const {
    return read(element, ui::Change::Colour,
                [](auto& one) { return one.coloured() ? QVariant(fromColour(one.colour())) : QVariant(); });
}
QString Mirror::picture() const {
    return read(element, ui::Change::Picture, [](auto& one) { return fromText(one.picture()); });
}
double Mirror::value() const {
    return read(element, ui::Change::Value, [](auto& one) { return one.value(); });
}
QStringList Mirror::options() const {
    return read(element, ui::Change::Options, [](auto& one) { return fromTexts(one.options()); });
}
int Mirror::chosen() const {
    return read(element, ui::Change::Chosen, [](auto& one) { return one.chosen(); });
}
QString Mirror::input() const {
    return read(element, ui::Change::Input, [](auto& one) { return fromText(one.input()); });
}
QVariantMap Mirror::data() const {
    QVariantMap map;
    if (!element) return map;
    for (const auto& [name, value] : element->properties())
        map[fromText(name)] = std::visit(ToVariant{}, value);
    return map;
}
bool Mirror::draggable() const {
    return element && element->draggable();
}

QAbstractItemModel* Mirror::rows() {
    if (!ownRows && element) ownRows = new Rows(*element, this);
    return ownRows;
}

void Mirror::click() {
    act(element, [](ui::Element& one) { one.click(); });
}
void Mirror::toggle() {
    act(element, [](ui::Element& one) { one.toggle(); });
}
void Mirror::choose(int option) {
    act(element, [&](ui::Element& one) { one.choose(option); });
}
void Mirror::slide(double value) {
    act(element, [&](ui::Element& one) { one.slide(value); });
}
void Mirror::type(const QString& text) {
    act(element, [&](ui::Element& one) { one.type(text.toStdString()); });
}
void Mirror::edit(bool begin) {
    act(element, [&](ui::Element& one) { one.edit(begin); });
}
void Mirror::press() {
    act(element, [](ui::Element& one) { one.press(); });
}

void Mirror::drag(int phase, QPointF at, QPointF inParent, const QList<QObject*>& targets) {
    if (!element) return;
    ui::Drag drag{static_cast<ui::Drag::Phase>(phase), {at.x(), at.y()}, {inParent.x(), inParent.y()}, {}};
    for (auto* target : targets) {
        auto* mirror = qobject_cast<Mirror*>(target);
        if (mirror && mirror->element) drag.targets.push_back(mirror->element);
    }
    act(element, [&](ui::Element& one) { one.drag(drag); });
}

void Mirror::changed(std::uint16_t changes) {
    using Signal = void (Mirror::*)();
    static constexpr std::pair<ui::Change, Signal> Signals[] = {
        {ui::Change::Text, &Mirror::textChanged},       {ui::Change::Shown, &Mirror::shownChanged},
        {ui::Change::Enabled, &Mirror::enabledChanged}, {ui::Change::Selected, &Mirror::selectedChanged},
        {ui::Change::Colour, &Mirror::colourChanged},   {ui::Change::Picture, &Mirror::pictureChanged},
        {ui::Change::Value, &Mirror::valueChanged},     {ui::Change::Options, &Mirror::optionsChanged},
        {ui::Change::Chosen, &Mirror::chosenChanged},   {ui::Change::Input, &Mirror::inputChanged},
        {ui::Change::Properties, &Mirror::dataChanged},
    };
    if (ownRows && (changes & static_cast<std::uint16_t>(ui::Change::Children))) ownRows->follow();
    for (const auto& [change, signal] : Signals) {
        if (changes & static_cast<std::uint16_t>(change)) Q_EMIT(this->*signal)();
    }
}

void Mirror::play(const std::string& animation) {
    Q_EMIT played(fromText(animation));
}

// --- rows ---

Rows::Rows(ui::Element& list, QObject* owner) : QAbstractListModel(owner), list(&list), shown(current()) {}

std::vector<const ui::Element*> Rows::current() const {
    std::vector<const ui::Element*> rows;
    for (int i = 0; list && i < list->count(); ++i) rows.push_back(&list->child(i));
    return rows;
}

int Rows::rowCount(const QModelIndex& parent) const {
    return parent.isValid() ? 0 : static_cast<int>(shown.size());
}

QVariant Rows::data(const QModelIndex& index, int) const {
    static ui::Element& nobody = *new ui::Element; // for a row that has gone, until the template follows
    const bool isThere = list && index.row() < list->count();
    return QVariant::fromValue<QObject*>(Mirror::of(isThere ? list->child(index.row()) : nobody));
}

QHash<int, QByteArray> Rows::roleNames() const {
    return {{Qt::UserRole, "here"}};
}

void Rows::follow() {
    const auto wanted = current();
    for (int last = static_cast<int>(shown.size()); last > 0;) { // in runs, from the end
        const int end = last;
        while (last > 0 && std::ranges::find(wanted, shown[last - 1]) == wanted.end()) --last;
        if (last < end) {
            beginRemoveRows({}, last, end - 1);
            shown.erase(shown.begin() + last, shown.begin() + end);
            endRemoveRows();
        } else {
            --last;
        }
    }
    for (int i = 0; i < static_cast<int>(wanted.size()); ++i) {
        if (i < static_cast<int>(shown.size()) && shown[i] == wanted[i]) continue;
        const auto found =
            std::find(shown.begin() + std::min<std::ptrdiff_t>(i, std::ssize(shown)), shown.end(), wanted[i]);
        if (found == shown.end()) {
            int end = i + 1; // everything after the last known row comes in one piece
            if (i == static_cast<int>(shown.size())) end = static_cast<int>(wanted.size());
            beginInsertRows({}, i, end - 1);
            shown.insert(shown.begin() + i, wanted.begin() + i, wanted.begin() + end);
            endInsertRows();
        } else {
            const int from = static_cast<int>(found - shown.begin());
            beginMoveRows({}, from, from, {}, i);
            std::rotate(shown.begin() + i, found, found + 1);
            endMoveRows();
        }
    }
    // A new row can lie where a destroyed one was: everybody looks again.
    if (!shown.empty()) Q_EMIT dataChanged(index(0), index(rowCount() - 1));
}

} // namespace shell
