import QtQuick
import Brisundal.Kit
import Brisundal.Menu

/** The banners that features bring, see menu_carousel.h. */
Carousel {
    id: stage

    property var banners: MenuCarousel.banners
    property bool following: false ///< false while the cards are built, when the carousel's index says nothing

    function build() {
        following = false
        model = banners
        positionViewAtIndex(MenuCarousel.selected, PathView.Center)
        currentIndex = MenuCarousel.selected
        following = true
    }

    objectName: "banners"
    width: 712
    height: 624
    autoScroll: !MenuCarousel.stopped
    interactive: count > 1 && !MenuCarousel.stopped
    deselectedAlpha: 0
    onBannersChanged: if (following) build()
    onCurrentIndexChanged: if (following) MenuCarousel.selected = currentIndex
    Component.onCompleted: build()

    delegate: Item {
        id: card
        required property var modelData
        readonly property int overhang: 20 ///< for a badge on the upper edge, which the layer would cut
        objectName: PathView.isCurrentItem ? "current banner" : ""
        width: stage.width
        height: stage.height + 2 * overhang
        layer { enabled: opacity > 0 && opacity < 1; textureSize: LayerSize.of(width, height) } // it fades as one picture, not piece by piece
        Loader {
            anchors { fill: parent; topMargin: card.overhang; bottomMargin: card.overhang }
            Component.onCompleted: setSource(card.modelData.view, card.modelData.properties)
        }
    }

    Connections {
        target: MenuCarousel
        function onSelectedChanged() { stage.currentIndex = MenuCarousel.selected }
    }
}
