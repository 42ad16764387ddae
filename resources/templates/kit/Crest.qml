// A club's badge; a plain shield until it is there.
Picture {
    width: 64
    height: 64
    missing: "noimagefoundclub"
}
