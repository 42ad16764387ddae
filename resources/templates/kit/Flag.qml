import QtQuick

// A country's flag with rounded corners.
Picture {
    width: 60
    height: 45
    missing: "defaultcountry"
}
