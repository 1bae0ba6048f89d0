#pragma once

#include "menu/running_games.h"

#include <QSet>

struct UserNormalGame;

/** The online game on the home page: the cards of its running games, and the buttons that begin a new one. */
class OnlineCards : public Component {
    Q_OBJECT

public:
    explicit OnlineCards(Game& game);

    void joinMenu();

private:
    std::vector<UserGameItem> cards(bool waiting);
    UserGameItem cardOf(const UserNormalGame& online);
    PlayerCard opponentOf(const UserNormalGame& online);
    void resume(int id);
    Routine askFirst(int id, QString from);

    QSet<int> m_awaited; ///< the opponents whose profiles are on their way
};
