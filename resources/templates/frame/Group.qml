import QtQuick
import kit

// Screens that are pages of one another.
Pages {}
