import kit

Dialog {
    panelWidth: 1800
    panelHeight: 1020
    BestTeam { anchors.fill: parent; path: "Team" }
}
