pragma Singleton
import QtQuick

/**
 * Makes web pages. They belong to this context, which stays: a loader takes its own away a moment before the page, and Qt 6.4
 * crashes when that goes on meanwhile.
 */
QtObject {
    property Component body

    function make(place: Item, dialog: var): Item {
        if (!body) body = Qt.createComponent("WebPageBody.qml") // whoever imports the engine starts it
        return body.createObject(place, { dialog })
    }
}
