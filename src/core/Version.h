// Which game this is, as the menu and the server read it.
#pragma once

constexpr const char* GameVersion = "1.0.0";
