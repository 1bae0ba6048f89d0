#pragma once

#include "dice.h"
#include "engine/component.h"

#include <QQmlListProperty>

/**
 * The player's turn: five dice, what the next tap on the roll button does, the chosen category, the play.
 *
 * The server rolls. What it says about the turn always wins: after each answer, and after a refusal, dice, counts and
 * holds are those of its round. Sounds that belong to a step are played here, too.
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
    Q_PROPERTY(bool affordable READ isAffordable NOTIFY changed) ///< the player has that many; a tap tells if not
    Q_PROPERTY(bool canRoll READ canRoll NOTIFY changed) ///< the roll button takes taps
    Q_PROPERTY(bool canPlay READ canPlay NOTIFY changed)
    Q_PROPERTY(Guidance guidance READ guidance NOTIFY guidanceChanged)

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

    using Component::Component;

    QQmlListProperty<Dice> diceProperty() { return { this, &m_dice }; }
    bool canHold() const;
    int rollCounter() const { return m_rollCounter; }
    RollOffer rollOffer() const;
    int rollPrice() const;
    bool isAffordable() const;
    bool canRoll() const;
    bool canPlay() const;
    Guidance guidance() const;

    Q_INVOKABLE void onClickRoll();
    Q_INVOKABLE void onClickSaveDice(int index);
    Q_INVOKABLE void onClickPlay();

signals:
    void changed();
    void guidanceChanged();
    void settled(); ///< all dice have landed
    void quorvo(); ///< … and show the same face: time for fireworks. Input is blocked for `quorvoTime` seconds
    /**
     * The dice fly into the player's cell of that category, one every 0.1 s, and are gone from the table. The cell shows
     * its score when they have landed.
     */
    void diceFly(const QList<int>& faces, int ruleIndex, int score);

private:
    QList<Dice*> m_dice;
    int m_rollCounter = 0;
};
