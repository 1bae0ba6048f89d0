#pragma once

#include "engine/component.h"

/** After a zero: to go on for gems, or to leave. It is a panel of the table, so that the decks stay in sight. */
class ReviveDialog : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool open READ isOpen NOTIFY changed)
    Q_PROPERTY(int reviveCost MEMBER m_reviveCost NOTIFY changed) ///< gems
    Q_PROPERTY(int revivesLeft MEMBER m_revivesLeft NOTIFY changed) ///< with none, there is only the way out

public:
    explicit ReviveDialog(Game& game)
        : Component(game)
    {
    }
    static ReviveDialog* create(QQmlEngine* engine, QJSEngine*) { return singleFor<ReviveDialog>(engine); }

    void show(int reviveCost, int revivesLeft);
    void hide();
    bool isOpen() const { return m_open; }

    Q_INVOKABLE void onClickContinue();
    Q_INVOKABLE void onClickExit();
    Q_INVOKABLE void onClickGems();

signals:
    void changed();
    // It has closed by then, so each comes once
    void clickContinue();
    void clickExit();

private:
    bool m_open = false;
    int m_reviveCost = 0;
    int m_revivesLeft = 0;
};
