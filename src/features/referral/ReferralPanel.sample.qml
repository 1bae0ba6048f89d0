import QtQuick

Item {
    component Shown: ReferralPanel {
        property bool entered
        referee: ({ offered: true, hasReferralCode: entered, levelThreshold: 5, reward: { picture: "gem", amount: 100, label: "", layers: [], remoteKind: -1, copies: 1 } })
    }
    Column {
        anchors.centerIn: parent
        spacing: 100
        Shown { }
        Shown { entered: true }
    }
}
