#include "shell/Tour.h"

#include "competitions/matchday/UserMatch.h"
#include "core/Languages.h"
#include "core/MatchConstants.h"
#include "core/Translation.h"
#include "driver/Career.h"
#include "game/Game.h"
#include "game/ModalController.h"
#include "game/StartUp.h"
#include "game/UI.h"
#include "matchview/PitchView.h"
#include "persistence/SaveGame.h"
#include "platform/Files.h"
#include "platform/Preferences.h"
#include "platform/ProcessorTime.h"
#include "platform/Routine.h"
#include "screens/matchday/live/MatchOnStage.h"
#include "screens/shop/SponsorAdverts.h"
#include "screens/start/GamesPlayers.h"
#include "screens/start/TutorialController.h"
#include "screens/tools/Workshop.h"
#include "shell/Device.h"
#include "shell/Mirror.h"
#include "shell/scene/Grounds.h"
#include "tools/DebugController.h"
#include "ui/Stage.h"
#include "ui/parts/Gallery.h"
#include "ui/parts/SaveSlots.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <QCoreApplication>
#include <QDir>
#include <QImage>
#include <QMetaEnum>
#include <QMouseEvent>
#include <QQmlIncubationController>
#include <QQuickItem>
#include <QThread>
#include <QVector3D>
#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <functional>
#include <map>
#include <set>
#include <stdexcept>

#include <unistd.h>

namespace shell {

namespace {
struct StepFailed : std::runtime_error {
    explicit StepFailed(const QString& reason) : std::runtime_error(reason.toStdString()) {}
};

constexpr double LongestWait = 60; // seconds that `until` gives the game while nobody is at work

// The first word of a line and the rest.
std::pair<QString, QString> splitWord(const QString& line) {
    return {line.section(' ', 0, 0, QString::SectionSkipEmpty),
            line.section(' ', 1, -1, QString::SectionSkipEmpty)};
}

std::optional<QPointF> coordinates(const QString& text) {
    const auto [x, y] = splitWord(text);
    bool isNumber = false, isNumberToo = false;
    const QPointF point(x.toDouble(&isNumber), y.toDouble(&isNumberToo));
    return isNumber && isNumberToo ? std::optional(point) : std::nullopt;
}

ScreenOptions options(const QString& text) {
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    return isNumber ? ScreenOptions(number) : ScreenOptions();
}

} // namespace

Tour::Tour(Window& window, TourClock& clock, QString folder)
    : window(window), clock(clock), phone(*window.surface()), hasMouse(qgetenv("TOUR_POINTER") == "mouse"),
      folder(std::move(folder)) {
    window.hold();
    QFocusEvent focus(QEvent::FocusIn); // a display without a window manager never gives it
    QCoreApplication::sendEvent(window.surface(), &focus);
}

namespace {

// Shaders and bindings that don't work: Qt only prints them, and something is missing in the picture.
std::atomic<int> faults = 0;
QtMessageHandler print = nullptr;

void countFaults(QtMsgType type, const QMessageLogContext& context, const QString& text) {
    for (const char* fault : {"Failed to compile", "TypeError:", "ReferenceError:"})
        faults += text.contains(fault);
    print(type, context, text);
}

} // namespace

int Tour::play(const QString& path, int afterLine, int failuresSoFar) {
    std::ifstream source(path.toStdString());
    if (!source) {
        std::fprintf(stderr, "%s cannot be read\n", qPrintable(path));
        return 1;
    }
    QDir().mkpath(folder);
    print = qInstallMessageHandler(countFaults);
    file = path;
    failures = failuresSoFar;
    pass(0.1);
    // Line by line: a pipe lets a person look at each picture before he goes on.
    for (std::string read; std::getline(source, read);) {
        const QString words = QString::fromStdString(read).trimmed();
        if (++number <= afterLine || words.isEmpty() || words.startsWith('#')) continue;
        try {
            step(words);
        } catch (const StepFailed& failed) {
            ++failures;
            std::fprintf(stderr, "%s:%d: %s\n    %s\n", qPrintable(file), number, qPrintable(words),
                         failed.what());
            savePicture(QStringLiteral("failed-line-%1").arg(number));
        }
    }
    if (failures > 0) std::fprintf(stderr, "%d steps failed; the pictures show what was there\n", failures);
    if (faults > 0) std::fprintf(stderr, "%d shaders or bindings don't work\n", faults.load());
    return failures + faults;
}

void Tour::step(const QString& line) {
    const auto [verb, rest] = splitWord(line);
    const auto [first, second] = splitWord(rest);
    const std::map<QString, std::function<void()>> steps = {
        {"wait", [&] { pass(rest.toDouble()); }},
        {"until", [&] { until(rest); }},
        {"moment",
         [&] {
             if (!MatchOnStage::RunTo(first.toInt(), second.toFloat())) throw StepFailed("The match is over");
         }},
        {"check", [&] { check(rest); }},
        {"compare", [&] { compare(rest); }},
        {"sight", [&] { lookFor(first, second.toFloat()); }},
        {"click", [&] { click(rest); }},
        {"drag", [&] { drag(rest.section(" to ", 0, 0), rest.section(" to ", 1)); }},
        {"swipe", [&] { swipe(first, second); }},
        {"wheel",
         [&] {
             wheel({first.toInt(), second.toInt()});
         }},
        {"press", [&] { press(rest); }},
        {"move",
         [&] {
             move({first.toDouble(), second.toDouble()});
         }},
        {"jerk",
         [&] {
             move({first.toDouble(), second.toDouble()}, 1);
         }},
        {"lift", [&] { lift(rest.isEmpty() ? 0.4 : rest.toDouble()); }},
        {"second", [&] { tapToo(rest); }},
        {"palm", [&] { tapToo(rest, 40); }},
        {"cancel", [&] { phone.takeTouchesAway(now()), isDown = false, pass(0.4); }},
        {"keyboard", [&] { openKeyboard(first.toInt(), second == "shrinks"); }},
        {"weak", [&] { isWeak = true, frame = 1 / first.toDouble(); }},
        {"notch", [&] { window.screen().setNotch(rest.toDouble()), pass(0.5); }},
        {"away", [&] { TourPhone::putAway(), pass(0.5); }},
        {"back", [&] { TourPhone::comeBack(), pass(0.5); }},
        {"killed", [&] { restart(); }},
        {"choose", [&] { choose(first, second); }},
        {"type", [&] { type(first, second); }},
        {"key", [&] { key(first, second == "held"); }},
        {"continue", [&] { first == "until" ? pressOn(second) : pressOn({}); }},
        {"window", [&] { resize(first.toInt(), second.toInt()); }},
        {"picture", [&] { savePicture(rest), checkPicture(); }},
        {"texts", [&] { checkLanguages(rest); }},
        {"language", [&] { Translation::UseLanguage(rest.toStdString()), pass(0.1); }},
        {"play", [&] { element(first).play(second.toStdString()); }},
        {"live", [&] { MatchOnStage::Offer(); }},
        {"command", [&] { command(rest); }},
        {"drawn", [&] { UserMatch::stage = nullptr; }},
        {"tutorials", [&] { TutorialController::Offer(); }},
        {"adverts", [&] { SponsorAdverts::Offer(); }},
        {"players", [&] { GamesPlayers::Offer(); }},
        {"gallery", [&] { ui::openGallery(), pass(0.5); }},
        {"tools", [] { Workshop::Offer(); }},
        {"file", [&] { writeFile(first, second); }},
        {"start", [&] { StartUp::Begin(), pass(0.1); }},
        {"career", [&] { startCareer(first.toShort()); }},
        {"skip", [&] { skipTo(rest), pass(0.5); }},
        {"balance", [&] { Game::CurrentManagedClub().Balance = first.toDouble(), UI::UpdateTopBar(); }},
        {"sacked",
         [&] {
             Game::CurrentManagedClub().sacked = true;
             ModalController::ShowSackedModal(), pass(0.5);
         }},
        {"frames", [&] { countFrames(first.toDouble(), second); }},
        {"within", [&] { measure(first.toDouble(), second); }},
        {"open", [&] { UI::ChangeScreen(first.toInt(), options(second)), pass(0.5); }},
        {"show", [&] { UI::ChangeScreen(first.toInt(), options(second)), pass(0.016); }},
    };
    const auto found = steps.find(verb);
    if (found == steps.end()) throw StepFailed("There is no step of this name");
    found->second();
}

void Tour::command(const QString& line) {
    const Finding finding = Whole(DebugController::HandleInput(line.toStdString()));
    if (!finding.passed) throw StepFailed(QString::fromStdString(finding.text));
}

void Tour::writeFile(const QString& name, const QString& content) {
    const std::filesystem::path file = Files::DataFolder() / name.toStdString();
    std::filesystem::create_directories(file.parent_path());
    Files::Write(file, content.toStdString());
    Preferences::Reload();
}

// The quickest way into the club's office; the same career each time.
void Tour::startCareer(short clubID) {
    constexpr int Seed = 7;
    StartUp::Begin();
    pass(0.1);
    for (int tries = 0; tries < 100 && !shower("Splash"); ++tries)
        pass(0.1); // who begins once more has given up its template
    click("Splash");
    until("Screens/MainMenu shown");
    if (clubID <= 0) clubID = 1;
    Game::instance->ChosenCountries = {Club::GetAssociationID(clubID)};
    Game::instance->SetStartDate(Club::GetLeagueDataId(clubID));
    Game::Rand.setSeed(Seed);
    SaveGame::currentSlot = SaveSlots::FirstFree(SaveKind::Career);
    Start(StartUp::StartCareer(clubID, Seed));
    until("TopBar shown");
    until("LoadSpinner hidden");
}

void Tour::skipTo(const QString& date) {
    const QStringList parts = date.split(' ');
    if (parts.size() != 3) throw StepFailed("A date is a year, a month and a day");
    Game& game = *Game::instance;
    const int engine = std::exchange(game.managedClub.at(0).MatchdayType, Constants::MATCHDAY_ENGINE_QUICK);
    game.DEBUG_TOOLS_PROCESSING = true;
    driver::PlayUntil(DateTime(parts[0].toInt(), parts[1].toInt(), parts[2].toInt()));
    game.DEBUG_TOOLS_PROCESSING = game.debugAutoPickTeam = false;
    game.managedClub[0].MatchdayType = engine;
    UI::DrawInGameUI();
}

void Tour::check(const QString& condition) {
    if (const QString reason = failure(condition); !reason.isEmpty()) throw StepFailed(reason);
}

void Tour::compare(const QString& path) {
    const QStringList faults = atRest([&] {
        const auto [notShown, notFilled] = ui::compareWithTemplate(element(path));
        QStringList found;
        for (const auto& name : notShown) found << "No template shows " + QString::fromStdString(name);
        for (const auto& name : notFilled) found << "No code fills " + QString::fromStdString(name);
        return found;
    });
    if (!faults.isEmpty()) throw StepFailed(faults.join("\n    "));
}

static QQuickItem* sceneIn(QQuickItem* item) {
    if (!item->isVisible() || item->inherits("QQuick3DViewport")) return item->isVisible() ? item : nullptr;
    for (QQuickItem* child : item->childItems())
        if (QQuickItem* scene = sceneIn(child)) return scene;
    return nullptr;
}

void Tour::lookFor(const QString& length, float z) {
    QQuickItem* scene = sceneIn(window.surface()->contentItem());
    const auto* match = matchview::PitchView::shown;
    if (!scene || !match) throw StepFailed("There is no picture of a match");
    const auto isSeen = [&](matchview::Vec3 place) {
        QVector3D at;
        QMetaObject::invokeMethod(scene, "mapFrom3DScene", Q_RETURN_ARG(QVector3D, at),
                                  Q_ARG(QVector3D, QVector3D(place.x, place.y, place.z)));
        return at.z() > 0 && scene->contains(at.toPointF());
    };
    const float x = length == "goal" ? std::copysign(52.0F, match->ball.at.x) : length.toFloat();
    if (!isSeen({x, 0, z})) throw StepFailed("It lies outside the picture");
    const matchview::FigureCast& people = match->people;
    std::set<int> drawn;
    for (int detail = 0; detail < matchview::FigureDetails; ++detail)
        drawn.insert(people.drawn(detail).begin(), people.drawn(detail).end());
    for (int person = 0; person < people.size(); ++person)
        if (people.isShown(person) && !drawn.contains(person) && isSeen(people.place(person)))
            throw StepFailed(QStringLiteral("Number %1 of the cast is missing").arg(person));
}

void Tour::resize(int width, int height) {
    window.surface()->resize(width, height);
    for (int i = 0; i < 10; ++i) { // the display needs real time
        QThread::msleep(20);
        pass(0.02);
    }
}

// --- time ---

// The loop of an application does it after every event, processEvents() never.
static void deleteGivenUp() {
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}

// The game steps sixty times a second of its own time, the window is drawn less often.
void Tour::pass(double seconds) {
    constexpr int FramesPerDrawing = 6;
    sinceFrame += seconds;
    if (isWeak && sinceFrame < frame) return;
    const int frames = std::max(1, qRound(std::exchange(sinceFrame, 0) / frame));
    for (int i = 0; i < frames; ++i) {
        window.frame(frame);
        clock.pass(frame);
        deleteGivenUp();
        if (i % FramesPerDrawing == 0 || i == frames - 1) QCoreApplication::processEvents();
        if (Scheduler::WaitForWork()) QThread::msleep(qRound(frame * 1000)); // the worker knows no other time
    }
}

void Tour::until(const QString& condition) {
    QElapsedTimer waited;
    waited.start();
    QString reason = failure(condition);
    for (double idle = 0; !reason.isEmpty(); idle += Scheduler::WaitForWork() ? 0 : 0.1) {
        if (idle > LongestWait && waited.elapsed() > LongestWait * 1000)
            throw StepFailed("Never came true: " + reason);
        pass(0.1);
        reason = failure(condition);
    }
}

// --- what a person does ---

void Tour::pointer(QEvent::Type type, QPointF at) {
    isDown = type != QEvent::MouseButtonRelease;
    if (!hasMouse) {
        const auto state = type == QEvent::MouseButtonPress ? QEventPoint::State::Pressed
                           : isDown                         ? QEventPoint::State::Updated
                                                            : QEventPoint::State::Released;
        return phone.touch({{.finger = 0, .state = state, .at = at}}, now());
    }
    const auto button = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
    const auto held = isDown ? Qt::LeftButton : Qt::NoButton;
    QMouseEvent event(type, at, window.surface()->mapToGlobal(at), button, held, Qt::NoModifier);
    event.setTimestamp(now());
    QCoreApplication::sendEvent(window.surface(), &event);
}

void Tour::tapToo(const QString& target, double millimetres) {
    const QPointF at = place(target);
    for (const auto state : {QEventPoint::State::Pressed, QEventPoint::State::Released}) {
        QList<TourPhone::Touch> fingers = {
            {.finger = 1, .state = state, .at = at, .millimetres = millimetres}};
        if (isDown) fingers.prepend({.finger = 0, .state = QEventPoint::State::Stationary, .at = finger});
        phone.touch(fingers, now());
        pass(0.06);
    }
    pass(0.3);
}

void Tour::openKeyboard(int height, bool shrinks) {
    const QSize size = window.surface()->size();
    TourPhone::openKeyboard(QRect(0, size.height() - height, size.width(), height));
    if (shrinks) resize(size.width(), size.height() - height);
    pass(0.5);
}

// Nothing is tidied up: another program takes the place of this one.
void Tour::restart() {
    std::fflush(nullptr);
    const std::array arguments = {QCoreApplication::applicationFilePath().toStdString(),
                                  std::string("tour"),
                                  file.toStdString(),
                                  folder.toStdString(),
                                  std::to_string(number),
                                  std::to_string(failures + faults)};
    std::array<char*, arguments.size() + 1> words{};
    std::ranges::transform(arguments, words.begin(),
                           [](const auto& word) { return const_cast<char*>(word.c_str()); });
    execv(words[0], words.data());
    throw StepFailed("It doesn't come again");
}

void Tour::wheel(QPoint way) {
    constexpr int Parts = 10;
    const QSizeF size = window.surface()->size();
    const QPointF middle(size.width() / 2, size.height() / 2);
    for (int i = 0; i < Parts; ++i) {
        QWheelEvent event(middle, window.surface()->mapToGlobal(middle), {}, way / Parts, Qt::NoButton,
                          Qt::NoModifier, Qt::NoScrollPhase, false);
        event.setTimestamp(now());
        QCoreApplication::sendEvent(window.surface(), &event);
        pass(0.016);
    }
    pass(0.6);
}

void Tour::press(const QString& target) {
    finger = place(target);
    pointer(QEvent::MouseButtonPress, finger);
}

void Tour::move(QPointF way, int moves) {
    for (int i = 0; i < moves; ++i) {
        pass(0.016);
        finger += way / moves;
        pointer(QEvent::MouseMove, finger);
    }
}

void Tour::lift(double pause) {
    pass(0.016);
    pointer(QEvent::MouseButtonRelease, finger);
    pass(pause);
}

void Tour::click(const QString& target) {
    constexpr double Look = 0.3; // who presses something new in the same place has seen it first
    const QPointF last = std::exchange(finger, place(target));
    if (target != std::exchange(clicked, target) && (finger - last).manhattanLength() < 100) pass(Look);
    pointer(QEvent::MouseButtonPress, finger);
    pass(0.05);
    pointer(QEvent::MouseButtonRelease, finger);
    pass(0.1);
}

void Tour::drag(const QString& from, const QString& to) {
    const QPointF end = place(to);
    press(from);
    const QPointF way = end - finger;
    move(way / 2);
    move(way / 2);
    lift();
}

void Tour::swipe(const QString& direction, const QString& over) {
    const QSizeF size = window.surface()->size();
    const QPointF middle = over.isEmpty() ? QPointF(size.width() / 2, size.height() / 2) : place(over);
    const double length = size.height() * 0.3;
    const QPointF way = direction == "left"    ? QPointF(-length, 0)
                        : direction == "right" ? QPointF(length, 0)
                        : direction == "up"    ? QPointF(0, -length)
                                               : QPointF(0, length);
    const auto text = [](QPointF point) { return QStringLiteral("%1 %2").arg(point.x()).arg(point.y()); };
    drag(text(middle - way / 2), text(middle + way / 2));
    pass(0.6);
}

void Tour::choose(const QString& path, const QString& option) {
    ui::Element& chooser = element(path);
    const auto found = std::ranges::find(chooser.options(), option.toStdString());
    if (found == chooser.options().end() || !shower(path))
        throw StepFailed("There is no choice of this name");
    chooser.choose(static_cast<int>(found - chooser.options().begin()));
    pass(0.3);
}

void Tour::type(const QString& path, const QString& text) {
    click(path);
    for (const QChar& character : text) {
        send(QEvent::KeyPress, 0, character);
        send(QEvent::KeyRelease, 0, character);
    }
    pass(0.1);
}

void Tour::key(const QString& name, bool isHeld) {
    const int code = QMetaEnum::fromType<Qt::Key>().keyToValue(qPrintable("Key_" + name));
    if (code < 0) throw StepFailed("There is no key of this name");
    const QString text = name == "Space" ? " " : "";
    send(QEvent::KeyPress, code, text);
    for (int repeats = 0; isHeld && repeats < 3; ++repeats) {
        pass(0.1);
        send(QEvent::KeyRelease, code, text); // at the same moment: so does X
        send(QEvent::KeyPress, code, text);
    }
    send(QEvent::KeyRelease, code, text);
    pass(0.1);
}

void Tour::send(QEvent::Type type, int key, const QString& text) {
    QKeyEvent event(type, key, Qt::NoModifier, text);
    event.setTimestamp(now());
    QCoreApplication::sendEvent(window.surface(), &event);
}

// What stands in the way of a match day is settled as quickly as the screens allow.
void Tour::pressOn(const QString& condition) {
    constexpr int MostPresses = 1000; // more than a season takes
    for (int presses = 0; presses < MostPresses; ++presses) {
        for (const char* step : {"Modals/SquadNumbers/AutoPick", "Modals/SquadNumbers/Submit",
                                 "Screens/Tactics/Tactics/AutoPick"}) {
            const ui::Element* button = ui::stage().find(step);
            if (button && button->usable() && shower(step)) click(step);
        }
        if (ModalController::IsModalDisplayed()) key("Escape"); // another club's offer
        key("Space");
        until("LoadSpinner hidden");
        pass(0.3);
        if (condition.isEmpty() || failure(condition).isEmpty()) return;
    }
    throw StepFailed("Never came true: " + failure(condition));
}

static void findCutTexts(const QQuickItem* item, QStringList& found) {
    if (!item->isVisible()) return;
    const QString text = item->property("text").toString();
    const bool isCut =
        item->property("truncated").toBool() && !item->property("excerpt").toBool()
        && item->implicitWidth() > item->width() + 1; // else it is only just as wide as its place
    const bool runsOut = text.contains('\n') && item->property("contentWidth").toDouble() > item->width() + 1;
    if ((isCut || runsOut) && !text.isEmpty()) found << text;
    for (const QQuickItem* child : item->childItems()) findCutTexts(child, found);
}

// A line of Arabic or Japanese claims more room than its letters fill.
static double heightOf(const QQuickItem* text) {
    const double lines =
        text->property("lineCount").toInt() * text->property("font").value<QFont>().pixelSize();
    return std::min(text->property("contentHeight").toDouble(), 1.2 * lines);
}

// Where the letters of a text stand in the window, as far as nothing around them cuts them off.
static QRectF lettersOf(const QQuickItem* item) {
    const double width = item->property("contentWidth").toDouble();
    const double height = heightOf(item);
    const int across = item->property("effectiveHorizontalAlignment").toInt();
    const int down = item->property("verticalAlignment").toInt();
    const auto begin = [](double free, bool atEnd, bool inMiddle) {
        return atEnd ? free : inMiddle ? free / 2 : 0;
    };
    const QRectF letters(begin(item->width() - width, across == Qt::AlignRight, across == Qt::AlignHCenter),
                         begin(item->height() - height, down == Qt::AlignBottom, down == Qt::AlignVCenter),
                         width, height);
    QRectF seen = item->mapRectToScene(letters);
    for (const QQuickItem* around = item->parentItem(); around; around = around->parentItem()) {
        if (around->opacity() < 0.1) return {};
        if (around->clip()) seen &= around->mapRectToScene(QRectF(0, 0, around->width(), around->height()));
    }
    return seen;
}

struct PlacedText {
    const QQuickItem* item;
    QRectF letters;
    double height; // of all of it, seen or not
};

// A list keeps rows that have left it, out of sight, for the next ones.
static bool isRow(QQuickItem* list, const QQuickItem* child) {
    QQuickItem* there = nullptr;
    const QPointF middle(child->x() + child->width() / 2, child->y() + child->height() / 2);
    QMetaObject::invokeMethod(list, "itemAt", Q_RETURN_ARG(QQuickItem*, there), Q_ARG(qreal, middle.x()),
                              Q_ARG(qreal, middle.y()));
    return there == child;
}

static void findTexts(const QQuickItem* item, std::vector<PlacedText>& found) {
    if (!item->isVisible() || item->opacity() < 0.1) return;
    if (item->inherits("QQuickText") && !item->property("text").toString().trimmed().isEmpty())
        found.push_back({item, lettersOf(item), heightOf(item)});
    QQuickItem* list = item->parentItem();
    const bool hasRows = list && list->inherits("QQuickItemView");
    for (const QQuickItem* child : item->childItems()) {
        if (!hasRows || isRow(list, child)) findTexts(child, found);
    }
}

// Whether a ground below the upper text hides the lower one, as a dialog does with its page.
static bool isHidden(const QQuickItem* lower, const QQuickItem* upper, QPointF place) {
    const auto hides = [&](const QQuickItem* item) {
        return item->isVisible() && item->inherits("QQuickRectangle")
               && item->property("color").value<QColor>().alphaF() > 0.7
               && item->contains(item->mapFromScene(place));
    };
    for (const QQuickItem* around = upper->parentItem(); around; around = around->parentItem()) {
        const bool isCommon = around->isAncestorOf(lower);
        if (!isCommon && hides(around)) return true;
        bool isBetween = !isCommon; // of what both stand on, only what lies between them counts
        for (const QQuickItem* child : around->childItems()) {
            if (isBetween && hides(child)) return true;
            if (child == lower || child->isAncestorOf(lower)) isBetween = true;
        }
        if (isCommon) return false;
    }
    return false;
}

static void findOverlaps(const QQuickItem* root, QStringList& found) {
    std::vector<PlacedText> texts;
    findTexts(root, texts);
    for (std::size_t i = 0; i < texts.size(); ++i) {
        for (std::size_t j = i + 1; j < texts.size(); ++j) {
            const QRectF both = texts[i].letters & texts[j].letters;
            if (both == texts[i].letters && both == texts[j].letters)
                continue; // a row that is being replaced
            const double lower = std::min(texts[i].height, texts[j].height);
            if (both.width() > 4 && both.height() > lower / 2
                && !isHidden(texts[i].item, texts[j].item, both.center()))
                found << texts[i].item->property("text").toString() + " | "
                             + texts[j].item->property("text").toString();
        }
    }
}

// Whatever looks like a button does something.
static void findDeadButtons(const QQuickItem* item, QStringList& found) {
    if (!item->isVisible() || !item->isEnabled()) return;
    const bool isButton = item->property("repeats").isValid();
    const auto* mirror = isButton ? item->property("element").value<Mirror*>() : nullptr;
    const ui::Element* element = mirror ? mirror->source() : nullptr;
    if (element && !element->clickable()) found << QString::fromStdString(element->path());
    for (const QQuickItem* child : item->childItems()) findDeadButtons(child, found);
}

static bool waitsForPicture(const QQuickItem* item) {
    constexpr int Loading = 2; // of pictures, loaders and scenes
    if (!item->isVisible()) return false;
    if (item->property("status").toInt() == Loading) return true;
    return std::ranges::any_of(item->childItems(), waitsForPicture);
}

// Pictures and scenes come from threads of their own, which know no time but the real one. True: some came.
static bool awaitPictures(const QQuickItem* content) {
    constexpr int Patience = 15000; // milliseconds
    QElapsedTimer waited;
    waited.start();
    bool hasWaited = false;
    while (waitsForPicture(content) || Grounds::underWay() > 0) {
        if (waited.elapsed() > Patience) return false;
        hasWaited = true;
        QThread::msleep(5);
        QCoreApplication::processEvents();
    }
    return hasWaited;
}

void Tour::savePicture(const QString& name) {
    // What has come may ask for more, and a scene that came with the last frame asks only in its first one.
    for (int rests = 0; rests < 2; ++rests) {
        pass(0.05);
        if (awaitPictures(window.surface()->contentItem())) rests = -1;
    }
    const QString file = folder + '/' + name + ".png";
    if (!window.surface()->grabWindow().save(file)) throw StepFailed("The picture cannot be saved");
    std::printf("%s\n", qPrintable(file));
}

// Rows and pages are built bit by bit in real time: a fault counts only if it stays once they have come.
QStringList Tour::atRest(const std::function<QStringList()>& faults) {
    constexpr qint64 Rest = 15000; // on a busy machine
    QElapsedTimer waited;
    waited.start();
    for (;;) {
        const QStringList found = faults();
        if (found.isEmpty() || waited.elapsed() > Rest) return found;
        QThread::msleep(5);
        window.surface()->incubationController()->incubateFor(1000);
        pass(0.1);
    }
}

QStringList Tour::cutTexts() {
    return atRest([this] {
        QStringList cut;
        findCutTexts(window.surface()->contentItem(), cut);
        findOverlaps(window.surface()->contentItem(), cut);
        return cut;
    });
}

void Tour::checkPicture() {
    const QStringList cut = cutTexts();
    if (!cut.isEmpty()) throw StepFailed("Cut short: " + cut.join(", "));
    const QStringList dead = atRest([this] {
        QStringList found;
        findDeadButtons(window.surface()->contentItem(), found);
        return found;
    });
    if (!dead.isEmpty()) throw StepFailed("Nothing happens after a tap on " + dead.join(", "));
}

void Tour::checkLanguages(const QString& screens) {
    const std::string own = Translation::Language();
    const auto speak = [this](std::string_view language) {
        Translation::UseLanguage(language);
        UI::ClearScreens();
        UI::DrawInGameUI();
        pass(0.1);
    };
    QStringList faults;
    for (const Translation::LanguageRow& language : Translation::AVAILABLE_LANGUAGES) {
        speak(language.code);
        if (Translation::Language() != language.code) continue; // nobody has written it yet
        for (const QString& screen : screens.split(' ')) {
            UI::ChangeScreen(screen.toInt());
            pass(0.2);
            const QStringList cut = cutTexts();
            if (!cut.isEmpty())
                faults << QString::fromStdString(Translation::Language()) + ' ' + screen + ": "
                              + cut.join(", ");
        }
    }
    speak(own);
    if (!faults.isEmpty()) throw StepFailed("Cut short: " + faults.join("\n    "));
}

void Tour::measure(double limit, const QString& line) {
    const double before = ProcessorTime();
    step(line);
    const double spent = ProcessorTime() - before;
    std::printf("%s: %.0f ms\n", qPrintable(line), spent);
    if (spent > limit) throw StepFailed(QStringLiteral("It took %1 ms").arg(qRound(spent)));
}

void Tour::countFrames(double seconds, const QString& of) {
    QElapsedTimer frame;
    int taken = 0; // frames that the thread which draws has taken over
    QObject here;
    QObject::connect(
        window.surface(), &QQuickWindow::afterSynchronizing, &here, [&taken] { ++taken; },
        Qt::QueuedConnection);
    int count = 0;
    double passed = 0, last = 1 / 60.0, slowest = 0, busiest = 0;
    const double before = ProcessorTime();
    const std::clock_t everybody = std::clock(); // of all threads
    while (passed < seconds) { // of the game, which hears of a slow frame only with the next one
        frame.start();
        const double begin = ProcessorTime();
        passed += last;
        window.frame(last);
        clock.pass(last);
        window.surface()->update();
        while (taken <= count) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        deleteGivenUp();
        last = static_cast<double>(frame.nsecsElapsed()) / 1e9;
        slowest = std::max(slowest, last);
        busiest = std::max(busiest, ProcessorTime() - begin);
        ++count;
    }
    std::printf("%s\nframes %.1f a second\nslowest %.0f ms, %.0f at work\nmain_thread %.1f ms a frame\n"
                "processor %.1f ms a frame\nmemory %.0f MB\n",
                qPrintable(of), count / passed, slowest * 1000, busiest, (ProcessorTime() - before) / count,
                static_cast<double>(std::clock() - everybody) * 1000 / CLOCKS_PER_SEC / count,
                MemoryInMegabytes());
    std::fflush(stdout);
}

// --- finding and checking ---

ui::Element& Tour::element(const QString& path) const {
    const QString list = path.section("/last", 0, 0);
    if (list != path) { // "Rows/last/Name"
        const int rows = element(list).count();
        return element(list + "/" + QString::number(rows - 1) + path.section("/last", 1));
    }
    ui::Element* found = ui::stage().find(path.toStdString());
    if (!found) throw StepFailed("Nothing is called " + path);
    return *found;
}

QQuickItem* Tour::shower(const QString& path) const {
    auto* mirror = static_cast<Mirror*>(element(path).view());
    return mirror ? Device::shower(window.surface()->contentItem(), mirror) : nullptr;
}

// Long lists build only the rows in sight: brings the one that holds the element there.
void Tour::buildRow(ui::Element& inside) {
    for (ui::Element* row = &inside; row->parent(); row = row->parent()) {
        QQuickItem* list =
            row->name().empty() ? shower(QString::fromStdString(row->parent()->path())) : nullptr;
        if (!list || !list->inherits("QQuickListView")) continue;
        int index = 0;
        while (&row->parent()->child(index) != row) ++index;
        QMetaObject::invokeMethod(list, "positionViewAtIndex", Q_ARG(int, index),
                                  Q_ARG(int, 4)); // ListView.Contain
        list->ensurePolished(); // a list that has just come knows its height, but not yet its rows
        pass(0.05);
        return;
    }
}

QPointF Tour::place(const QString& target) {
    if (const auto point = coordinates(target)) return *point;
    buildRow(element(target));
    QQuickItem* item = shower(target);
    if (!item) throw StepFailed("Nothing in the window shows " + target);
    for (QQuickItem* above = item->parentItem(); above; above = above->parentItem()) {
        if (!above->inherits("QQuickFlickable")) continue;
        const QRectF place = item->mapRectToItem(above, item->boundingRect());
        const double beyond = std::max(0.0, place.bottom() - above->height()) + std::min(0.0, place.top());
        if (beyond != 0) above->setProperty("contentY", above->property("contentY").toDouble() + beyond);
    }
    pass(0.05);
    for (QQuickItem* each = item; each; each = each->parentItem()) {
        // Rows find their places, and take room, only when they are drawn
        for (QQuickItem* child : each->childItems()) child->ensurePolished();
        each->ensurePolished();
    }
    const QPointF middle = item->mapToScene({item->width() / 2, item->height() / 2});
    if (!QRectF({}, QSizeF(window.surface()->size())).contains(middle))
        throw StepFailed(target + " lies outside the window");
    return middle;
}

QString Tour::failure(const QString& condition) const {
    const auto [path, rest] = splitWord(condition);
    const auto [side, wanted] = splitWord(rest);
    const ui::Element* found = ui::stage().find(path.toStdString());
    if (!found) return "Nothing is called " + path;
    const auto flag = [&](bool value) { return value ? QString() : "It is not " + side; };
    const auto equal = [&](const QString& value) { return value == wanted ? QString() : "It is " + value; };
    if (side == "shown") return flag(found->visible());
    if (side == "hidden") return flag(!found->visible());
    if (side == "enabled") return flag(found->usable());
    if (side == "disabled") return flag(!found->usable());
    if (side == "selected") return flag(found->selected());
    if (side == "unselected") return flag(!found->selected());
    if (side == "text") return equal(QString::fromStdString(found->text()));
    if (side == "says") {
        const QString text = QString::fromStdString(found->text());
        return text.contains(wanted) ? QString() : "It says " + text;
    }
    if (side == "input") return equal(QString::fromStdString(found->input()));
    if (side == "picture") return equal(QString::fromStdString(found->picture()));
    if (side == "chosen") return equal(QString::number(found->chosen()));
    if (side == "count") return equal(QString::number(found->count()));
    return "There is no check of this name";
}

} // namespace shell
