#pragma once

#include "engine/component.h"
#include "journey_manager.h"

/** The journey's bar in the menu: how far it is to the next tier, and what that brings. */
class MenuJourneyVisual : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(int progress READ progress NOTIFY changed) ///< levels since the previous tier
    Q_PROPERTY(int span READ span NOTIFY changed) ///< and from there to the next
    Q_PROPERTY(QVariant reward MEMBER m_reward NOTIFY changed) ///< a RewardCard
    Q_PROPERTY(bool hasMainTutorial MEMBER m_hasMainTutorial NOTIFY changed) ///< the onboarding owns it: it takes no taps

public:
    explicit MenuJourneyVisual(Game& game);
    static MenuJourneyVisual* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuJourneyVisual>(engine); }

    int progress() const { return m_span.filled; }
    int span() const { return m_span.length; }

    /** Not while it fills, or the onboarding owns it. */
    void initVisual(int journeyLevel, int userLevel);
    /** Span after span, up to the player's level. It is done when `isFilling` ends. */
    void fillProgress(int journeyLevel, int userLevel);
    bool isFilling() const { return m_filling.running(); }

signals:
    void changed();

private:
    void setSliderState(int journeyLevel, int userLevel);
    void setRewardIcon(const JourneyTier& tier);
    Routine fillSpans(int level, int userLevel);
    void setTutorialVisual();
    Routine startGameTutorial();

    Routine m_filling;
    JourneySpan m_span;
    QVariant m_reward;
    bool m_hasMainTutorial = false;
};
