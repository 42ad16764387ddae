import kit

ShopPacks {}
