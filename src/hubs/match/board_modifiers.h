#pragma once

#include "engine/component.h"
#include "rules/modified_sheet.h"

#include <QVariantList>

/** The combos, bubbles and ice that are seen on the sheet. They follow the sheets once the dice have arrived. */
class BoardModifiers : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QVariantList mine MEMBER m_mine NOTIFY changed) ///< see ModifierMark.qml; each keeps its place in the list
    Q_PROPERTY(QVariantList theirs MEMBER m_theirs NOTIFY changed)

public:
    explicit BoardModifiers(Game& game)
        : Component(game)
    {
    }
    static BoardModifiers* create(QQmlEngine* engine, QJSEngine*) { return singleFor<BoardModifiers>(engine); }

    void showPlayer(const ModifiedSheet& sheet);
    void showOpponent(const ModifiedSheet& sheet);
    /** The player has played on it. */
    void follow(std::shared_ptr<const ModifiedSheet> sheet);
    /** The opponent's dice have arrived on it. */
    void followOpponent(const ModifiedSheet& sheet) { showChanges(m_theirs, sheet); }

signals:
    void changed();

private:
    Routine catchUp(std::shared_ptr<const ModifiedSheet> sheet);
    void showChanges(QVariantList& marks, const ModifiedSheet& sheet);

    QVariantList m_mine, m_theirs;
    Routine m_following;
};
