#pragma once

#include "engine/component.h"
#include "kit/player_card.h"
#include "menu/running_games.h"
#include "normal_games.h"

/** A game that the player could go on with instead of waiting. */
struct OtherGame {
    Q_GADGET
    Q_PROPERTY(PlayerCard opponent MEMBER opponent CONSTANT)
    Q_PROPERTY(QString state MEMBER state CONSTANT)

public:
    PlayerCard opponent {};
    QString state {}; ///< key of what there is to do: "continue" or "view"
};

/**
 * The player's other games, which slide in while the opponent is on turn. Two more cards belong to them: a new game, and
 * the way back to the menu (`Match.back()`).
 */
class NormalMatchGames : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QVariantList rows READ rows NOTIFY changed) ///< of OtherGame
    Q_PROPERTY(bool active READ isActive NOTIFY changed) ///< the list is there, and the board under it is dimmed
    Q_PROPERTY(bool open READ isOpen NOTIFY changed) ///< false: only its handle shows, so that the board can be seen

public:
    explicit NormalMatchGames(Game& game);
    static NormalMatchGames* create(QQmlEngine* engine, QJSEngine*) { return singleFor<NormalMatchGames>(engine); }

    /** Asks the server for the games, and shows them after a while. */
    void requestGamesList();

    QVariantList rows() const;
    bool isActive() const { return m_active; }
    bool isOpen() const { return m_open; }

    Q_INVOKABLE void onClickedGame(int index);
    Q_INVOKABLE void onClickedNewGame();
    Q_INVOKABLE void onClickedShowOrHide();

signals:
    void changed();

private:
    void hide();
    void fillGamesList();
    std::optional<UserProfileData> opponentOf(const UserNormalGame& online) const;
    void show(bool active);

    std::vector<UserNormalGame> m_items;
    std::vector<UserGameItem> m_levels; ///< they follow the online games
    bool m_wanted = false;
    bool m_active = false;
    bool m_open = false;
    Routine m_coming;
};
