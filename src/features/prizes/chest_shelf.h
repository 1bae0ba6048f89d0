#pragma once

#include "chests/chests.h"
#include "chests/dialog_chest_info.h"

/** What the chests on the rewards page do when they are tapped. */
class ChestShelf : public Component {
    Q_OBJECT
    QML_ELEMENT

public:
    using Component::Component;

    Q_INVOKABLE void showInfo(int chestId) { DialogChestInfo::show(game(), chestId); }
    Q_INVOKABLE void openAll(int chestId) { the<Chests>().openAll(chestId); }
};
