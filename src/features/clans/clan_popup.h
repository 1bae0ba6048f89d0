#pragma once

#include "clan_requests.h"
#include "kit/base_dialog.h"
#include "leaderboard/ranking_list.h"

/** One clan with its members: the way in and out, and what its leaders may do. */
class ClanPopup : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a dialog")
    Q_PROPERTY(QVariantMap clan READ shownClan NOTIFY changed)
    Q_PROPERTY(QStringList buttons READ buttons NOTIFY changed) ///< "join", "requestJoin", "leave", "edit", "leaderMessage"
    Q_PROPERTY(bool requested MEMBER m_requested NOTIFY changed) ///< the player has asked to join
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)
    Q_PROPERTY(RankingList* list READ list CONSTANT)

public:
    ClanPopup();
    static void showClan(Game& game, const ClanData& clan, bool showsButtons);

    QVariantMap shownClan() const;
    QStringList buttons() const;
    RankingList* list() const { return m_list; }
    const std::optional<ClanProfileData>& playerClanUser() const { return m_me; }

    Q_INVOKABLE void joinClick() { join(); } ///< or asks to, if the clan is closed
    Q_INVOKABLE void leaveClick() { leave(); }
    Q_INVOKABLE void editClick();
    Q_INVOKABLE void leaderMessageClick();
    /** One of `clanActionsOn`. */
    Q_INVOKABLE void act(const QString& action, int userId) { clanleaderAction(action, userId); }
    Q_INVOKABLE void showProfileAndHideClanPopup(int userId);

signals:
    void changed();

private:
    void start() override;
    void refresh();
    Routine getMembers();
    void fill(const std::vector<ClanProfileData>& members, int clanRank);
    bool mayJoin(const QString& event);
    Routine join();
    Routine leave();
    Routine clanleaderAction(QString action, int userId);

    ClanData m_clan;
    bool m_showsButtons = false;
    std::optional<ClanProfileData> m_me;
    std::vector<ClanProfileData> m_members;
    int m_playerNewRank = 0;
    bool m_hasMembers = false; ///< the server has told them
    bool m_requested = false;
    bool m_waiting = false;
    RankingList* m_list = nullptr;
    Routine m_asking;
};
