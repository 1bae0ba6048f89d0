import QtQuick
import Brisundal.Content

/**
 * A place that live-ops may dress. What is declared in it shows until the asset `key` has arrived, and then fades.
 *
 *     LiveopsObjectHolder { key: "header_" + identifier; views: ({ header: headerView }); Picture { name: "trophy" } }
 *
 * An asset is data: its "view" names one of `views`, which gets the `ContentItem` as its property `content`. Without a
 * name it is its file "picture". An empty key brings the default back.
 */
Item {
    property alias key: item.key
    property var views: ({})
    default property alias defaultObject: fallback.data
    readonly property Component view: !item.arrived ? null
        : item.data.view === undefined ? picture : views.hasOwnProperty(item.data.view) ? views[item.data.view] : null
    property Item liveopsObject

    signal loaded(Item object)

    onViewChanged: {
        change.stop()
        fallback.opacity = 1
        slot.visible = false
        liveopsObject?.destroy()
        liveopsObject = view ? view.createObject(slot, { content: item }) : null
        if (!liveopsObject) return
        change.start()
        loaded(liveopsObject)
    }

    data: [
        ContentItem { id: item },
        Item { id: fallback; anchors.fill: parent; visible: opacity > 0 },
        Item { id: slot; anchors.fill: parent },
        SequentialAnimation {
            id: change
            NumberAnimation { target: fallback; property: "opacity"; to: 0; duration: 600 }
            PropertyAction { target: slot; property: "visible"; value: true }
        },
        Component {
            id: picture
            Image {
                required property ContentItem content
                anchors.fill: parent
                source: content.files.picture ?? content.files[content.key] ?? ""
                sourceSize: Qt.size(width, height)
                fillMode: Image.PreserveAspectFit
            }
        }
    ]
}
