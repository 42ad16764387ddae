import QtQuick
import kit

Item {
    Label { anchors { left: parent.left; top: parent.top; leftMargin: Theme.margin; topMargin: 20 } path: "Title"; kind: "title" }

    Column {
        anchors { left: parent.left; top: parent.top; leftMargin: Theme.margin; topMargin: 120 }
        spacing: Theme.gap
        Button { path: "Primary"; weight: "primary"; width: 420 }
        Button { path: "Normal"; width: 420 }
        Button { path: "Quiet"; weight: "quiet"; width: 420 }
        Button { path: "Danger"; weight: "danger"; width: 420 }
        Button { path: "Disabled"; width: 420 }
        Button { path: "Chosen"; width: 420 }
        Label { path: "Taps"; tone: Theme.muted }
    }
    Column {
        anchors { left: parent.left; top: parent.top; leftMargin: 520; topMargin: 120 }
        spacing: Theme.gap
        Row { spacing: 24; Label { height: Theme.touch; path: "SoundText" } Toggle { path: "Sound" } Toggle { path: "Music" } }
        DropDown { path: "League"; width: 520 }
        Slider { path: "Volume" }
        Progress { path: "Loaded"; width: 520 }
        Input { path: "Manager"; maximumLength: 20 }
        Label { path: "Greeting"; width: 520; height: 48 }
        Stepper { path: "Speed"; width: 520 }
        Tabs { path: "View"; width: 640 }
    }
    Column {
        anchors { left: parent.left; top: parent.top; leftMargin: 1240; topMargin: 120 }
        spacing: 28
        Spinner { visible: here.at("Sound").selected }
        Row { spacing: 16; Repeater { model: 5; Rating { path: "Ratings/R" + index; width: 92; height: 92 } } }
        Stars { path: "Stars" }
        Row { spacing: 40; Donut { path: "Morale"; width: 92; height: 92 } Condition { path: "Condition" } Condition { path: "Tired" } }
        Row { spacing: 4; Repeater { model: ["block", "stripes", "sleeves", "halves", "hoops"]; Shirt { path: "Shirts/" + modelData } } }
        Label { path: "Arabic"; width: 600 }
        Label { path: "Japanese"; width: 600; kind: "heading" }
        Label { path: "Long"; width: 460; kind: "heading" }
    }
}
