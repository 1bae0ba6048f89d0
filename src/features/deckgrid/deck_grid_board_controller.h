#pragma once

#include "deck.h"

#include <QQmlListProperty>

/**
 * The decks on the table and the combos on them. Which card can be chosen, and what it would earn, is the match's `Board`,
 * as on a score sheet: a deck only names its top card.
 */
class DeckGridBoardController : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QQmlListProperty<Deck> decks READ decksProperty NOTIFY decksChanged)
    Q_PROPERTY(int columnCount READ columnCount NOTIFY decksChanged)
    Q_PROPERTY(int deckLength READ deckLength NOTIFY decksChanged)
    Q_PROPERTY(int deckExtraScore READ deckExtraScore NOTIFY decksChanged)
    Q_PROPERTY(bool free MEMBER m_isFree NOTIFY decksChanged) ///< a free game has no rival
    Q_PROPERTY(QVariantList combos MEMBER m_combos NOTIFY combosChanged) ///< deck, and what a ComboMark needs

public:
    explicit DeckGridBoardController(Game& game);
    static DeckGridBoardController* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<DeckGridBoardController>(engine);
    }

    void init(std::shared_ptr<const DeckSheet> sheet, const std::shared_ptr<const DeckSheet>& opponent, bool isFree);
    /** A card has been played on the sheet. It shows once the dice have arrived. */
    void rulePlay(int ruleIndex, const RuleScore& score);
    void loadOpponentScores(const std::shared_ptr<const DeckSheet>& opponent);
    void onRevive();
    void onExit(); ///< locks all decks but the one that the player chose last

    QQmlListProperty<Deck> decksProperty() { return { this, &m_decks }; }
    const QList<Deck*>& decks() const { return m_decks; }
    int columnCount() const { return m_grid.columnCount; }
    int deckLength() const { return m_grid.deckLength(); }
    int deckExtraScore() const { return m_grid.deckExtraScore; }

signals:
    void decksChanged();
    void combosChanged();

private:
    void clear();
    Routine showPlay(int ruleIndex, RuleScore score);
    void showCombos();

    DeckGridGameBoard m_grid;
    std::shared_ptr<const DeckSheet> m_sheet;
    QList<Deck*> m_decks;
    QVariantList m_combos;
    int m_currentDeck = -1;
    bool m_isFree = false;
    Routine m_playing;
};
