import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Content
import Brisundal.Menu
import Brisundal.External

/** It shows once its asset has arrived: a file "picture", and the key of a caption. */
RailIcon {
    property alias itemKey: item.key

    objectName: "externalEvent"
    visible: item.arrived
    source: item.files.picture ?? ""
    caption: item.data.caption ? Texts.of(item.data.caption) : ""
    ground: Theme.neutral
    onClicked: controller.onClick()

    ExternalLiveOpsItemController { id: controller }
    ContentItem { id: item; key: controller.itemKey }
}
