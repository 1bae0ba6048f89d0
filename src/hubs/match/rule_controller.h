#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

#include "rules/scoring.h"
#include "rules/sheet.h"

/**
 * One category of the score sheet, with the cells of both players.
 *
 * Scores are -1 where nothing has been played. They are those that a cell shows: what a further five of a kind earns on
 * top is told by `extraQuorvo`, a small "+50". It shows what the `Board` says and tells it of taps.
 */
class RuleController : public QObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int ruleIndex READ ruleIndex CONSTANT) ///< its place on the board
    Q_PROPERTY(QString title READ title CONSTANT) ///< keys of texts
    Q_PROPERTY(QString info READ info CONSTANT)
    Q_PROPERTY(QString icon READ icon CONSTANT) ///< a picture of the game
    Q_PROPERTY(QList<int> exampleDice READ exampleDice CONSTANT) ///< a roll that explains the category …
    Q_PROPERTY(QList<bool> exampleCounts READ exampleCounts CONSTANT) ///< … and which of its dice count

    Q_PROPERTY(int score READ score NOTIFY changed) ///< the player's
    Q_PROPERTY(bool extraQuorvo READ extraQuorvo NOTIFY changed)
    Q_PROPERTY(bool missed READ wasMissed NOTIFY changed) ///< filled when the time was up
    Q_PROPERTY(bool opponentMissed READ opponentMissed NOTIFY changed)
    Q_PROPERTY(bool carriesCurrency MEMBER m_carriesCurrency NOTIFY changed) ///< of the battle pass, see CurrencyMark
    Q_PROPERTY(int opponentScore READ opponentScore NOTIFY changed)
    Q_PROPERTY(bool opponentExtraQuorvo READ opponentExtraQuorvo NOTIFY changed)
    Q_PROPERTY(bool opponentPlayedLast READ opponentPlayedLast NOTIFY changed)

    Q_PROPERTY(bool selectable READ isSelectable NOTIFY changed) ///< it can be chosen for the dice on the table
    Q_PROPERTY(bool selected READ isSelected NOTIFY changed)
    Q_PROPERTY(int preview READ preview NOTIFY changed) ///< what those dice would earn; only the selected one tells
    Q_PROPERTY(int hint READ hint NOTIFY changed) ///< the same of one that isn't selected, where the match tells it
    Q_PROPERTY(bool previewExtraQuorvo READ previewExtraQuorvo NOTIFY changed) ///< … and 50 more

public:
    RuleController(int ruleIndex, Rules rule, QObject* parent);

    int ruleIndex() const { return m_ruleIndex; }
    QString title() const;
    QString info() const;
    QString icon() const;
    QList<int> exampleDice() const;
    QList<bool> exampleCounts() const;

    int score() const { return m_mine.score; }
    bool extraQuorvo() const { return m_mine.extraQuorvo; }
    bool wasMissed() const { return m_mine.missed; }
    bool opponentMissed() const { return m_theirs.missed; }
    int opponentScore() const { return m_theirs.score; }
    bool opponentExtraQuorvo() const { return m_theirs.extraQuorvo; }
    bool opponentPlayedLast() const { return m_opponentPlayedLast; }
    bool isSelectable() const { return m_selectable; }
    bool isSelected() const { return m_selected; }
    int preview() const { return m_selected ? m_preview.score : Sheet::notPlayed; }
    int hint() const { return m_tellsScore && !m_selected ? m_preview.score : Sheet::notPlayed; }
    bool previewExtraQuorvo() const { return m_selected && m_preview.extraQuorvo; }

    Q_INVOKABLE void onClickRule();

signals:
    void changed();
    void clicked();

private:
    friend class Board;
    struct Cell {
        int score = Sheet::notPlayed;
        bool extraQuorvo = false;
        bool missed = false;
    };
    Cell played(const Sheet& sheet) const;

    const int m_ruleIndex;
    const Rules m_rule;
    Cell m_mine, m_theirs, m_preview;
    bool m_opponentPlayedLast = false;
    bool m_carriesCurrency = false;
    bool m_selectable = false;
    bool m_tellsScore = false;
    bool m_selected = false;
};
