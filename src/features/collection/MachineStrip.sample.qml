import QtQuick
import Brisundal.Collection

Item {
    MachineStrip {
        anchors.centerIn: parent
        affordables: [1]
        model: [1, 2, 3].map((id) => ({ id, name: "dice_machine_" + (2 - id % 2), picture: "machine_" + (2 - id % 2), token: "token_dice", price: 15 * id }))
    }
}
