#pragma once

#include "data/clan_data.h"
#include "kit/base_dialog.h"
#include "leaderboard/ranking_list.h"

/** The members whose scores make a clan's. */
class ClanTopMembersDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(QString title READ title CONSTANT)
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)
    Q_PROPERTY(RankingList* list MEMBER m_list CONSTANT)

public:
    ClanTopMembersDialog();
    static void show(Game& game, const ClanData& clan);

    QString title() const { return m_clan.name; }
    Q_INVOKABLE void moreInfo();
    Q_INVOKABLE void showProfile(int userId);

signals:
    void changed();

private:
    void start() override;
    Routine fillUsers();

    ClanData m_clan;
    bool m_waiting = true;
    RankingList* m_list = nullptr;
};
