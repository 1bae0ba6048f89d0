#pragma once

#include "engine/game.h"

#include <QUrl>

#include "data/tournament_kinds.h"
#include "data/user_profile_data.h"

/**
 * What a player's card shows: a player, or whoever stands in a player's place. Its texts are ready to be read.
 *
 * `UserProfileItem` draws it. One that shows the player of this game stays as it is; for one that follows them, see
 * `OwnPlayerCard`.
 */
struct PlayerCard {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name CONSTANT)
    Q_PROPERTY(QString level MEMBER level CONSTANT)
    Q_PROPERTY(QStringList layers MEMBER layers CONSTANT)
    Q_PROPERTY(QString picture MEMBER picture CONSTANT)
    Q_PROPERTY(QUrl view MEMBER view CONSTANT)
    Q_PROPERTY(int number MEMBER number CONSTANT)
    Q_PROPERTY(int clanLogo MEMBER clanLogo CONSTANT)
    Q_PROPERTY(bool premium MEMBER premium CONSTANT)
    Q_PROPERTY(bool me MEMBER me CONSTANT)

public:
    QString name;
    QString level {}; ///< empty: it has none
    QStringList layers {}; ///< of the avatar, see `UserAvatarData`
    QString picture {}; ///< of the game's own pictures, in an avatar's place
    QUrl view {}; ///< or a view that stands there, for a picture that the kit can't get, see `diceMasterCard`
    int number = -1; ///< which that view gets as its `number`
    int clanLogo = -1; ///< -1: no clan
    bool premium = false; ///< the player holds the premium battle pass
    bool me = false;

    static PlayerCard of(Game& game, const UserProfileData& player);
    static PlayerCard searching(Game& game); ///< the server looks for an opponent
    static PlayerCard anonymous(); ///< somebody whose name isn't told
    static PlayerCard prizeRoad(Game& game); ///< a score to reach
    /** A game without an opponent; its name is the usual one of its type unless another key is given. */
    static PlayerCard freeGame(Game& game, TournamentType type, const QString& nameKey = {});
};

/** The card of the player of this game, always as the player is now. */
class OwnPlayerCard : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(PlayerCard card READ card NOTIFY changed)

public:
    explicit OwnPlayerCard(Game& game);
    static OwnPlayerCard* create(QQmlEngine* engine, QJSEngine*) { return singleFor<OwnPlayerCard>(engine); }

    PlayerCard card() const;

signals:
    void changed();

private:
    Game& m_game;
};
