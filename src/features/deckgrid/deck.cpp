/*
 * Keeps what one deck shows in step with the sheets, at a slower pace than they change.
 * `ruleCardRulePlayed` takes the played card off and then either turns up the next one or closes
 * the doors; `lock` and `unlock` work the same doors from outside. The player's numbers are copied
 * in `follow`, while the rival's sheet is shared and read whenever a property is asked for.
 */
#include "deck.h"

#include "kit/audio_manager.h"
#include "link/analytics.h"

static constexpr double drawDelay = 0.5; // seconds
static constexpr double coverDelay = 2;
static constexpr double opponentCardDelay = 1.5;
static constexpr double opponentCardGap = 0.1;

Deck::Deck(Game& game, int index, const DeckSheet& sheet, std::shared_ptr<const DeckSheet> opponent, QObject* parent)
    : Component(game, parent)
    , m_index(index)
    , m_cardsAtFirst(sheet.cardsLeft(index))
    , m_opponent(std::move(opponent))
{
    follow(sheet);
    // The cover is set directly here, as `setCover` would play the sound of a closing door.
    if (m_cardsLeft == 0) m_cover = Finished;
    if (sheet.failedDeck() == index) m_cover = Missed;
}

void Deck::follow(const DeckSheet& sheet)
{
    m_cardsLeft = sheet.cardsLeft(m_index);
    m_topCard = sheet.topCard(m_index);
    m_score = sheet.deckScore(m_index);
}

// ---- the player's cards

void Deck::ruleCardRulePlayed(const DeckSheet& sheet, const RuleScore& score)
{
    // A card that stores nothing stays on the deck, and the doors close over it.
    if (score.stored <= 0) return lock(Missed);
    // This must come before `follow`, which replaces `m_topCard` with the next card.
    emit cardRemoved(m_topCard, score.shown, score.gainedExtraQuorvo);
    follow(sheet);
    m_faceUp = false;
    emit changed();
    if (m_cardsLeft > 0)
        showNextCard();
    else
        showFinished();
}

Routine Deck::showNextCard()
{
    co_await seconds(drawDelay);
    the<AudioManager>().play("CardFlip");
    m_faceUp = true;
    emit changed();
}

Routine Deck::showFinished()
{
    the<Analytics>().desingEvent("Tournament:Solitaire:DeckCompleted:CompletedDeck_" + QString::number(m_index + 1));
    co_await seconds(coverDelay);
    setCover(Finished);
}

// ---- its doors

void Deck::lock(Cover cover)
{
    // The count matters in the 2 seconds before `showFinished` closes the doors: the cover is
    // still Open then, but the deck is complete and mustn't be locked.
    if (m_cardsLeft > 0 && m_cover == Open) setCover(cover);
}

void Deck::unlock()
{
    if (m_cover != Finished) setCover(Open);
}

void Deck::setCover(Cover cover)
{
    if (cover != Open) the<AudioManager>().play("PlayedDeckDoor");
    m_cover = cover;
    emit changed();
}

// ---- the rival's cards

QVariantMap Deck::opponentCard() const
{
    // Without a top card the index is -1, so score and extra Quorvo aren't looked up.
    const bool isThere = m_topCard >= 0;
    return { { "score", isThere ? std::max(0, m_opponent->shownScore(m_topCard)) : 0 },
        { "extraQuorvo", isThere && m_opponent->hasExtraQuorvo(m_topCard) },
        { "multiplier", m_opponent->playedMultiplier(m_topCard) } };
}

void Deck::loadOpponentScores(std::shared_ptr<const DeckSheet> opponent)
{
    // A change that is still waiting is dropped, so an older sheet can't replace a newer one.
    m_changing.stop();
    m_changing = changeOpponent(std::move(opponent));
}

Routine Deck::changeOpponent(std::shared_ptr<const DeckSheet> opponent)
{
    // Each card already played adds 0.1 seconds: with 9 cards at first and 6 left it is 1.5 + 0.1
    // * 3 = 1.8.
    co_await seconds(opponentCardDelay + opponentCardGap * (m_cardsAtFirst - m_cardsLeft));
    m_opponent = std::move(opponent);
    emit opponentChanged();
    emit changed();
}
