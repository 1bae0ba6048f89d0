#include "realtime_user_game.h"

#include "ads/ads.h"
#include "data/database.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "data/reward_conversion.h"
#include "data/server_variables.h"
#include "hot_duel_end_page.h"
#include "in_game_dialog_message.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/toast.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "match/board_modifiers.h"
#include "match/match.h"
#include "match/match_end.h"
#include "tournaments/tournaments_manager.h"
#include "turn_clock.h"

#include <cmath>

static constexpr double duelResultDelay = 4; // seconds, in which the last move is seen
static constexpr double duelRetryDelay = 2;
static constexpr int duelResultTries = 3;
static const QString duelTimeoutEvent = "HotDuel:Buttons:inGame:Timeout";

RealtimeUserGame::RealtimeUserGame(Game& game, const std::shared_ptr<TableChoice>& choice, const RealtimeMatchFound& found)
    : BaseUserGame(game)
    , m_handler(the<RealtimeGameRequestHandler>())
    , m_clock(the<TurnClock>())
    , m_choice(choice)
    , m_isFirst(found.isFirst)
    , m_changeTurnDelay(the<ServerVariables>().getValue("hot_duel_turn_timeout_seconds", 2))
    , m_confirmed(
          choice->table.gameBoard, {}, ruleModifierStringToList(choice->table.ruleModifiers).value_or(RuleModifiers()))
    , m_player(std::make_shared<DuelSheet>(m_confirmed))
    , m_rival(m_confirmed)
{
    id = 1;
    // In a tournament, help costs what that says, not the table
    const auto* tournament = the<TournamentsManager>().getTournamentControllerById(choice->tournamentId());
    const int definition = tournament ? tournament->data().gameDataId : choice->table.gameId;
    gameData = the<Database>().get<GameDataManager>().get(definition).value_or(GameData());
    gameData.gameType = GameType::RealTime;
    opponent = found.rival;
    playerSheet = m_player;
    currencyRuleIndexes = found.currencyRuleIndexes;
    opponentSheet = std::make_shared<DuelSheet>(m_rival);
    traits.boardView = "Duel/DuelBoard";
    traits.tournament = TournamentType::Realtime;
    traits.overlayView = "Duel/DuelOverlay";
    traits.hurries = true;
    traits.allowsChallenge = false;
    traits.isFree = choice->isFree;
    traits.experienceFollows = true;
    traits.spendingSource = ResourceSource::Realtime;
    traits.spendingSuffix = QString("_Table%1").arg(choice->table.id);
    traits.origin = MatchOrigin { ResourceSource::Realtime, "EndGame", "Rewards" + traits.spendingSuffix };
    subscribe();
}

void RealtimeUserGame::subscribe()
{
    using Handler = RealtimeGameRequestHandler;
    connect(&m_handler, &Handler::nextRoundDataReceive, this, &RealtimeUserGame::nextRoundDataReceive);
    connect(&m_handler, &Handler::playRoundReceive, this, &RealtimeUserGame::roundPlayReceive);
    connect(&m_handler, &Handler::rivalRoundPlayedReceive, this, &RealtimeUserGame::rivalRoundPlayedReceive);
    connect(&m_handler, &Handler::gameFinishedReceive, this, &RealtimeUserGame::gameFinishReceive);
    connect(&the<HomeData>(), &HomeData::received, this, [this] { m_mayHoldRewards = true; });
    connect(&m_handler, &Handler::rivalGaveUp, this, [this] {
        m_fetching.stop(); // whatever was asked before this came too early
        the<Toast>().showText(
            the<LocalizationManager>().of("duel_rival_gave_up", { PlayerCard::of(game(), opponent).name }));
        close();
    });
    connect(&m_clock, &TurnClock::timeUp, this, &RealtimeUserGame::timeUp);
    connect(&m_clock, &TurnClock::began, this, [this] {
        if (m_clock.isPlayerTurn())
            emit turnBegan();
        else
            emit turnPassed(0);
    });
    connect(the<Match>().lastMove(), &OpponentController::arrived, this,
        [this] { the<BoardModifiers>().followOpponent(m_rival); });
    connect(&the<TournamentsManager>(), &TournamentsManager::stateChanged, this,
        [this](int tournamentId, TournamentState state) {
            if (tournamentId == m_choice->table.tournamentId && state == TournamentState::Finished)
                the<Toast>().show("tournament_time_finished"); // the duel goes on
        });
}

void RealtimeUserGame::init()
{
    the<BoardModifiers>().showPlayer(*m_player);
    the<BoardModifiers>().showOpponent(m_rival);
    the<InGameDialogMessage>().reset();
    if (m_choice->isFree) the<Ads>().requestInterstitialAds(Ads::EndFreeGame);
    m_clock.init(m_choice->table.roundTime, std::min(m_choice->table.missedRoundLimit, int(m_player->stored().size())));
    startTurn(m_isFirst, 0);
}

// ---- dice

void RealtimeUserGame::setRound(const RoundData& round)
{
    m_roundData = round;
    currentRound = round.round();
    emit nextRollChanged();
}

void RealtimeUserGame::nextRoundDataReceive(const QString& nextRoll)
{
    // A roll that waited for the link counts for the turn in which it arrives: it has used up the dice that lay ready
    const QString ready = m_roundData.nextRoll.value_or(m_openDice);
    const bool isRolled = m_openRoll && m_openRoll != m_turns && m_clock.isPlayerTurn() && ready != nextRoll;
    if (isRolled) {
        m_roundData.nextRoll = ready;
        m_roundData.onRoll(0);
    }
    m_roundData.nextRoll = nextRoll;
    setRound(m_roundData);
    if (isRolled && m_clock.isRunning()) emit turnBegan();
}

void RealtimeUserGame::rollDice(int heldDice)
{
    RoundData rolled = m_roundData;
    rolled.onRoll(heldDice);
    m_openRoll = m_turns;
    m_openDice = m_roundData.nextRoll.value();
    takeBackIfRefused(m_handler.roll(heldDice), m_roundData);
    setRound(rolled);
    emit roundReceived();
}

void RealtimeUserGame::extraRollDice(int heldDice, int price)
{
    if (m_roundData.freeRollUsed) m_handler.extraRoll(heldDice, price); // if it is refused, so is the roll
    rollDice(heldDice);
}

void RealtimeUserGame::resetRound(int price)
{
    RoundData anew = m_roundData;
    anew.onResetRound();
    takeBackIfRefused(m_handler.restartRound(price), m_roundData);
    setRound(anew);
    emit roundReceived();
}

void RealtimeUserGame::playRound(int ruleIndex, const RuleScore&)
{
    m_clock.stop();
    m_playIsOpen = true;
    takeBackIfRefused(m_handler.playRound(ruleIndex), m_roundData);
}

/** It may be over, which the server will tell. If it isn't, the turn goes on from before that move. */
Routine RealtimeUserGame::takeBackIfRefused(Reply reply, RoundData before)
{
    const int turn = m_turns;
    const Answer<> answer = co_await reply;
    m_openRoll = 0;
    if (!answer) { // unless newer dice have come, it has used up none, whichever turn it is now
        if (m_roundData.nextRoll) before.nextRoll = m_roundData.nextRoll;
        m_roundData.nextRoll = before.nextRoll;
        emit nextRollChanged();
    }
    if (answer || answer.restarts) co_return;
    askForResult();
    if (!answer.refused() || turn != m_turns) co_return;
    if (std::exchange(m_playIsOpen, false)) *m_player = m_confirmed;
    showPlayer();
    if (m_closed) co_return;
    the<Toast>().show("move_refused");
    setRound(before);
    m_clock.resume();
}

// ---- turns

void RealtimeUserGame::startTurn(bool playerTurn, double elapsed)
{
    ++m_turns;
    m_closed = false;
    m_roundData.onRoundPlayed();
    setRound(m_roundData);
    emit turnAnnounced(playerTurn);
    m_clock.startRound(playerTurn, m_changeTurnDelay + elapsed, m_changeTurnDelay);
}

void RealtimeUserGame::startTurnAfter(const RealtimePlayRoundResponse& turn, bool playerTurn)
{
    m_clock.showTimeouts(m_player->misses(), m_rival.misses());
    if (turn.wasLastRound) return close();
    const double elapsed = double(the<NetworkTime>().now().toMSecsSinceEpoch()) - double(turn.turnTime); // any number comes
    startTurn(playerTurn, std::trunc(elapsed / 1000));
}

void RealtimeUserGame::roundPlayReceive(const RealtimePlayRoundResponse& turn, bool needFix)
{
    if (!m_player->has(turn.ruleIndex) || !std::exchange(m_playIsOpen, false)) return; // or the rival's next turn has told
    if (needFix) {
        the<Analytics>().desingEvent(duelTimeoutEvent);
        *m_player = m_confirmed;
        m_player->miss(turn.ruleIndex);
    }
    const bool differs = m_player->stored().at(size_t(turn.ruleIndex)) != turn.score;
    m_player->rewrite(turn.ruleIndex, turn.score, m_player->hasExtraQuorvo(turn.ruleIndex), needFix);
    m_player->scatterBubble(turn.bubblePopResult);
    m_confirmed = *m_player;
    if (needFix || differs)
        showPlayer();
    else
        the<BoardModifiers>().follow(m_player);
    startTurnAfter(turn, false);
}

void RealtimeUserGame::rivalRoundPlayedReceive(const RealtimePlayRoundResponse& turn)
{
    if (!m_rival.has(turn.ruleIndex)) return;
    m_fetching.stop();
    takeRivalTurn(turn);

    // The player's last turn was either missed, or is the play whose reply never came
    const bool wasOpen = std::exchange(m_playIsOpen, false);
    if (wasOpen && turn.missedRoundCount == m_confirmed.misses()) m_confirmed = *m_player;
    m_confirmed.catchUp(turn.missedRoundCount);
    if (m_clock.isPlayerTurn() || m_player->stored() != m_confirmed.stored()) {
        *m_player = m_confirmed;
        showPlayer();
    }
    startTurnAfter(turn, true);
}

void RealtimeUserGame::takeRivalTurn(const RealtimePlayRoundResponse& turn)
{
    const std::vector<int> dice = RoundData::parseRollString(turn.roll);
    const bool extraQuorvo = !dice.empty() && m_rival.score(turn.ruleIndex, dice).gainedExtraQuorvo;
    const std::vector<int> guessed = std::exchange(m_guessedMisses, {});
    const bool isShown = dice.empty() && guessed == std::vector { turn.ruleIndex };
    if (!isShown) {
        for (const int cell : guessed)
            m_rival.rewrite(cell, Sheet::notPlayed);
        if (guessed.empty()) m_rival.play(turn.ruleIndex, turn.score, extraQuorvo); // else the guess has moved the modifiers
        m_rival.rewrite(turn.ruleIndex, turn.score, extraQuorvo, dice.empty());
    }
    m_rival.scatterBubble(turn.bubblePopResult);
    m_rival.catchUp(turn.rivalMissedRoundCount);
    if (!isShown)
        showRivalMove(turn.ruleIndex, dice.empty() ? QString() : turn.roll);
    else if (the<Match>().lastMove()->stage() != OpponentController::Showing) // it was seen without the bubble's combos
        the<BoardModifiers>().showOpponent(m_rival);
}

void RealtimeUserGame::timeUp(double overrun)
{
    const bool playerTurn = m_clock.isPlayerTurn();
    DuelSheet& sheet = playerTurn ? *m_player : m_rival;
    const int cell = sheet.firstOpenCell();
    if (cell < 0) return close();
    sheet.miss(cell);
    if (playerTurn) {
        the<Analytics>().desingEvent(duelTimeoutEvent);
        showPlayer();
    } else {
        m_guessedMisses.push_back(cell);
        showRivalMove(cell, {});
    }
    m_clock.showTimeouts(m_player->misses(), m_rival.misses());
    if (isLastRound()) return close(2 * m_changeTurnDelay); // by then the server has seen it, too
    startTurn(!playerTurn, overrun);
}

void RealtimeUserGame::showPlayer()
{
    the<BoardModifiers>().showPlayer(*m_player);
    emit playerOverruled();
}

void RealtimeUserGame::showRivalMove(int cell, const QString& dice)
{
    emit opponentMoved({ cell, dice, m_rival.stored().at(size_t(cell)), false, std::make_shared<DuelSheet>(m_rival) });
}

// ---- the end

bool RealtimeUserGame::isLastRound() const
{
    const bool isFull = m_player->openCells() == 0 && m_rival.openCells() == 0;
    return isFull || outOfTime() != MatchResult::Nobody;
}

/** Who has lost by missed turns. */
MatchResult::Side RealtimeUserGame::outOfTime() const
{
    const auto isOut = [this](const DuelSheet& sheet) { return sheet.misses() >= m_choice->table.missedRoundLimit; };
    return isOut(*m_player) ? MatchResult::Me : isOut(m_rival) ? MatchResult::Opponent : MatchResult::Nobody;
}

bool RealtimeUserGame::holdsBack()
{
    if (m_gameFinishSent) return false;
    askToGiveUp();
    return true;
}

Routine RealtimeUserGame::askToGiveUp()
{
    const auto* question = DialogMessage::show(
        game(), { .message = "sure_exit_ingame", .buttons = { "yes", "no" }, .title = "sure", .destructive = 0 });
    if (co_await question->answer() != 0 || m_gameFinishSent) co_return;
    the<Analytics>().desingEvent("HotDuel:Buttons:inGame:Resign");
    const Answer<> answer = co_await m_handler.giveUp();
    if (answer.lost()) co_return askForResult();
    if (answer) the<Toast>().show("duel_gave_up");
    close(); // also when the server doesn't know this duel
}

void RealtimeUserGame::close(double wait)
{
    if (m_gameFinishSent) return;
    if (!std::exchange(m_closed, true)) {
        m_fetching.stop(); // what was asked during a turn was asked too early
        if (outOfTime() == MatchResult::Me) the<Toast>().show("duel_out_of_time"); // the last move tells of the rival
    }
    m_clock.stop();
    if (the<Match>().turn()->rollOffer() != PlayerController::NoRoll) emit playerOverruled();
    emit closed();
    askForResult(wait);
}

void RealtimeUserGame::askForResult(double wait)
{
    if (m_gameFinishSent || m_fetching.running()) return; // who gives up again doesn't begin its tries anew
    m_fetching = fetchResult(wait);
}

Routine RealtimeUserGame::fetchResult(double wait)
{
    if (wait > 0) co_await seconds(wait);
    for (int tries = 0; tries < duelResultTries; ++tries) {
        const auto answer = co_await m_handler.isGameFinished();
        if (answer.restarts || !m_closed) co_return; // no refusal ends a duel whose turns go on
        co_await seconds(duelRetryDelay);
    }
    m_closed = m_gameFinishSent = true; // the server knows nothing of this duel
    m_handler.disconnect(this);
    m_clock.stop();
    the<DialogManager>().closeAll();
    co_await DialogMessage::show(game(), { .message = "duel_is_gone", .title = "sorry" })->answer();
    the<Loading>().loadScene("Menu");
}

void RealtimeUserGame::gameFinishReceive(const RealtimeGameResult& result)
{
    m_closed = m_gameFinishSent = true;
    m_fetching.stop();
    m_handler.disconnect(this);
    m_clock.stop();
    const PiggyCurrent& piggy = result.piggyRewards;
    bookMatchEnd(game(), toChanges(game(), result.rewards), PiggyCurrent { piggy.value, piggy.sumValue + piggy.value });
    if (m_mayHoldRewards) the<HomeData>().request(); // then they may be counted twice now
    emit ended(duelResultDelay, [this, result] { handleGameResultDisplay(result); });
}

Routine RealtimeUserGame::handleGameResultDisplay(RealtimeGameResult result)
{
    the<DialogManager>().closeAll();
    the<InGameDialogMessage>().reset();
    if (m_choice->isFree && result.showAd) {
        if (the<Ads>().requestInterstitialAds(Ads::EndFreeGame))
            co_await ::ended(the<Ads>().showInterstitialAds(Ads::EndFreeGame));
        else
            qInfo("Ad not ready - proceeding without advertisement");
    }
    HotDuelEndPage::show(game(), m_choice, result, opponent, outOfTime());
}
