#pragma once

#include <QString>

namespace shell {
// Japanese and Korean allow a new line after nearly every letter, which tears words apart. In these languages
// the letters of a word are tied together, with its particles; everywhere else the text stays as it is.
QString keepWordsWhole(const QString& text);
} // namespace shell
