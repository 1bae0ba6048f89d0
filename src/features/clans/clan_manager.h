#pragma once

#include "clan_requests.h"
#include "engine/component.h"

#include <QVariantMap>

/** Keeps the player's clan, and says which panel the clan page shows. */
class ClanManager : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(Clans)
    QML_SINGLETON
    Q_PROPERTY(QVariantMap clan READ shownClan NOTIFY changed) ///< see `rowOf`; empty without one
    Q_PROPERTY(Panel panel READ panel NOTIFY changed)
    Q_PROPERTY(int minimumRequiredLevel READ minimumRequiredLevel NOTIFY changed)
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)

public:
    enum Panel { LowLevel, Guest, Member };
    Q_ENUM(Panel)

    explicit ClanManager(Game& game);
    static ClanManager* create(QQmlEngine* engine, QJSEngine*) { return singleFor<ClanManager>(engine); }

    const std::optional<ClanData>& clanData() const { return m_clan; }
    bool isOwn(int clanId) const { return m_clan && m_clan->id == clanId; }
    Panel panel() const;
    int maxUserCount() const;
    int minimumRequiredLevel() const;
    /** What a ClanRow shows. */
    QVariantMap rowOf(const ClanData& clan) const;
    QVariantMap shownClan() const { return m_clan ? rowOf(*m_clan) : QVariantMap(); }

    void setClanData(const std::optional<ClanData>& clan);
    void updateClanData(const std::optional<ClanData>& clan); ///< the server tells it unasked
    void setScore(int score);
    Routine requestState(); ///< the page is shown

    /** If it isn't, the player is offered to link one. */
    Q_INVOKABLE bool checkLinkedToAccount();
    Q_INVOKABLE void showOwnClan();
    /** Asks for the clan, and shows it without its buttons. */
    Q_INVOKABLE void getClanInfo(int clanId);

    bool leaving = false; ///< the player's own wish: who loses the clan otherwise is told why

signals:
    void changed();
    void clanChanged(); ///< another one, or none
    void clanDataUpdated();
    void pageShown();

private:
    void takeClanUpdate(const ServerObjectMap& push);

    std::optional<ClanData> m_clan;
    bool m_waiting = false;
};
