import QtQuick
import Brisundal.Collection

MachineScene {
    readonly property var variants: ["ready", "won"]
    property string variant

    machine: DiceMachine {
        state: variant === "won" ? DiceMachine.Result : DiceMachine.Ready
        machine: ({ id: 1, name: "dices", picture: "machine_1", token: "token_dice", price: 15 })
        previews: [2, 3]
    }
}
