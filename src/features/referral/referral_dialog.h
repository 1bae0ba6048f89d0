#pragma once

#include "data/user_profile_data.h"
#include "kit/base_dialog.h"
#include "kit/record_list.h"

/** The inviter's side: the friends who have come, each claimed once, and the thresholds toward which they count. */
class ReferralDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(QVariantList thresholds READ thresholds CONSTANT) ///< from, count and the reward's card
    Q_PROPERTY(int levelThreshold READ levelThreshold CONSTANT)
    Q_PROPERTY(int currentCount MEMBER m_currentCount NOTIFY changed) ///< of claimed friends
    Q_PROPERTY(RecordList* invites READ invites CONSTANT) ///< id, card and level
    Q_PROPERTY(int leaving MEMBER m_leaving NOTIFY changed) ///< the friend who is being counted; 0: none
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)

public:
    ReferralDialog();
    /** The caller tells analytics from where. */
    static void show(Game& game, const QString& caller);

    QVariantList thresholds() const;
    int levelThreshold() const;
    RecordList* invites() { return &m_rows; }

    Q_INVOKABLE void collectClicked(int userId) { claim(userId); }
    Q_INVOKABLE void avatarClicked(int userId);
    Q_INVOKABLE void shareClicked();
    Q_INVOKABLE void infoClicked();

signals:
    void changed();

private:
    void start() override { load(); }
    Routine load();
    Routine claim(int userId);
    int levelOf(const UserProfileData& player) const;
    void showInvites();

    std::vector<UserProfileData> m_invites;
    RecordList m_rows { this };
    int m_currentCount = 0;
    int m_leaving = 0;
    bool m_waiting = true;
};
