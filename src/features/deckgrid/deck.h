#pragma once

#include "engine/component.h"
#include "rules/deck_sheet.h"

#include <QVariantMap>

/** One stack of cards as it is seen, with the rival's beside it. It follows the sheets, at the pace of the table. */
class Deck : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("DeckGridBoardController.decks")
    Q_PROPERTY(int cardsLeft MEMBER m_cardsLeft NOTIFY changed)
    Q_PROPERTY(int topCard MEMBER m_topCard NOTIFY changed) ///< its rule index; -1: there is none
    Q_PROPERTY(bool faceUp MEMBER m_faceUp NOTIFY changed)
    Q_PROPERTY(int score MEMBER m_score NOTIFY changed) ///< of the cards that have left it
    Q_PROPERTY(Cover cover READ cover NOTIFY changed)
    Q_PROPERTY(QVariantMap opponentCard READ opponentCard NOTIFY changed) ///< beside the top card: see OppRuleCard.qml
    Q_PROPERTY(int opponentTotal READ opponentTotal NOTIFY changed)

public:
    /** The doors that close over it. */
    enum Cover {
        Open,
        Finished, ///< they tell what it has earned
        Missed, ///< its top card has earned nothing
        Locked, ///< the game is over
    };
    Q_ENUM(Cover)

    Deck(Game& game, int index, const DeckSheet& sheet, std::shared_ptr<const DeckSheet> opponent, QObject* parent);

    Cover cover() const { return m_cover; }
    QVariantMap opponentCard() const;
    int opponentTotal() const { return m_opponent->deckTotal(m_index); }

    /** The dice have arrived on the top card. */
    void ruleCardRulePlayed(const DeckSheet& sheet, const RuleScore& score);
    void loadOpponentScores(std::shared_ptr<const DeckSheet> opponent);
    void lock(Cover cover); ///< unless it is complete, or locked already
    void unlock();

signals:
    void changed();
    void cardRemoved(int ruleIndex, int points, bool extraQuorvo);
    void opponentChanged();

private:
    void follow(const DeckSheet& sheet);
    void setCover(Cover cover);
    Routine showNextCard();
    Routine showFinished();
    Routine changeOpponent(std::shared_ptr<const DeckSheet> opponent);

    const int m_index;
    const int m_cardsAtFirst;
    std::shared_ptr<const DeckSheet> m_opponent;
    int m_cardsLeft = 0;
    int m_topCard = -1;
    int m_score = 0;
    bool m_faceUp = true;
    Cover m_cover = Open;
    Routine m_changing;
};
