#pragma once

#include "data/user_profile_data.h"
#include "kit/dialog_manager.h"

#include <QVariantMap>

/** One player: who they are, how they play, what they have collected. Each showing asks for itself, and hears only that. */
class DialogProfile : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    // Each is empty until it has arrived.
    Q_PROPERTY(QVariantMap info MEMBER m_info NOTIFY changed)
    Q_PROPERTY(QVariantMap stats MEMBER m_stats NOTIFY changed)
    Q_PROPERTY(QVariantMap collection MEMBER m_collection NOTIFY changed)
    Q_PROPERTY(Tab tab MEMBER m_tab NOTIFY changed)
    Q_PROPERTY(bool isFriend READ isFriend NOTIFY changed)
    Q_PROPERTY(bool waiting READ isWaiting NOTIFY changed)

public:
    enum Tab : int { Collection, Statistics };
    Q_ENUM(Tab)

    DialogProfile();

    static void show(Game& game, int userId, DialogShowOption option = DialogShowOption::OnTop);
    /** The largest unit and the next one that isn't 0: "1 mo and 15 d". */
    static QString generatePreciseTimeSpanString(Game& game, qint64 seconds);

    bool isFriend() const;
    bool isWaiting() const { return m_requests > 0; }

    Q_INVOKABLE void onTabSelected(Tab tab);
    Q_INVOKABLE void onClickedCollectableItems(int kind); ///< 0 covers, 1 masters, 2 albums
    Q_INVOKABLE void onClickedChangeName();
    Q_INVOKABLE void onClickedAvatarCustomize();
    Q_INVOKABLE void onClickedAvatar();
    Q_INVOKABLE void onBtnFavorite();
    Q_INVOKABLE void onClickedChat();
    Q_INVOKABLE void onChallengeBtnClicked();

signals:
    void changed();

private:
    bool isMine() const;
    void countRequests(int more);
    Routine askProfile();
    Routine askStats();
    Routine askCollection();

    int m_userId = 0;
    QVariantMap m_info, m_stats, m_collection;
    Tab m_tab = Statistics;
    int m_requests = 0;
};
