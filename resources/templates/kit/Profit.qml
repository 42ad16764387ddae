import theme

// An amount of money that is good news while the element is selected.
Label {
    kind: "number"
    tone: element.selected ? Theme.good : Theme.bad
}
