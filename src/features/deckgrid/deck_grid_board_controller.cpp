/*
 * Builds the decks of a game and passes its events on to them. `init` has to come before any play,
 * since it stores the sheet and grid that the other steps read. A played card is shown by the
 * routine in `m_playing`, once the dice are still, and the combos follow it. The board's selection
 * sets `m_currentDeck`, which `onExit` spares, and an empty scene name clears the table.
 */
#include "deck_grid_board_controller.h"

#include "kit/audio_manager.h"
#include "kit/loading.h"
#include "match/match.h"

static constexpr double comboDelay = 0.2; // seconds, after the card has left

DeckGridBoardController::DeckGridBoardController(Game& game)
    : Component(game)
{
    const Board* board = the<Match>().board();
    connect(board, &Board::selectionChanged, this, [this, board] {
        // A negative rule means that nothing is selected. The last deck is kept then, because
        // `onExit` still needs it.
        if (board->selectedRule() >= 0) m_currentDeck = m_grid.ruleIndexToDeckIndex(board->selectedRule());
    });
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        if (the<Loading>().scene().isEmpty()) clear();
    });
}

void DeckGridBoardController::clear()
{
    // The routine looks up a deck after its wait, so it must stop before the list is emptied.
    m_playing.stop();
    m_currentDeck = -1;
    // The list is empty before the first deck goes, and `deleteLater` keeps the decks alive until
    // control is back in the event loop, after `decksChanged` has been emitted.
    for (Deck* deck : std::exchange(m_decks, {}))
        deck->deleteLater();
    emit decksChanged();
}

void DeckGridBoardController::init(
    std::shared_ptr<const DeckSheet> sheet, const std::shared_ptr<const DeckSheet>& opponent, bool isFree)
{
    clear();
    m_sheet = std::move(sheet);
    m_grid = m_sheet->grid();
    m_isFree = isFree;
    for (int deck = 0; deck < int(m_grid.decks.size()); ++deck)
        m_decks << new Deck(game(), deck, *m_sheet, opponent, this);
    emit decksChanged();
    showCombos();
}

void DeckGridBoardController::showCombos()
{
    m_combos.clear();
    for (const RuleModifier& combo : m_sheet->combos())
        m_combos << QVariantMap { { "deck", combo.cell() }, { "multiplier", combo.multiplier() },
            { "step", combo.nextStep() }, { "travels", combo.travels() }, { "disabled", combo.disabled } };
    emit combosChanged();
}

void DeckGridBoardController::rulePlay(int ruleIndex, const RuleScore& score)
{
    m_playing = showPlay(ruleIndex, score);
}

// The score is a copy, as it is used after the wait, when the caller's may be gone.
Routine DeckGridBoardController::showPlay(int ruleIndex, RuleScore score)
{
    co_await until([this] { return !the<Match>().turn()->isMoving(); });
    m_decks.at(m_grid.ruleIndexToDeckIndex(ruleIndex))->ruleCardRulePlayed(*m_sheet, score);
    co_await seconds(comboDelay);
    showCombos();
}

void DeckGridBoardController::loadOpponentScores(const std::shared_ptr<const DeckSheet>& opponent)
{
    for (Deck* deck : std::as_const(m_decks))
        deck->loadOpponentScores(opponent);
    the<AudioManager>().play("BonusStar");
}

void DeckGridBoardController::onRevive()
{
    for (Deck* deck : std::as_const(m_decks))
        deck->unlock();
}

void DeckGridBoardController::onExit()
{
    // If no deck was ever chosen, `m_currentDeck` is -1 and matches none, so the lock goes to them
    // all.
    for (int deck = 0; deck < m_decks.size(); ++deck)
        if (deck != m_currentDeck) m_decks[deck]->lock(Deck::Locked);
}
