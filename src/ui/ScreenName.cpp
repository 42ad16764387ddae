#include "ui/ScreenName.h"

#include "core/Translation.h"
#include "ui/Screen.h"

std::string ScreenName(int screenID) {
    const ScreenKind* kind = FindScreenKind(screenID);
    return kind && !kind->name.empty() ? Translation::GetText(kind->name) : "";
}
