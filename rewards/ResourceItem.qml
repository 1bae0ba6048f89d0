import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit

/**
 * One reward: its picture, and below it how much or what it is. It shows a `RewardCard`.
 *
 *     ResourceItem { card: modelData; size: 200; amountPrefix: "+" }
 */
Item {
    id: cell

    property var card
    property int size: 200 ///< of the picture; the words stand below it
    property string amountPrefix
    property int amount: card.amount ///< may be set to run up
    property bool opened: false ///< a chest shows what shines in it
    property int textSize: Math.max(Theme.tiny, size * 0.24)

    width: size
    height: size + (label.visible ? label.height : 0)

    Picture {
        visible: name
        name: cell.card.picture + (cell.opened ? "_open" : "")
        size: cell.size
    }
    Loader {
        active: cell.card.remoteKind >= 0
        sourceComponent: RemotePicture {
            width: cell.size
            height: cell.size
            kind: cell.card.remoteKind
            number: cell.card.remoteNumber
        }
    }
    Repeater {
        model: cell.card.layers
        Image {
            required property string modelData
            width: cell.size
            height: cell.size
            source: AvatarAssetManager.current.getAvatarSprite(modelData)
            sourceSize: Qt.size(width, height)
            fillMode: Image.PreserveAspectFit
        }
    }
    CountBadge {
        count: cell.card.copies > 1 ? cell.card.copies : 0
        scale: cell.size / 200
        x: cell.size - width * 0.8
        y: cell.size * 0.02
    }
    GameText {
        id: label
        visible: text
        y: cell.size
        x: (cell.size - width) / 2
        width: cell.size * 1.3
        height: cell.textSize * 1.4
        text: cell.card.label || (cell.card.amount ? Texts.digits(cell.amountPrefix + cell.amount.toLocaleString(Qt.locale("en_US"), "f", 0)) : "")
        font.pixelSize: cell.textSize
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
}
