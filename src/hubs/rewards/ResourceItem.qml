import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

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
    property bool show3DDiceCover: false ///< a cover turns on a die, in place of its flat icon
    property int textSize: Math.max(Theme.tiny, size * 0.24)
    property color textColor: Theme.text
    property bool labelled: true ///< false: the picture alone
    property bool backed: false ///< the words stand on a ground of their own

    readonly property bool turns: show3DDiceCover && card.remoteKind === AssetLoader.CoverIcon

    width: size
    height: size + (label.visible ? label.height : 0)

    Picture {
        visible: name && prize.item?.status !== Image.Ready
        name: cell.card.picture + (cell.opened ? "_open" : "")
        size: cell.size
    }
    Loader {
        id: prize
        active: !!cell.card.content
        sourceComponent: Picture {
            size: cell.size
            source: download.files[download.key] ?? ""
            ContentItem { id: download; key: cell.card.content ?? "" }
        }
    }
    Loader {
        active: cell.card.remoteKind >= 0 && !cell.turns
        sourceComponent: RemotePicture {
            width: cell.size
            height: cell.size
            kind: cell.card.remoteKind
            number: cell.card.remoteNumber
        }
    }
    DiceCover3D {
        visible: cell.turns
        cover: cell.turns ? cell.card.remoteNumber : 0
        size: cell.size
    }
    Avatar {
        width: cell.size
        height: cell.size
        layers: cell.card.layers
    }
    CountBadge {
        count: cell.card.copies > 1 ? cell.card.copies : 0
        scale: Math.max(Theme.tiny / Theme.small, cell.size / 200)
        anchors { left: parent.left; leftMargin: cell.size - width * 0.8 }
        y: cell.size * 0.02
    }
    GameText {
        id: label
        visible: cell.labelled && text
        y: cell.size
        x: (cell.size - width) / 2
        width: cell.size * 1.3
        height: cell.textSize * 1.6
        text: cell.card.label || (cell.card.amount ? Texts.digits(cell.amountPrefix + Texts.number(cell.amount)) : "")
        color: cell.textColor
        font.pixelSize: cell.textSize
        wrapMode: cell.card.label ? Text.WordWrap : Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
        TextBacking { visible: cell.backed }
    }
}
