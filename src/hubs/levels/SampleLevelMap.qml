import QtQuick

/** For samples: a map without a server. */
QtObject {
    property bool ended: false
    property bool locked: false
    property bool hasGame: false
    property string currency: "free"
    property int price: currency === "gem" ? 15 : 1
    property date closesAt: new Date(Date.now() + 9 * 86400000)
    property date freeAt: new Date(Date.now() + 5000000)

    function card(picture, amount) { return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false } }
    function open() { }
}
