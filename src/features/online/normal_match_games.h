#pragma once

#include "engine/component.h"
#include "kit/record_list.h"
#include "menu/running_games.h"

/**
 * The player's other games, which slide in while the opponent is on turn. Two more cards belong to them: a new game, and
 * the way back to the menu (`Match.back()`).
 */
class NormalMatchGames : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(RecordList* rows READ rows CONSTANT) ///< of UserGameItem
    Q_PROPERTY(bool active READ isActive NOTIFY changed) ///< the list is there, and the board under it is dimmed
    Q_PROPERTY(bool open READ isOpen NOTIFY changed) ///< false: only its handle shows, so that the board can be seen

public:
    explicit NormalMatchGames(Game& game);
    static NormalMatchGames* create(QQmlEngine* engine, QJSEngine*) { return singleFor<NormalMatchGames>(engine); }

    /** Asks the server for the games, and shows them after a while. */
    void requestGamesList();

    RecordList* rows() { return &m_rows; }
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
    void show(bool active);

    std::vector<UserGameItem> m_items;
    RecordList m_rows { this };
    bool m_wanted = false;
    bool m_active = false;
    bool m_open = false;
    Routine m_coming;
};
