#pragma once

#include "engine/component.h"
#include "gift_grab_records.h"

#include <QDateTime>

/** What is known of gift grab outside its scene: whether the player may enter, and when the next round is free. */
class GiftGrab : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QDateTime freeAt READ freeAt NOTIFY changed) ///< null while a round runs, or before the first
    Q_PROPERTY(int levelRequirement READ levelRequirement NOTIFY changed)

public:
    explicit GiftGrab(Game& game);
    static GiftGrab* create(QQmlEngine* engine, QJSEngine*) { return singleFor<GiftGrab>(engine); }

    const giftGrabSettingsClass& settings() const;
    int levelRequirement() const { return settings().levelRequirement; }
    QDateTime freeAt() const;
    int getRemainigFreeTime() const; ///< seconds

    const std::optional<GiftGrabStatus>& userStatus() const { return m_userStatus; }
    void setUserStatus(const std::optional<GiftGrabStatus>& status);
    void beginRound(int type);

    /** The scene, or the level that it takes. */
    Q_INVOKABLE void open();
    Q_INVOKABLE void onBannerClicked();

signals:
    void changed();
    void goldBought();
    void roundClosed(const GiftGrabPick& end); ///< unasked, after the player has left it

private:
    std::optional<GiftGrabStatus> m_userStatus;
};
