import QtQuick
import Brisundal.Ads
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

/** What a clan is called, looks like and asks of its members. */
Flickable {
    id: view

    property alias editing: form.editing

    signal done

    component Labelled: Item {
        property alias label: label.text
        width: parent.width
        height: Theme.touch
        GameText { id: label; anchors.left: parent.left; width: 340; height: parent.height; horizontalAlignment: Text.AlignLeft }
    }

    clip: true
    contentHeight: card.height + 2 * Theme.gap
    flickableDirection: Flickable.VerticalFlick

    ClanCreate {
        id: form
        onDone: view.done()
        onFilled: {
            about.text = description
            types.setValue(type)
            levels.setValue(level)
        }
    }
    Plate {
        id: card
        x: 32
        y: 20
        width: parent.width - 2 * x
        height: column.height + 64 + depth
        ground: ClanGround { }
    }
    Column {
        id: column
        x: card.x + 36
        y: card.y + 32
        width: parent.width - 2 * x
        spacing: 24

        Item {
            width: parent.width
            height: 220

            Tappable {
                id: flag
                objectName: "pickLogo"
                anchors.left: parent.left
                width: 240
                height: 220
                onPressed: Sound.play("Click")
                onClicked: form.selectFlagClicked()
                background: Plate { ground: Theme.bar; sunk: flag.down ? 1 : 0 }
                Picture { name: ClanLogos.getLogo(form.logo); size: 190; x: 25; y: 10 }
                Picture { name: "pencil"; size: 76; anchors { right: parent.right; bottom: parent.bottom; margins: -8 } }
            }
            GameField {
                objectName: "clanName"
                anchors { left: flag.right; right: parent.right; leftMargin: 32; verticalCenter: parent.verticalCenter }
                text: form.name
                placeholderText: Texts.of("clan_name_hint")
                maximumLength: form.maxNameLength
                onTextEdited: form.name = text
            }
        }
        ClanTextBox {
            id: about
            objectName: "clanDescription"
            width: parent.width
            placeholderText: Texts.of("clan_description_hint")
            maximumLength: form.maxDescLength
            maximumLines: form.maxDescLines
        }
        Labelled {
            label: Texts.of("clan_type")
            Selector { id: types; objectName: "clanType"; anchors.right: parent.right; items: ["open", "close"] }
        }
        Labelled {
            label: Texts.of("clan_level")
            Selector { id: levels; objectName: "clanLevel"; anchors.right: parent.right; items: form.levelArray }
        }
        PriceButton {
            objectName: "submitClan"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 720
            text: Texts.of(form.editing ? "clan_save" : "clan_found")
            price: form.editing ? 0 : form.createGemCost
            onClicked: {
                Qt.inputMethod.commit()
                form.description = about.text
                form.type = types.selectedValue
                form.level = levels.selectedValue ?? 0
                form.submit()
            }
        }
        Loader { width: parent.width; active: !form.editing && view.visible; sourceComponent: BannerAd { placement: Ads.BannerAdCreateClan } }
    }
}
