import QtQuick
import Brisundal.Blog
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** Leads to the blog, and counts its new posts. */
RailIcon {
    id: button
    objectName: "blog"

    property string badge: blog.badge

    visible: blog.shown && JourneyGates.blog
    picture: "blog"
    caption: Texts.of("blog")
    stirs: badge
    onClicked: blog.onClick()

    BlogButtonController { id: blog }
    CountBadge {
        z: 1
        count: button.badge ? 1 : 0
        text: Texts.digits(button.badge)
        anchors { right: parent.right; top: parent.top; topMargin: -4 }
    }
    FlightTarget { resource: "quorvoGram" }
}
