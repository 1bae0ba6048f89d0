#pragma once

#include "data/dice_collection.h"
#include "kit/dialog_manager.h"
#include "kit/record_list.h"

/** The player's covers, all masters, and the albums. A tab asks for its list when it is first looked at. */
class DialogCollection : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tab selectedTab MEMBER m_selectedTab NOTIFY changed)
    Q_PROPERTY(bool waiting READ isWaiting NOTIFY changed) ///< for the selected tab
    Q_PROPERTY(QVariantList covers MEMBER m_covers NOTIFY coversChanged) ///< ids, the default one first
    Q_PROPERTY(int totalCovers MEMBER m_totalCovers NOTIFY coversChanged)
    Q_PROPERTY(int selectedCover MEMBER m_selectedCover NOTIFY coverSelected) ///< while the server is asked for it; else 0
    Q_PROPERTY(QVariantList affordables MEMBER m_affordables NOTIFY coversChanged) ///< ids of machines
    Q_PROPERTY(QVariantList masters MEMBER m_masters NOTIFY mastersChanged) ///< id, albumId and unlocked
    Q_PROPERTY(QVariantList albums MEMBER m_albumRows NOTIFY albumsChanged)

public:
    enum Tab : int { Covers, Masters, Albums };
    Q_ENUM(Tab)

    DialogCollection();

    static void show(Game& game, Tab tab);

    bool isWaiting() const { return m_loads[m_selectedTab].running(); }

    Q_INVOKABLE void onTabSelected(Tab tab);
    Q_INVOKABLE void onClickInfo();
    Q_INVOKABLE void onClickDiceItem(int index);
    Q_INVOKABLE void onClickMaster(int index);
    Q_INVOKABLE void onClickAlbum(int index);

signals:
    void changed();
    void coversChanged();
    void coverSelected();
    void mastersChanged();
    void albumsChanged();

private:
    Routine load(Tab tab);
    Routine loadCovers();
    Routine loadMasters();
    Routine loadAlbums();
    Routine onClickDiceSelect(int diceId);

    Tab m_selectedTab = Covers;
    std::array<Routine, 3> m_loads;
    std::array<bool, 3> m_received {};
    QVariantList m_covers, m_affordables, m_masters, m_albumRows;
    int m_totalCovers = 0, m_selectedCover = 0;
    std::vector<AlbumClass> m_albums;
};

/** The masters one at a time, each with its story and, if the player has it, a word of its own. */
class DialogMasterCollection : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList masters MEMBER masters NOTIFY filled)
    Q_PROPERTY(int counter MEMBER counter NOTIFY filled) ///< the one that shows first

public:
    DialogMasterCollection();

    QVariantList masters;
    int counter = 0;

signals:
    void filled();
};
