import QtQuick
import Brisundal.Kit

/**
 * Shows the views that features have put in a place (see view_slots.h), side by side; with `columns: 1` one below the other.
 *
 *     Slot { place: "Result/Extras"; given: ({ result: view.result }) }
 *
 * It is as large as what shows in it. Children that are declared in it, as a sample's dummies are, come first.
 */
Grid {
    id: slot

    property string place
    property var given: ({}) ///< properties that every view of this place has, and is made with
    readonly property int shown: visibleChildren.length

    columns: Math.max(1, shown)
    spacing: Theme.gap
    horizontalItemAlignment: Grid.AlignHCenter
    verticalItemAlignment: Grid.AlignVCenter

    Component.onCompleted: {
        for (const entry of ViewSlots.at(place)) {
            const view = Qt.createComponent(entry.view)
            if (view.status === Component.Ready)
                view.createObject(slot, Object.assign({}, given, entry.properties))
            else
                console.warn(view.errorString())
        }
    }
}
