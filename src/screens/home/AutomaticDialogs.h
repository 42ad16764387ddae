// What the office has to say by itself: one thing at most, and not again within five minutes.
#pragma once

void ShowRequiredModalForOverviewScreenAutomatically();
