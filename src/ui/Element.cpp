#include "ui/Element.h"

#include "platform/Routine.h"

#include <algorithm>
#include <cassert>
#include <charconv>
#include <map>
#include <unicode/utf8.h>

namespace ui {

namespace {
std::vector<Element*> news; // elements whose views have something to hear; null when destroyed meanwhile

template <class Result>
const Result& nothing() {
    static const Result value{};
    return value;
}

} // namespace

struct Element::Rare {
    RoutineOwner routines;
    std::vector<std::pair<std::string, Value>> properties;
    std::string look;
    std::string animation; // to be played at the next showing
    std::vector<std::string> options;
    int chosen = -1;
    std::string input;
    bool editing = false;
    std::function<char32_t(char32_t)> filter;
    std::function<void()> click, change, endEdit, press;
    std::function<void(const Drag&)> drag;
};

Element::Element(std::string name) : ownName(std::move(name)) {}

Element::~Element() {
    if (waiting >= 0) news[waiting] = nullptr;
    if (shower) shower->gone();
    if (life) *life = nullptr;
}

Element::Rare& Element::rare() {
    if (!ownRare) ownRare = std::make_unique<Rare>();
    return *ownRare;
}

Element* Element::childNamed(std::string_view name) {
    for (const auto& child : children) {
        if (child->ownName == name) return child.get();
    }
    int index = -1;
    std::from_chars(name.data(), name.data() + name.size(), index);
    return index >= 0 && index < count() && children[index]->ownName.empty() ? children[index].get()
                                                                             : nullptr;
}

Element* Element::find(std::string_view path) {
    Element* found = this;
    while (found && !path.empty()) {
        const auto slash = path.find('/');
        found = found->childNamed(path.substr(0, slash));
        path = slash == path.npos ? std::string_view{} : path.substr(slash + 1);
    }
    return found;
}

Element& Element::operator[](std::string_view path) {
    Element* found = this;
    while (!path.empty()) {
        const auto slash = path.find('/');
        const auto name = path.substr(0, slash);
        Element* next = found->childNamed(name);
        found = next ? next : &found->add(std::string(name));
        path = slash == path.npos ? std::string_view{} : path.substr(slash + 1);
    }
    return *found;
}

std::string Element::path() const {
    if (!above) return ownName;
    std::string own = ownName;
    if (own.empty()) {
        const auto isThis = [this](const auto& sibling) { return sibling.get() == this; };
        own = std::to_string(std::ranges::find_if(above->children, isThis) - above->children.begin());
    }
    const std::string before = above->path();
    return before.empty() ? own : before + "/" + own;
}

Handle Element::handle() {
    if (!life) life = std::make_shared<Element*>(this);
    Handle handle;
    handle.element = life;
    return handle;
}

RoutineOwner& Element::routines() {
    return rare().routines;
}

// --- what a template shows ---

void Element::fill(Change side) {
    isFilled = true;
    filledSides |= static_cast<std::uint16_t>(side);
}

void Element::mark(Change change) {
    assert(Scheduler::IsMainThread()); // with or without a window
    if (!shower) return;
    changes |= static_cast<std::uint16_t>(change);
    if (waiting >= 0) return;
    waiting = static_cast<int>(news.size());
    news.push_back(this);
}

void Element::markBelow(Change change, bool Element::*flag) {
    mark(change);
    for (const auto& child : children) {
        if ((*child).*flag) child->markBelow(change, flag);
    }
}

void showChanges() {
    const std::size_t count = news.size(); // what the views themselves bring about waits for the next frame
    for (std::size_t i = 0; i < count; ++i) {
        Element* element = news[i];
        if (!element) continue;
        element->waiting = -1;
        if (!element->shower) continue;
        const std::string animation =
            element->ownRare ? std::exchange(element->ownRare->animation, {}) : std::string();
        element->shower->changed(std::exchange(element->changes, 0));
        if (!animation.empty()) element->shower->play(animation);
    }
    news.erase(news.begin(), news.begin() + static_cast<std::ptrdiff_t>(count));
    for (std::size_t i = 0; i < news.size(); ++i) {
        if (news[i]) news[i]->waiting = static_cast<int>(i);
    }
}

// Setting what is already there costs nothing and redraws nothing.
template <class T, class New>
Element& Element::assign(T& member, New&& value, Change side) {
    fill(side);
    if (member == value) return *this;
    member = std::forward<New>(value);
    mark(side);
    return *this;
}

Element& Element::text(std::string_view value) {
    return assign(ownText, value, Change::Text);
}

Element& Element::shown(bool value) {
    fill(Change{});
    if (isShown == value) return *this;
    isShown = value;
    markBelow(Change::Shown, &Element::isShown);
    return *this;
}

Element& Element::enabled(bool value) {
    fill(Change{});
    if (isEnabled == value) return *this;
    isEnabled = value;
    markBelow(Change::Enabled, &Element::isEnabled);
    return *this;
}

Element& Element::selected(bool value) {
    return assign(isSelected, value, Change::Selected);
}

Element& Element::colour(const Colour& value) {
    if (!std::exchange(isColoured, true)) mark(Change::Colour);
    return assign(ownColour, value, Change::Colour);
}

Element& Element::colour(std::nullopt_t) {
    if (std::exchange(isColoured, false)) mark(Change::Colour);
    return *this;
}

Element& Element::picture(std::string_view name) {
    return assign(ownPicture, name, Change::Picture);
}

Element& Element::value(double number) {
    return assign(ownValue, number, Change::Value);
}

Element& Element::set(std::string_view property, Value value) {
    fill(Change{});
    for (auto& [name, old] : rare().properties) {
        if (name != property) continue;
        if (old == value) return *this;
        old = std::move(value);
        mark(Change::Properties);
        return *this;
    }
    rare().properties.emplace_back(property, std::move(value));
    mark(Change::Properties);
    return *this;
}

const Value& Element::get(std::string_view property) const {
    for (const auto& [name, value] : properties()) {
        if (name == property) return value;
    }
    return nothing<Value>();
}

const std::vector<std::pair<std::string, Value>>& Element::properties() const {
    return ownRare ? ownRare->properties : nothing<std::vector<std::pair<std::string, Value>>>();
}

Element& Element::play(std::string_view animation) {
    fill(Change{});
    rare().animation = animation;
    mark(Change{});
    return *this;
}

Element& Element::look(std::string_view file) {
    rare().look = file;
    mark(Change::Properties);
    return *this;
}

const std::string& Element::look() const {
    return ownRare ? ownRare->look : nothing<std::string>();
}

bool Element::visible() const {
    return isShown && (!above || above->visible());
}

bool Element::visibleInTemplate() const {
    const bool isTop = !above || !look().empty() || !above->look().empty();
    return isShown && (isTop || above->visibleInTemplate());
}

bool Element::usable() const {
    return isEnabled && (!above || above->usable());
}

// --- options ---

Element& Element::options(std::vector<std::string> texts) {
    return assign(rare().options, std::move(texts), Change::Options);
}

const std::vector<std::string>& Element::options() const {
    return ownRare ? ownRare->options : nothing<std::vector<std::string>>();
}

Element& Element::chosen(int index) {
    return assign(rare().chosen, index, Change::Chosen);
}

int Element::chosen() const {
    return ownRare ? ownRare->chosen : -1;
}

void Element::choose(int index) {
    const int choices = options().empty() ? count() : static_cast<int>(options().size());
    const int before = chosen();
    if (index == before || choices == 0) return;
    chosen(std::clamp(index, 0, choices - 1));
    if (chosen() != before) call(&Rare::change);
}

// --- typed text ---

Element& Element::input(std::string_view value) {
    return assign(rare().input, value, Change::Input);
}

const std::string& Element::input() const {
    return ownRare ? ownRare->input : nothing<std::string>();
}

Element& Element::inputFilter(std::function<char32_t(char32_t)> filter) {
    rare().filter = std::move(filter);
    return *this;
}

bool Element::editing() const {
    return ownRare && ownRare->editing;
}

void Element::type(std::string_view text) {
    std::string taken;
    const int length = static_cast<int>(text.size());
    for (int i = 0; i < length;) {
        UChar32 character = 0;
        U8_NEXT(text.data(), i, length, character);
        if (character > 0 && rare().filter) character = static_cast<UChar32>(rare().filter(character));
        if (character <= 0) continue;
        std::uint8_t bytes[U8_MAX_LENGTH];
        int count = 0;
        U8_APPEND_UNSAFE(bytes, count, character);
        taken.append(bytes, bytes + count);
    }
    const bool refused = taken != text;
    if (refused) mark(Change::Input); // the field shows something else than what was taken
    if (taken == input()) return;
    rare().input = std::move(taken);
    mark(Change::Input);
    call(&Rare::change);
}

void Element::edit(bool begin) {
    if (rare().editing == begin) return;
    rare().editing = begin;
    if (!begin) call(&Rare::endEdit);
}

// --- handlers ---

// Runs a copy: the handler may replace itself, or destroy its element.
void Element::call(std::function<void()> Rare::*handler) {
    if (!ownRare || !((*ownRare).*handler)) return;
    const auto copy = (*ownRare).*handler;
    copy();
}

Element& Element::handle(std::function<void()> Rare::*place, std::function<void()> handler) {
    fill(Change{});
    rare().*place = std::move(handler);
    return *this;
}

Element& Element::onClick(std::function<void()> handler) {
    return handle(&Rare::click, std::move(handler));
}
Element& Element::onChange(std::function<void()> handler) {
    return handle(&Rare::change, std::move(handler));
}
Element& Element::onEndEdit(std::function<void()> handler) {
    return handle(&Rare::endEdit, std::move(handler));
}
Element& Element::onPress(std::function<void()> handler) {
    return handle(&Rare::press, std::move(handler));
}
Element& Element::onDrag(std::function<void(const Drag&)> handler) {
    fill(Change{});
    rare().drag = std::move(handler);
    mark(Change::Properties);
    return *this;
}

// --- what the person does ---

bool Element::click() {
    if (!visible() || !usable()) return false;
    call(&Rare::click);
    return true;
}

void Element::toggle() {
    selected(!isSelected);
    call(&Rare::change);
}

void Element::slide(double number) {
    if (number == ownValue) return;
    value(number);
    call(&Rare::change);
}

void Element::press() {
    call(&Rare::press);
}
bool Element::draggable() const {
    return ownRare && ownRare->drag;
}

bool Element::clickable() const {
    return ownRare && ownRare->click;
}

void Element::drag(const Drag& drag) {
    if (!draggable()) return;
    const auto copy = ownRare->drag;
    copy(drag);
}

// --- children ---

Element& Element::add(std::string name) {
    children.push_back(std::make_unique<Element>(std::move(name)));
    children.back()->above = this;
    mark(Change::Children);
    return *children.back();
}

void Element::rows(int count) {
    fill(Change{});
    while (this->count() < count) add().fill(Change{});
    if (this->count() == count) return;
    const auto first = children.begin() + std::max(count, 0);
    const std::vector<std::unique_ptr<Element>> removed(std::make_move_iterator(first),
                                                        std::make_move_iterator(children.end()));
    children.erase(first, children.end()); // they no longer count while they go
    mark(Change::Children);
}

void Element::moveTo(int index) {
    if (!above) return;
    auto& siblings = above->children;
    const auto from = std::ranges::find_if(siblings, [this](const auto& one) { return one.get() == this; });
    const auto to = siblings.begin() + std::clamp(index, 0, above->count() - 1);
    if (from < to) std::rotate(from, from + 1, to + 1);
    if (to < from) std::rotate(to, from, from + 1);
    above->mark(Change::Children);
}

void Element::remove() {
    if (!above) return;
    Element& parent = *above;
    auto& siblings = parent.children;
    const auto place = std::ranges::find_if(siblings, [this](const auto& one) { return one.get() == this; });
    const std::unique_ptr<Element> self = std::move(*place);
    siblings.erase(place);
    parent.mark(Change::Children);
}

void Element::attach(View* view) {
    shower = view;
    changes = 0;
    if (!view) return;
    isAsked = true;
    if (ownRare && !ownRare->animation.empty()) mark(Change{});
}

// --- checks ---

namespace {
constexpr std::pair<Change, const char*> Sides[] = {
    {Change::Text, "text"},       {Change::Selected, "selected"}, {Change::Colour, "colour"},
    {Change::Picture, "picture"}, {Change::Value, "value"},       {Change::Options, "options"},
    {Change::Chosen, "chosen"},   {Change::Input, "input"}};
} // namespace

struct Element::Seen {
    bool filled = false;
    bool filledWithin = false; // it, or something below it
    bool asked = false;
    std::uint16_t filledSides = 0;
    std::uint16_t askedSides = 0;
};

bool Element::collect(const std::string& path, std::map<std::string, Seen>& seen) const {
    bool anyFilled = false;
    for (const auto& child : children) {
        const std::string name = child->ownName.empty() ? "*" : child->ownName;
        const std::string childPath = path.empty() ? name : path + "/" + name;
        Seen& one = seen[childPath];
        one.filled |= child->isFilled;
        one.asked |= child->isAsked;
        one.filledSides |= child->filledSides;
        one.askedSides |= child->askedSides;
        const bool filledWithin = child->collect(childPath, seen) || child->isFilled;
        seen[childPath].filledWithin |= filledWithin;
        anyFilled |= filledWithin;
    }
    return anyFilled;
}

Mismatch compareWithTemplate(const Element& screen) {
    std::map<std::string, Element::Seen> seen;
    screen.collect("", seen);
    Mismatch result;
    for (const auto& [path, one] : seen) {
        if (one.filled && !one.asked) result.notShown.push_back(path);
        if (one.asked && !one.filledWithin) result.notFilled.push_back(path);
        if (!one.filled || !one.asked) continue;
        for (const auto& [side, name] : Sides) {
            const auto bit = static_cast<std::uint16_t>(side);
            if ((one.filledSides & bit) && !(one.askedSides & bit))
                result.notShown.push_back(path + "." + name);
        }
    }
    return result;
}

} // namespace ui
