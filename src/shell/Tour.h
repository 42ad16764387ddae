// clang-format off
// Plays a text file of what a person does in the window, and saves pictures. One step a line:
//
//     file account.json {"Credits": 5}    writes into the data folder, before the game opens
//     start                         opens the game, from the logo
//     career 12                     opens it and starts a career with club 12 (without a number: club 1)
//     skip 2021 5 30                plays the career without a person up to this day, then opens the office
//     balance -3000000              the money of the club
//     sacked                        the board has had enough
//     open 33 4                     goes to a screen by its number, for league, club or player 4
//     show 33 4                     the same, but only until its first picture stands
//     live                          from now on the user's matches are shown instead of drawn
//     drawn                         from now on they are drawn again
//     command force_results draw    a line for the workshop
//     adverts                       from now on there are videos to watch, and adverts between matches
//     players                       from now on there is a games service to sign in with
//     tutorials                     from now on screens explain themselves to whoever sees them first
//     tools                         as after ./play --tools: the key F12 opens the workshop
//     gallery                       opens the gallery of the kit
//     moment 2 6                    plays the live match on to 6 seconds before the next state of play with this number
//     wait 2                        seconds of the game's time; they take as long as the pictures need
//     until Squad/Rows shown        waits for a check to come true
//     click Menu/NewCareer          an element by its path on the stage, scrolled into sight; the last row of a list is
//                                   List/last; or a place:
//     click 960 540                 twice the same line is a double tap
//     drag Pitch/Card/3 to 900 400  or to another element
//     swipe left                    also right, up, down; over an element: swipe up Squad/Rows
//     wheel -900 300                two fingers on a touchpad push what lies in the middle that far
//     press 960 540                 the finger comes down, also on an element,
//     move -300 0                   goes this far in a tenth of a second
//     jerk -300 0                   the same so quickly that the window hears of one move only
//     lift                          and leaves; with a number: the next step comes so many seconds later
//     second 300 800                a second finger taps while the first is down
//     palm 1900 900                 the ball of the thumb comes down at the edge, and leaves
//     cancel                        the system takes the touch for a gesture of its own
//     keyboard 480                  the phone's keyboard covers so much of the window's height; 0 closes it.
//                                   With `shrinks` it takes that from the window
//     weak 10                       from now on the phone manages so many frames a second only
//     notch 90                      of each side of the window
//     away                          another program takes the screen,
//     back                          and the person comes back
//     killed                        the system ends the program without a word, and the person opens it again
//     choose Calendar/Tabs Matches  a tab or an entry of a drop-down by its text
//     type Manager/Name Ada Lovelace
//     key Escape                    also Back, as a phone has it; with `held` it repeats
//     continue                      presses Continue with the side that auto pick gives, until the game rests
//     continue until Screens/CupDraw shown       as often as it takes
//     check Header/Title text Overview    or: shown, hidden, enabled, disabled, selected, unselected, count 3,
//                                         chosen 1, input Ada, picture crests/3, or says View, a part of its text
//     compare Gallery               fails when code fills what no template shows, or a template shows what no code fills
//     play TopBar/CurrencyBar/Cash Reward    an animation
//     sight 52 -39                  fails when this place of the pitch lies outside the picture of the match, or when
//                                   somebody in the picture isn't drawn
//     sight goal 3.7                the same at the end where the ball is
//     within 100 show 9             tells how many milliseconds a step keeps the processor busy, and fails above the
//                                   limit; only for bench/screens.tour, which nobody plays on a loaded machine
//     frames 10 a goal              draws 10 seconds of the game, as fast as it goes; tells how many a second, and
//                                   what one costs
//     window 1280 720
//     language de_DE
//     picture menu                  saves menu.png, and fails when a text in it is cut short or hits another, or
//                                   when a button does nothing
//     texts 9 14 60                 opens these screens in every language, and fails for the same reasons
//
// A line that begins with # is a remark. The person has a phone; with TOUR_POINTER=mouse he has a mouse.
// clang-format on
#pragma once

#include "shell/TourPhone.h"
#include "shell/Window.h"

#include <QAnimationDriver>
#include <QString>
#include <QVariantAnimation>

#include <functional>

namespace ui {
class Element;
}

namespace shell {

// Lets animations pass in the tour's own time.
class TourClock : public QAnimationDriver {
  public:
    TourClock() {
        install();
        pulse.setLoopCount(-1);
        pulse.start();
    }
    void pass(double seconds) {
        now += seconds * 1000;
        advanceAnimation();
    }
    void advance() override {}
    qint64 elapsed() const override { return static_cast<qint64>(now); }

  private:
    double now = 0;
    QVariantAnimation pulse; // what begins while nothing moves would be over at once
};

class Tour {
  public:
    Tour(Window& window, TourClock& clock, QString folder);
    // The number of failed steps, each told with its line. Whoever was killed goes on after his last line.
    int play(const QString& path, int afterLine = 0, int failuresSoFar = 0);

  private:
    void step(const QString& line);
    static void command(const QString& line);
    static void writeFile(const QString& name, const QString& content);
    void startCareer(short clubID);
    static void skipTo(const QString& date);
    void pass(double seconds);
    void until(const QString& condition);
    void check(const QString& condition);
    void compare(const QString& path);
    void lookFor(const QString& length, float z);
    void resize(int width, int height);
    void click(const QString& target);
    void drag(const QString& from, const QString& to);
    void swipe(const QString& direction, const QString& over);
    void wheel(QPoint way);
    void press(const QString& target);
    void move(QPointF way, int moves = 6);
    void lift(double pause = 0.4);
    void tapToo(const QString& target, double millimetres = 10);
    void openKeyboard(int height, bool shrinks);
    void restart();
    void choose(const QString& path, const QString& option);
    void type(const QString& path, const QString& text);
    void key(const QString& name, bool isHeld = false);
    void send(QEvent::Type type, int key, const QString& text);
    void pressOn(const QString& condition);
    void savePicture(const QString& name);
    QStringList atRest(const std::function<QStringList()>& faults);
    QStringList cutTexts();
    void checkPicture();
    void checkLanguages(const QString& screens);
    void measure(double limit, const QString& line);
    void countFrames(double seconds, const QString& of);

    QString failure(const QString& condition) const; // empty when the check holds
    ui::Element& element(const QString& path) const;
    QPointF place(const QString& target); // in the window; scrolls an element into sight
    void buildRow(ui::Element& inside);
    QQuickItem* shower(const QString& path) const;
    void pointer(QEvent::Type type, QPointF at);
    // For events
    quint64 now() const { return static_cast<quint64>(clock.elapsed() + sinceFrame * 1000) + 1000; }

    Window& window;
    TourClock& clock;
    TourPhone phone;
    bool hasMouse;
    QString folder, file;
    int number = 0; // of the line
    int failures = 0;
    double frame = 1.0 / 60, sinceFrame = 0; // seconds
    bool isWeak = false;                     // and hears of a finger more often than it draws
    bool isDown = false;
    QPointF finger;
    QString clicked; // last
};

} // namespace shell
