// A record that its owner holds without knowing it: the owner's header only names the type, and who reads the
// record includes its header. A copy of the owner has its own copy of the record.
//
//     class Season;
//     class Game { Held<Season> g_season; };     // Game's constructors and destructor stand in Game.cpp
//     Game::instance->g_season->Leagues
#pragma once

#include <memory>

template <class T>
class Held {
  public:
    Held() : record(std::make_unique<T>()) {}
    Held(const Held& other) : record(std::make_unique<T>(*other)) {}
    Held& operator=(const Held& other) { return *record = *other, *this; }
    ~Held() = default;

    T& operator*() { return *record; }
    const T& operator*() const { return *record; }
    T* operator->() { return record.get(); }
    const T* operator->() const { return record.get(); }

  private:
    std::unique_ptr<T> record; // never null
};
