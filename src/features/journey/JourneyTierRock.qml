import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit
import Brisundal.Rewards

/** A tier: a rock that floats in the sea, and over it what the tier brings. Its sand lies at `sand`. */
Item {
    id: rock

    required property var tier
    property int number ///< from the seabed up
    property bool gained
    property bool veiled
    property bool inSight
    readonly property int sand: 320

    signal featureInfo

    width: 740
    height: 600

    Loader {
        anchors.fill: parent
        active: Math.random() >= 0.4
        sourceComponent: Item { JourneyFish { inSight: rock.inSight } }
    }
    Picture {
        id: kelp
        name: "journey_kelp"
        size: 230
        x: rock.number % 2 ? 10 : rock.width - width - 10
        y: rock.sand - height + 30
        transformOrigin: Item.Bottom
        Behavior on rotation { NumberAnimation { duration: 2400; easing.type: Easing.InOutSine } }
        IdleMotion { pause: 3 + Math.random(); running: rock.inSight; onPlay: kelp.rotation = kelp.rotation > 0 ? -6 : 6 }
    }
    Picture { name: "journey_rock_" + rock.number % 3; size: rock.width; y: rock.sand - size * 116 / 512 }
    GameText {
        anchors.horizontalCenter: parent.horizontalCenter
        y: rock.sand + 68
        width: 400
        height: 90
        text: rock.tier.feature ? Texts.of(rock.tier.feature.title) : ""
        color: Theme.highlight
        font.pixelSize: Theme.large
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: rock.sand - height + 24
        spacing: 8
        scale: Math.min(1, (rock.width - 60) / width)
        transformOrigin: Item.Bottom

        Repeater {
            model: rock.tier.cards
            JourneyBubble {
                id: bubble
                required property var modelData
                gained: rock.gained
                inSight: rock.inSight
                ResourceItem { card: bubble.modelData; size: 128; textSize: Theme.normal; labelled: !card.label; anchors.centerIn: parent }
            }
        }
        Repeater {
            model: rock.tier.feature ? 1 : 0
            JourneyFeatureBubble {
                feature: rock.tier.feature
                gained: rock.gained
                veiled: rock.veiled
                inSight: rock.inSight
                onInfo: rock.featureInfo()
            }
        }
    }
}
