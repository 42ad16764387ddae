// What a place in a league's table leads to.
#pragma once

class ChosenLeague;

enum class TablePlace {
    Ordinary,
    Champions,
    Promotion,
    PromotionPlayoff,
    Continental,
    SecondContinental,
    RelegationPlayoff,
    Relegation
};

TablePlace WhatPlaceMeans(const ChosenLeague& league, int position); // from 1

// There one goes down or, where nobody does, is last. Who plays to stay up is judged by the tie.
bool IsAtTheBottom(const ChosenLeague& league, int position);
