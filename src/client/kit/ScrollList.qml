import QtQuick
import Brisundal.Kit

/**
 * Rows below each other, made only while they are on the screen. The model is a RecordList, or any other.
 *
 *     ScrollList { id: list; model: friends.rows; waiting: friends.asking; emptyText: Texts.of("no_friends")
 *         delegate: FriendRow { required property var modelData; width: list.rowWidth } }
 */
ListView {
    id: list

    property bool waiting: false
    property string emptyText
    property string emptyPicture
    readonly property real rowWidth: width - leftMargin - rightMargin ///< leaves room for a plate's outline

    clip: true
    topMargin: 12
    bottomMargin: 12
    maximumFlickVelocity: 7000
    flickDeceleration: 3500
    leftMargin: 20
    rightMargin: 20
    spacing: Theme.gap

    ListSigns { view: list }
}
