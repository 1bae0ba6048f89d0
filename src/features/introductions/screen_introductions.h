#pragma once

#include "engine/component.h"

#include <QPointer>

class BaseDialog;

/** The tours of screens, and those that begin when a dialog opens. */
class ScreenIntroductions : public Component {
public:
    explicit ScreenIntroductions(Game& game);

private:
    Routine introduceBattlePass();

    QPointer<BaseDialog> m_battlePass; ///< its panel
    Routine m_introducing;
};
