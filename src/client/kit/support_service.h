#pragma once

#include <QUrl>

class Game;

/** Brings players who need help to the people who can give it. */
class SupportService {
public:
    explicit SupportService(Game& game)
        : m_game(game)
    {
    }

    /** The support page, which knows who asks; for those who aren't logged in, a mail. */
    QUrl supportLink() const;
    void openSupportLink() const;

private:
    Game& m_game;
};
