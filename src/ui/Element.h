// A screen is a tree of elements. Screen code fills them by path and hears what the person does; a template
// binds to the same paths and owns everything that is only looks. No window is needed: tests click the tree
// itself.
//
//     screen["Header/Title"].text(league.Name());
//     for (auto [row, entry] : rowsOf(screen["Rows"], league.Table())) row["Points"].text(entry.Points);
//     screen["Back"].onClick([] { UI::BackButton(); });
//
// Elements belong to the main thread.
#pragma once

#include "core/Colour.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <iterator>
#include <map>
#include <memory>
#include <optional>
#include <ranges>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class RoutineOwner;

namespace ui {

class Element;

// One line, area, ring or set of bars of a chart.
struct Series {
    std::string name;
    std::vector<double> values;
    bool operator==(const Series&) const = default;
};

// What a property of an element's own naming can hold.
using Value = std::variant<std::monostate, bool, double, std::string, Colour, std::vector<double>,
                           std::vector<std::string>, std::vector<Series>>;

// A place on the screen in reference pixels (1920 wide, 1080 high, y downwards).
struct Point {
    double x = 0;
    double y = 0;
};

struct Drag {
    enum Phase { Begin, Move, Drop, Cancel };
    Phase phase;
    Point at;                      // the pointer
    Point inParent;                // the pointer in the parent's area, 0 to 1 in each direction
    std::vector<Element*> targets; // elements under the pointer that take drops, the topmost first
};

// Which sides of an element have changed since its template last looked.
enum class Change : std::uint16_t {
    Text = 1,
    Shown = 2,
    Enabled = 4,
    Selected = 8,
    Colour = 16,
    Picture = 32,
    Value = 64,
    Options = 128,
    Chosen = 256,
    Input = 512,
    Properties = 1024,
    Children = 2048,
};

// What shows an element in a window.
class View {
  public:
    virtual void changed(std::uint16_t changes) = 0; // a set of Change, told by showChanges()
    virtual void play(const std::string& animation) = 0;
    virtual void gone() = 0; // the element no longer exists

  protected:
    ~View() = default;
};

// Tells every view what has changed. The window calls it once a frame.
void showChanges();

// Remembers an element without keeping it alive: a picture that arrives late asks whether it is still wanted.
class Handle {
  public:
    Handle() = default;
    Element* get() const { return element ? *element : nullptr; }
    explicit operator bool() const { return get(); }
    Element* operator->() const { return get(); }

  private:
    friend class Element;
    std::shared_ptr<Element*> element;
};

class Element {
  public:
    explicit Element(std::string name = {});
    ~Element();
    Element(const Element&) = delete;
    Element& operator=(const Element&) = delete;

    // The element at a slash path, made when it is missing; "" is this element. Rows go by number.
    Element& operator[](std::string_view path);
    // The same, or null when nobody has named it yet.
    Element* find(std::string_view path);

    const std::string& name() const { return ownName; }
    std::string path() const; // from the top of the tree
    Element* parent() const { return above; }
    Handle handle();
    RoutineOwner& routines(); // what is started for it ends with it

    // What a template shows. Setting what is already there redraws nothing.
    Element& text(std::string_view value);
    template <std::integral Number>
    requires(!std::same_as<Number, bool>) Element& text(Number number) {
        return text(std::string_view(std::to_string(number)));
    }
    Element& shown(bool value);
    Element& enabled(bool value);
    Element& selected(bool value);
    Element& colour(const Colour& value);
    Element& colour(std::nullopt_t);                      // the template's own
    Element& picture(std::string_view name);              // a name under resources/pictures, or an address
    Element& value(double number);                        // bars, sliders and rings: 0 to 1
    Element& set(std::string_view property, Value value); // for what only some templates know
    Element& play(std::string_view animation);            // once, when the template has one of that name
    Element& look(std::string_view file); // the template that shows this element and all below it

    const std::string& text() const { return ownText; }
    bool shown() const { return isShown; }
    bool enabled() const { return isEnabled; }
    bool selected() const { return isSelected; }
    const Colour& colour() const { return ownColour; }
    bool coloured() const { return isColoured; } // else the template's own
    const std::string& picture() const { return ownPicture; }
    double value() const { return ownValue; }
    const Value& get(std::string_view property) const; // std::monostate when never set
    const std::vector<std::pair<std::string, Value>>& properties() const;
    const std::string& look() const;

    // Whether it and all above it are shown (enabled): what the person sees and can use.
    bool visible() const;
    bool usable() const;
    // Whether its template shows it: a screen that leaves keeps its content while it fades.
    bool visibleInTemplate() const;

    // Drop-downs, tabs and pickers.
    Element& options(std::vector<std::string> texts);
    const std::vector<std::string>& options() const;
    Element& chosen(int index); // silent
    int chosen() const;         // -1: none
    // Limits the index to the options (without any: to the children) and reports a change, if it is one.
    void choose(int index);

    // Text that the person types. The filter gives the character to take, or 0 to refuse it.
    Element& input(std::string_view value); // silent
    const std::string& input() const;
    Element& inputFilter(std::function<char32_t(char32_t)> filter);
    bool editing() const;

    // Handlers. Each replaces the one before, so that a redraw may set them again.
    Element& onClick(std::function<void()> handler);
    Element& onChange(std::function<void()> handler); // toggled, chosen, slid or typed: read the new state
    Element& onEndEdit(std::function<void()> handler);
    Element& onPress(std::function<void()> handler);
    Element& onDrag(std::function<void(const Drag&)> handler);

    // What the person does. A click is refused (false) unless the element is visible and usable.
    bool click();
    void toggle(); // flips `selected`, then reports the change
    void slide(double value);
    void type(std::string_view text); // the whole new text of the field
    void edit(bool begin);
    void press();
    void drag(const Drag& drag);
    bool draggable() const;
    bool clickable() const; // somebody waits for it

    // Children in their order; the last is drawn on top.
    int count() const { return static_cast<int>(children.size()); }
    Element& child(int index) { return *children.at(index); }
    Element& add(std::string name = {});
    void rows(int count); // makes or removes children at the end
    void moveTo(int index);
    void remove(); // destroys this element, also from within its own handlers
    void clear() { rows(0); }

    // For the window and for checks.
    void attach(View* shower);
    View* view() const { return shower; }
    void ask(Change side) { askedSides |= static_cast<std::uint16_t>(side); } // a template reads it

  private:
    struct Rare;
    struct Seen;

    Element* childNamed(std::string_view name);
    Rare& rare();
    void fill(Change side);
    template <class T, class New>
    Element& assign(T& member, New&& value, Change side);
    void mark(Change change);
    void markBelow(Change change, bool Element::*flag);
    void call(std::function<void()> Rare::*handler);
    Element& handle(std::function<void()> Rare::*place, std::function<void()> handler);
    bool collect(const std::string& path, std::map<std::string, Seen>& seen) const;
    friend void showChanges();
    friend struct Mismatch compareWithTemplate(const Element& screen);

    std::string ownName;
    Element* above = nullptr;
    std::vector<std::unique_ptr<Element>> children;
    std::string ownText;
    std::string ownPicture;
    Colour ownColour;
    double ownValue = 0;
    std::unique_ptr<Rare> ownRare; // handlers, options, input, properties: most elements have none
    std::shared_ptr<Element*> life;
    View* shower = nullptr;
    std::uint16_t changes = 0;
    int waiting = -1; // its place among the elements with news for their views
    bool isShown = true;
    bool isEnabled = true;
    bool isSelected = false;
    bool isColoured = false;
    bool isFilled = false;
    bool isAsked = false;
    std::uint16_t filledSides = 0;
    std::uint16_t askedSides = 0;
};

// Paths that code fills and no template shows, and paths that a template shows and no code fills. All rows of
// a list count as one ("Rows/*/Club").
struct Mismatch {
    std::vector<std::string> notShown;
    std::vector<std::string> notFilled;
};
Mismatch compareWithTemplate(const Element& screen);

// Walks a range together with one row element for each entry. Rows that exist are kept and refilled.
template <std::ranges::forward_range Range>
class RowsOf {
  public:
    RowsOf(Element& list, Range&& range) : list(list), range(std::forward<Range>(range)) {
        list.rows(static_cast<int>(std::ranges::distance(this->range)));
    }

    struct Iterator {
        Element& list;
        int index;
        std::ranges::iterator_t<std::remove_reference_t<Range>> entry;

        std::pair<Element&, decltype(*entry)> operator*() const { return {list.child(index), *entry}; }
        Iterator& operator++() { return ++index, ++entry, *this; }
        bool operator!=(const Iterator& other) const { return index != other.index; }
    };
    Iterator begin() { return {list, 0, std::ranges::begin(range)}; }
    Iterator end() { return {list, list.count(), std::ranges::end(range)}; }

  private:
    Element& list;
    Range range;
};

template <std::ranges::forward_range Range>
RowsOf<Range> rowsOf(Element& list, Range&& range) {
    return {list, std::forward<Range>(range)};
}

} // namespace ui
