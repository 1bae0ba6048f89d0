import QtQuick

/** The colours of a raised surface, lit from above, and of the text on it. */
QtObject {
    required property color high
    required property color low
    required property color rim
    required property color edge
    property color text: "#ffffff"
}
