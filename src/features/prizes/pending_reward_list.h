#pragma once

#include "kit/record_list.h"
#include "rewards/user_reward_manager.h"

/** The rows of the rewards page: what waits, in the player's words. */
class PendingRewardList : public Component {
    Q_OBJECT
    QML_ELEMENT
    /** Each with its "id", "title" and "rewards", and a "picture" or else the "album" whose logo it bears. */
    Q_PROPERTY(RecordList* rows READ rows CONSTANT)

public:
    using Component::Component;

    RecordList* rows() { return &m_rows; }
    Q_INVOKABLE void collect(int id);

protected:
    void start() override;

private:
    void fill();
    QVariantMap rowOf(const UserPendingRewardData& reward) const;
    QString tournamentTitle(const QString& name, int rank) const;

    RecordList m_rows { this };
};
