import kit

BoardPanels {}
