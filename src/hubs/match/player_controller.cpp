#include "player_controller.h"

#include "base_user_game.h"
#include "board.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/clock.h"
#include "engine/input_blocker.h"
#include "engine/preferences.h"
#include "engine/tap_run.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "match_player.h"
#include "wire/names.h"

static constexpr double minSpinDuration = 0.2; // seconds
static constexpr double landingGap = 0.07; // between two dice
static constexpr double quickLandingGap = 0.02;
static constexpr double quorvoTime = 1.6;
static constexpr double pauseBeforePaying = 1.5;
static constexpr double resetTime = 1;
static constexpr double flightTime = 1.02;
static constexpr double arrivalTime = 0.3;
static constexpr double guidanceDelay = 1;

static const QString noDiceSaved = "00000";
static const QString noChoice = "-1,-1";
static const QString guidanceOver = "gameplay_helper_effect";

static QString helpName(PlayerController::RollOffer offer)
{
    return offer == PlayerController::ExtraRoll ? "ExtraRoll" : "ResetRound";
}

static bool isGuided(const BaseUserGame& game)
{
    return game.traits.guides && !game.traits.hurries;
}

PlayerController::PlayerController(Game& game, MatchPlayer& player, Board& board, QObject* parent)
    : Component(game, parent)
    , m_player(player)
    , m_board(board)
{
    for (int i = 0; i < Round::diceCount; ++i)
        m_dice << new Dice(this);
    connect(&board, &Board::ruleClicked, this, &PlayerController::onSelectRule);
    connect(the<UserResourceManager>().gem, &NumericUserResource::amountChanged, this, &PlayerController::changed);
}

void PlayerController::init(BaseUserGame& game)
{
    m_game = &game;
    m_awaited = NoRoll;
    connect(&game, &BaseUserGame::roundReceived, this, &PlayerController::onRoundReceived);
    connect(&game, &BaseUserGame::roundRefused, this, &PlayerController::onRoundRefused);
    connect(&game, &BaseUserGame::nextRollChanged, this, &PlayerController::changed);
    connect(&game, &BaseUserGame::limitsChanged, this, [this] {
        if (m_state == PlayingState::Play) offerRules();
        emit changed();
    });
}

void PlayerController::begin()
{
    restore();
    pausePaying(); // a tap may have been meant for the opening
    reportShortage();
    m_guide.stop();
    if (isGuided(*m_game)) m_guide = guide();
}

void PlayerController::end()
{
    deletePrefs();
    if (!isMoving()) rest();
}

void PlayerController::rest()
{
    m_motion.stop();
    m_guiding = false;
    clearTable();
    m_board.offer(m_player.sheet(), {});
    setState(PlayingState::Finished);
}

void PlayerController::setState(PlayingState state)
{
    m_state = state;
    emit changed();
}

const Round& PlayerController::round() const
{
    static const Round none;
    return m_game ? m_game->currentRound : none;
}

/** The turn as the server knows it, with the player's holds and choice. */
void PlayerController::restore()
{
    m_motion.stop();
    if (!round().hasDice()) deletePrefs(); // they are of a turn whose end the device has missed
    const auto& preferences = the<Preferences>();
    m_savedDices = preferences.get(savedDicesKey(), noDiceSaved).leftJustified(Round::diceCount, '0', true);
    for (int i = 0; i < m_dice.size(); ++i) {
        Dice& die = *m_dice[i];
        die.value = round().hasDice() ? round().dice[size_t(i)] : 0;
        die.saved = m_savedDices[i] == '1';
        die.rolling = false;
        emit die.changed();
    }
    offerRules();
    const int choice = preferences.get(choiceKey(), noChoice).section(',', 0, 0).toInt();
    if (m_player.sheet().canPlay(choice)) m_board.select(choice);
    setState(PlayingState::Play);
}

void PlayerController::offerRules()
{
    m_board.offer(m_player.sheet(), round().dice, m_game->limits);
}

void PlayerController::clearTable()
{
    m_savedDices = noDiceSaved;
    for (Dice* die : m_dice) {
        die->value = 0;
        die->saved = die->rolling = false;
        emit die->changed();
    }
}

// ---- what can be done

bool PlayerController::canHold() const
{
    return m_state == PlayingState::Play && round().hasDice();
}

int PlayerController::rollCounter() const
{
    if (m_state == PlayingState::Finished) return 0;
    return round().canRoll() ? round().rollCount : Round::maxRollCount + (round().extraRollCount > 0);
}

PlayerController::RollOffer PlayerController::rollOffer() const
{
    if (m_state == PlayingState::Finished) return NoRoll;
    if (round().canRoll()) return Roll;
    if (round().mustPlayOnly()) return NoRoll;
    return round().canExtraRoll() ? ExtraRoll : ResetTurn;
}

bool PlayerController::offersFreeRoll() const
{
    return rollOffer() == ExtraRoll && round().isExtraRollFree();
}

int PlayerController::rollPrice() const
{
    switch (rollOffer()) {
    case ExtraRoll:
        return round().isExtraRollFree() ? 0 : m_game->gameData.extraRollPrice;
    case ResetTurn:
        return m_game->gameData.restartRoundPrice;
    default:
        return 0;
    }
}

bool PlayerController::isAffordable() const
{
    return m_awaited != NoRoll // what is awaited is paid for
        || the<UserResourceManager>().gem->covers(rollPrice());
}

bool PlayerController::canRoll() const
{
    return m_state == PlayingState::Play && rollOffer() != NoRoll && m_game->isNextRollReady() && m_game->limits.canRoll;
}

bool PlayerController::canPlay() const
{
    return m_state == PlayingState::Play && m_board.selectedRule() >= 0 && m_game->isNextRollReady();
}

// ---- holding and rolling

void PlayerController::onClickSaveDice(int index)
{
    if (!canHold()) return;
    Dice& die = *m_dice.at(index);
    const TurnLimits& limits = m_game->limits;
    if (die.saved ? !limits.canRelease : !(limits.dice & 1 << index)) return emit refused();
    die.saved = !die.saved;
    m_savedDices[index] = die.saved ? '1' : '0';
    the<Preferences>().set(savedDicesKey(), m_savedDices);
    the<AudioManager>().play("SaveDice");
    emit die.changed();
    emit changed();
}

int PlayerController::heldMask() const
{
    int mask = 0;
    for (int i = 0; i < m_dice.size(); ++i)
        if (m_dice[i]->saved) mask |= 1 << i;
    return mask;
}

void PlayerController::onClickRoll()
{
    if (!canRoll()) return;
    if (m_rollPaused) { // a finger that taps on never pays, and a calm player needn't wait long
        const double now = clock().time();
        const bool tapsOn = now < std::exchange(m_earlyTapTime, now) + TapRun::longestPause;
        m_payableFrom = std::max(m_payableFrom, now + (tapsOn ? pauseBeforePaying : TapRun::longestPause));
        return;
    }
    const int held = heldMask();
    if (held && !round().canHold(held)) return tell("all_dice_selected", "attention");
    if (!isAffordable()) return openShopPopup();

    m_awaited = rollOffer();
    m_awaitedPrice = rollPrice();
    m_awaitedFree = offersFreeRoll();
    m_board.offer(m_player.sheet(), {});
    the<Preferences>().remove(choiceKey());
    if (m_awaited != ResetTurn) {
        m_spinStartTime = clock().time();
        for (Dice* die : m_dice) {
            die->rolling = !die->saved;
            emit die->changed();
        }
    }
    setState(PlayingState::Wait);

    if (m_awaited == Roll)
        m_game->rollDice(held);
    else if (m_awaited == ExtraRoll)
        m_game->extraRollDice(held, m_awaitedPrice);
    else
        m_game->resetRound(m_awaitedPrice);
}

void PlayerController::onRoundReceived()
{
    if (m_awaited == NoRoll) return;
    reportHelp();
    m_motion = std::exchange(m_awaited, NoRoll) == ResetTurn ? restartRound() : settle();
}

/** The dice land on the server's faces, one after the other. */
Routine PlayerController::settle()
{
    const std::vector<int> faces = round().dice; // another turn may be told while these still land
    const double rest = m_spinStartTime + minSpinDuration - clock().time();
    if (rest > 0) co_await seconds(rest);
    the<AudioManager>().play("Dice");
    const double gap = m_game->traits.hurries ? quickLandingGap : landingGap;
    for (int i = 0; i < m_dice.size(); ++i) {
        Dice& die = *m_dice[i];
        if (!die.rolling) continue;
        die.value = faces.at(size_t(i));
        die.rolling = false;
        emit die.changed();
        co_await seconds(gap);
    }
    co_await seconds(Dice::landingTime - gap);

    offerRules();
    emit settled();
    if (isFiveOfAKind(round().dice)) {
        for (Dice* die : m_dice) { // they hold themselves; what the player has held stays as it is
            die->saved = true;
            emit die->changed();
        }
        the<AudioManager>().play("Quorvo");
        if (m_game->traits.hurries) {
            emit fastQuorvo();
        } else {
            const InputBlock block = the<InputBlocker>().block(this, "five of a kind");
            emit quorvo();
            co_await seconds(quorvoTime);
        }
    }
    pausePaying();
    setState(PlayingState::Play);
    reportOffer();
}

void PlayerController::pausePaying()
{
    if (rollPrice() == 0) return;
    m_payableFrom = clock().time() + pauseBeforePaying;
    if (!m_rollPaused) pauseRoll();
}

Routine PlayerController::pauseRoll()
{
    m_rollPaused = true;
    emit changed();
    co_await until([this] { return rollPrice() == 0 || clock().time() >= m_payableFrom; });
    m_rollPaused = false;
    emit changed();
}

Routine PlayerController::restartRound()
{
    the<AudioManager>().play("ResetTurn");
    deletePrefs();
    clearTable();
    co_await seconds(resetTime);
    setState(PlayingState::Play);
}

/** The dice stop where they were. */
void PlayerController::onRoundRefused(bool notEnoughGem)
{
    m_awaited = NoRoll;
    restore();
    if (notEnoughGem) openShopPopup();
}

void PlayerController::openShopPopup()
{
    the<RouteManager>().open("Shop/InGame");
}

void PlayerController::onGemBoughtSuccessful()
{
    if (!m_game || rollPrice() == 0) return;
    the<Analytics>().desingEvent("Shop:BuyDice:" + helpName(rollOffer()) + ':' + nameOf(m_game->gameData.gameType));
}

void PlayerController::tell(const QString& message, const QString& title)
{
    DialogMessage::show(game(), { .message = message, .title = title });
}

// ---- choosing and playing

void PlayerController::onSelectRule(int ruleIndex)
{
    if (!canHold()) return;
    m_board.select(ruleIndex);
    const RuleScore score = m_player.sheet().score(ruleIndex, round().dice);
    const QString extra = QString::number(score.gainedExtraQuorvo ? quorvoScore : 0);
    the<Preferences>().set(choiceKey(), QString("%1,%2%3").arg(ruleIndex).arg(score.shown).arg(extra));
    emit changed();
}

void PlayerController::onClickPlay()
{
    if (!canPlay()) return;
    const int ruleIndex = m_board.selectedRule();
    const std::vector<int> dice = round().dice;
    const RuleScore score = m_player.sheet().score(ruleIndex, dice);
    if (!m_game->traits.teaches) {
        rememberFirstTimes();
        reportPlay(ruleIndex, score.stored);
    }

    the<AudioManager>().play("Click");
    the<AudioManager>().play("RoundPlayed");
    emit diceFly({ dice.begin(), dice.end() }, ruleIndex, score.shown);
    clearTable();
    m_board.close();
    m_player.play(ruleIndex, score.stored, score.gainedExtraQuorvo);
    m_motion = flyToRule();
    setState(PlayingState::Finished);
    m_game->playRound(ruleIndex, score);
}

void PlayerController::rememberFirstTimes()
{
    QStringList firstTimes { "rc_canbe_show" }; // what a match hasn't explained is left for the next one
    if (!m_game->traits.hurries) firstTimes << "tutorial_dialog_shown";
    if (isGuided(*m_game)) firstTimes << guidanceOver;
    for (const QString& firstTime : firstTimes)
        if (!the<Preferences>().has(firstTime)) the<Preferences>().set(firstTime, 1);
}

Routine PlayerController::flyToRule()
{
    co_await seconds(flightTime + arrivalTime);
    m_board.offer(m_player.sheet(), {});
    m_board.showPlayer(m_player.sheet());
    m_player.showBonus();
}

// ---- the first turn

Routine PlayerController::guide()
{
    m_guiding = false;
    co_await seconds(guidanceDelay);
    while (m_state != PlayingState::Finished && !the<Preferences>().has(guidanceOver)) {
        co_await endOfFrame(); // whoever else explains something has begun by then
        const bool isAlone = !the<InputBlocker>().blocked() && !the<DialogManager>().isBusy();
        if (std::exchange(m_guiding, isAlone) != isAlone) emit changed();
    }
}

PlayerController::Guidance PlayerController::guidance() const
{
    if (!m_guiding || m_state != PlayingState::Play || the<Preferences>().has(guidanceOver)) return NoGuidance;
    if (canPlay()) return GuideToPlay;
    if (!round().hasDice()) return GuideToRoll;
    if (!round().canRoll()) return GuideToRules;
    return heldMask() ? GuideToRoll : GuideToDice;
}

// ---- what the device remembers of a turn

QString PlayerController::savedDicesKey() const
{
    return m_game->uniqueGameLabel() + "_saved_dices";
}

QString PlayerController::choiceKey() const
{
    return m_game->uniqueGameLabel() + "_last_rule_index";
}

void PlayerController::deletePrefs()
{
    the<Preferences>().remove(savedDicesKey());
    the<Preferences>().remove(choiceKey());
}

// ---- analytics

/** Only an extra roll is ever free: a reset is bought, whatever its price. */
static QString helpEvent(const BaseUserGame& game, PlayerController::RollOffer offer, bool isFree)
{
    return "Game:" + nameOf(game.gameData.gameType) + ':' + helpName(offer) + (isFree ? ":Free" : ":WithDice");
}

void PlayerController::reportHelp()
{
    if (m_awaited == Roll) return;
    const MatchTraits& traits = m_game->traits;
    if (!m_awaitedFree && traits.forClan)
        the<Analytics>().sinkEvent(Currency::gem, m_awaitedPrice, ResourceSource::Clan, helpName(m_awaited));
    if (!m_awaitedFree && (!traits.forClan || m_awaited != ExtraRoll)) // a clan's reset is booked both ways
        the<Analytics>().sinkEvent(Currency::gem, m_awaitedPrice, traits.spendingSource,
            traits.spendingPrefix + helpName(m_awaited) + traits.spendingSuffix);
    the<Analytics>().desingEvent(helpEvent(*m_game, m_awaited, m_awaitedFree) + ":Used");
}

void PlayerController::reportShortage()
{
    if (isAffordable()) return;
    the<Analytics>().desingEvent("Shop:NoDice:" + helpName(rollOffer()) + ':' + nameOf(m_game->gameData.gameType));
}

void PlayerController::reportOffer()
{
    if (rollOffer() == NoRoll || rollOffer() == Roll) return;
    reportShortage();
    the<Analytics>().desingEvent(helpEvent(*m_game, rollOffer(), offersFreeRoll()) + ":Reached");
}

void PlayerController::reportPlay(int ruleIndex, int score)
{
    const QString rule = nameOf(Rules(m_player.sheet().board().rules.at(size_t(ruleIndex))));
    if (score > 0)
        the<Analytics>().desingEvent("Round:Played:" + rule, score);
    else
        the<Analytics>().desingEvent("Round:Skipped:" + rule);
}
