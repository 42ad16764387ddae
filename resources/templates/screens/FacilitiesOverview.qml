import QtQuick
import scene

ClubMap { anchors.fill: parent }
