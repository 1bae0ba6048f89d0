import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The tables of a tournament, from the modest to the bold. */
DialogFrame {
    id: view
    objectName: "tables"

    property alias tables: list.model

    title: Texts.of("duel_choose_table")
    closeButton: true
    bodyWidth: 1000
    showSound: "LoadingIn"

    ScrollList {
        id: list
        x: -20
        width: parent.width + 40
        height: Math.min(contentHeight + 24, view.height - 500)
        interactive: contentHeight > height
        cacheBuffer: 0
        model: view.dialog.tables
        delegate: RealtimeTableItem {
            required property int index
            required property var modelData
            width: list.rowWidth
            number: index
            table: modelData
            onChosen: view.dialog.onClickTable(index)
        }
    }
}
