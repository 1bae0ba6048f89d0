import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** The premium track in the shop, for those who can have it. */
Plate {
    id: row

    property int price: MenuBattlePass.price

    visible: price > 0
    width: 1016
    height: 340
    ground: PassGround { }

    Rays { anchors.centerIn: emblem; size: 340 }
    Picture { id: emblem; name: "pass_emblem"; size: 310; y: 8; anchors { left: parent.left; leftMargin: 24 } }
    Column {
        y: 16
        anchors { left: emblem.right; right: parent.right; margins: 30 }
        GameText { width: parent.width; height: 80; text: Texts.of("battle_pass_offer_title"); color: PassSkin.goldenTextColor; font.pixelSize: Theme.large }
        GameText { width: parent.width; height: 66; text: Texts.of("battle_pass_shop_row"); font.pixelSize: Theme.small; wrapMode: Text.NoWrap }
        PriceButton {
            objectName: "premiumPass"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 480
            currency: "money"
            price: row.price
            onClicked: MenuBattlePass.onClickShopRow()
        }
    }
}
