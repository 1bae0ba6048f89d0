#pragma once

#include "engine/component.h"

/** The player's level, and how much of it is done. Experience that still flies there doesn't count yet. */
class XPBar : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int level READ level NOTIFY changed)
    Q_PROPERTY(int currentXp READ currentXp NOTIFY changed) ///< within the level
    Q_PROPERTY(int targetXp READ targetXp NOTIFY changed) ///< 0: this level has no end
    Q_PROPERTY(double progress READ progress NOTIFY changed) ///< from 0 to 1

public:
    using Component::Component;

    int level() const { return m_level; }
    int currentXp() const { return m_currentXp; }
    int targetXp() const { return m_targetXp; }
    double progress() const { return m_targetXp > 0 ? std::clamp(double(m_currentXp) / m_targetXp, 0.0, 1.0) : 1; }

signals:
    void changed();

protected:
    void start() override;

private:
    void updateProgress();

    bool m_isUpToDate = false; ///< until the home data come, what flies may not be counted yet
    int m_level = 1;
    int m_currentXp = 0;
    int m_targetXp = 0;
};
