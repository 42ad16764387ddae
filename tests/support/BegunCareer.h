// Careers in the real world. Each is begun once; every test gets its own copy.
#pragma once

#include "competitions/Fixture.h"
#include "driver/Career.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <gtest/gtest.h>

#include <string>

class BegunCareer : public testing::Test {
  protected:
    explicit BegunCareer(const std::string& country) {
        static Dictionary<std::string, Game> careers;
        if (!careers.contains(country)) {
            driver::LoadWorld();
            driver::StartHomeCareer(driver::StrongestClub(country), 1);
            careers[country] = *Game::instance;
        }
        Game::instance = std::make_unique<Game>(careers.at(country));
    }
    ~BegunCareer() override {
        ModalController::CloseAllModals();
        UI::ClearScreens(); // while there is a career: who leaves a season's review begins the next season
        Game::instance.reset();
    }

    static Game& TheGame() { return *Game::instance; }

    // Plays a match with this result, at its time.
    static void Play(FixtureRef match, int home, int away, std::array<std::int8_t, 2> penalty = {-1, -1}) {
        TheGame().CurrentDate = match->Time;
        match->score = {static_cast<byte>(home), static_cast<byte>(away)};
        match->penalty = penalty;
        match->isPlayed = true;
    }
};
