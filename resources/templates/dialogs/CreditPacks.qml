import kit

Dialog {
    panelWidth: 1760
    panelHeight: 1000
    Clock { path: "Clock" }
    ShopPacks {}
}
