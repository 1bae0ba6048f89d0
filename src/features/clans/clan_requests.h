#pragma once

#include "data/user_profile_data.h"
#include "link/command.h"

#include <QDateTime>

/** A member, as the lists bring them: the best score first. */
struct ClanProfileData : UserProfileData {
    ClanUserType clanUserType = ClanUserType::member;
    int score = 0; ///< in the present clan tournament
    bool isMuted = false;

    template <class Fields> void fields(Fields& field)
    {
        UserProfileData::fields(field);
        field("user_rank", clanUserType);
        field("score", score);
        field("is_muted", isMuted);
    }
};

/** A reply or a push that may hold a clan. */
struct ToldClan {
    std::optional<ClanData> clan;

    template <class Fields> void fields(Fields& field) { field("clan_data", clan); }
};

/** For what only looks something up, and is never refused. */
CommandTerms clanQuestion(const QString& name, Wait wait = Wait::None);
/** For what changes something. A refusal that isn't expected starts the game again. */
CommandTerms clanOrder(const QString& name, const QStringList& expected, Wait wait = Wait::Indicator);
CommandTerms clanTournamentQuestion(const QString& name);

/**
 * Before each word that the server files in private conversations: afterwards the player has the last word there, and it
 * doesn't tell any more what was new.
 */
void countUnreadMessages(Game& game);

/** Tells the player of an expected refusal, and does nothing after any other end. */
void tellClanRefusal(Game& game, const RequestEnd& end, const QString& title = {});
/** A part of a screen has waited in vain. */
void tellClanLoss(Game& game, const RequestEnd& end);
/** "Clan:Buttons:" and the rest. */
void reportClanButton(Game& game, const QString& rest);
QString successName(const RequestEnd& end); ///< for analytics

/** The time between two uses of something, which this device keeps in the server's seconds. */
struct ClanCoolDown {
    Game& game;
    QString prefsKey;
    int interval = 0;

    QDateTime end() const;
    qint64 remaining() const;
    void begin();
};
