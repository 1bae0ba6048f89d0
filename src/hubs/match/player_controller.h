#pragma once

#include "dice.h"
#include "engine/component.h"

#include <QPointer>
#include <QQmlListProperty>

class BaseUserGame;
class Board;
class MatchPlayer;
struct Round;

/**
 * The player's turn: five dice, what the next tap on the roll button does, the chosen category, the play.
 *
 * The kind of match rolls. What it says about the turn always wins: after each answer, and after a refusal, dice and counts
 * are those of its round. The device adds which dice are held and which category is chosen, also after a restart.
 * Sounds that belong to a step are played here, too.
 */
class PlayerController : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Match.turn")
    Q_PROPERTY(QQmlListProperty<Dice> dice READ diceProperty CONSTANT) ///< five, always the same objects
    Q_PROPERTY(bool canHold READ canHold NOTIFY changed) ///< dice lie on the table and can be tapped
    Q_PROPERTY(int rollCounter READ rollCounter NOTIFY changed) ///< rolls of this turn: 0 to 3, then 4 with the extra roll
    Q_PROPERTY(RollOffer rollOffer READ rollOffer NOTIFY changed)
    Q_PROPERTY(int rollPrice READ rollPrice NOTIFY changed) ///< gems; 0: it is free
    Q_PROPERTY(bool affordable READ isAffordable NOTIFY changed) ///< the player has that many; if not, a tap opens the shop
    Q_PROPERTY(bool canRoll READ canRoll NOTIFY changed) ///< the roll button takes taps
    Q_PROPERTY(bool rollPaused READ isRollPaused NOTIFY changed) ///< it costs, but a tap buys nothing yet
    Q_PROPERTY(bool canPlay READ canPlay NOTIFY changed)
    Q_PROPERTY(Guidance guidance READ guidance NOTIFY changed)

public:
    /** What the roll button is for. */
    enum RollOffer {
        NoRoll, ///< nothing: only a category can be played, or it isn't the player's turn
        Roll, ///< one of the three rolls of a turn
        ExtraRoll, ///< one more; the first in a match is free
        ResetTurn, ///< the whole turn anew
    };
    Q_ENUM(RollOffer)

    /** What a player who has never finished a turn should be pointed at. */
    enum Guidance { NoGuidance, GuideToRoll, GuideToDice, GuideToRules, GuideToPlay };
    Q_ENUM(Guidance)

    PlayerController(Game& game, MatchPlayer& player, Board& board, QObject* parent);

    /** Plays in this match from now on. */
    void init(BaseUserGame& game);
    /** It is the player's turn, which may be half played. */
    void begin();
    /** It is over: the device forgets it. Dice that fly to their cell still arrive. */
    void end();
    /** The match leaves the screen, and the table is empty at once. */
    void rest();
    /** Dice are in the air: what comes next has to wait. */
    bool isMoving() const { return m_motion.running(); }

    QQmlListProperty<Dice> diceProperty() { return { this, &m_dice }; }
    const QList<Dice*>& dice() const { return m_dice; }
    bool canHold() const;
    int rollCounter() const;
    RollOffer rollOffer() const;
    int rollPrice() const;
    bool isAffordable() const;
    bool canRoll() const;
    bool isRollPaused() const { return m_rollPaused; }
    bool canPlay() const;
    Guidance guidance() const;

    Q_INVOKABLE void onClickRoll();
    Q_INVOKABLE void pausePaying(); ///< for a moment a tap buys nothing: it may be meant for what was there before
    Q_INVOKABLE void onClickSaveDice(int index);
    Q_INVOKABLE void onClickPlay();
    Q_INVOKABLE void openShopPopup();
    void onGemBoughtSuccessful();

signals:
    void changed();
    void refused(); ///< a tap on a die that the match doesn't let the player hold or release
    void settled(); ///< all dice have landed
    void quorvo(); ///< … and show the same face: time for fireworks. Input is blocked for 1.6 seconds
    void fastQuorvo(); ///< the same where a clock runs: the dice only sparkle
    /**
     * The dice fly into the player's cell of that category, one every 0.1 s, and are gone from the table. The cell shows
     * its score 1.3 s later, when they have arrived.
     */
    void diceFly(const QList<int>& faces, int ruleIndex, int score);

private:
    enum class PlayingState {
        Finished, ///< it isn't the player's turn
        Play, ///< the player may do something
        Wait, ///< for the server, or for the dice to land
    };

    const Round& round() const;
    bool offersFreeRoll() const;
    void setState(PlayingState state);
    void restore();
    void clearTable();
    void offerRules();

    void onSelectRule(int ruleIndex);
    void onRoundReceived();
    void onRoundRefused(bool notEnoughGem);
    Routine settle();
    Routine pauseRoll();
    Routine restartRound();
    Routine flyToRule();
    Routine guide();

    int heldMask() const;
    QString savedDicesKey() const;
    QString choiceKey() const;
    void deletePrefs();
    void tell(const QString& message, const QString& title);
    void rememberFirstTimes();
    void reportHelp();
    void reportShortage();
    void reportOffer();
    void reportPlay(int ruleIndex, int score);

    MatchPlayer& m_player;
    Board& m_board;
    QPointer<BaseUserGame> m_game;
    QList<Dice*> m_dice;
    PlayingState m_state = PlayingState::Finished;
    QString m_savedDices; ///< "01001": those that the player holds
    RollOffer m_awaited = NoRoll; ///< what the server was asked for …
    int m_awaitedPrice = 0;
    bool m_awaitedFree = false;
    double m_spinStartTime = 0;
    bool m_guiding = false;
    bool m_rollPaused = false;
    double m_payableFrom = 0;
    double m_earlyTapTime = 0; ///< of the last tap before that
    Routine m_motion, m_guide;
};
