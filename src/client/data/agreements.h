#pragma once

#include "engine/game.h"

/**
 * The terms that the player has agreed to. A server variable tells the version in force: a new one has to be agreed to
 * anew.
 */
class Agreements : public QObject {
    Q_OBJECT

public:
    enum class Terms { game, chat, club }; // the server knows them by these names

    explicit Agreements(Game& game);

    bool isTermsAgreed(Terms terms) const;
    void setTermsAgreed(Terms terms, bool agreed = true);

signals:
    /** To be told to the server. */
    void agreed(const QString& label, int version);

private:
    Game& m_game;
};
