#pragma once

#include "engine/component.h"

/**
 * How far a start of the game is. The bar shows what has been reached, and nothing else moves it.
 *
 * It fills by a fifth with each milestone; while content arrives, also by the part of it that is there. The last fifth
 * is filled on leaving.
 */
class LoadingBar : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(double fillAmount READ fillAmount NOTIFY changed) ///< from 0 to 1
    Q_PROPERTY(QString label READ label NOTIFY changed)
    Q_PROPERTY(QString details READ details NOTIFY changed)
    Q_PROPERTY(bool shown READ isShown NOTIFY changed)

public:
    enum class MileStone { Routed = 1, Connected, SignedIn, ContentLoaded };
    Q_ENUM(MileStone)

    explicit LoadingBar(Game& game);
    static LoadingBar* create(QQmlEngine* engine, QJSEngine*) { return singleFor<LoadingBar>(engine); }

    double fillAmount() const { return m_fillAmount; }
    QString label() const;
    const QString& details() const { return m_details; }
    bool isShown() const { return m_shown; }

    void restart();
    /** A milestone that has been passed already doesn't count again. */
    Q_INVOKABLE void fillMore(MileStone reached);
    /** Of what leads from the last milestone to the next. */
    Q_INVOKABLE void fillPart(double part, const QString& label, const QString& details);
    /** Once all milestones are reached: fills what remains, and ends when the player has seen it. */
    Routine complete();
    /** The start goes no further. */
    void remove();

signals:
    void changed();

private:
    static constexpr double perMileStone = 1.0 / 5;

    double m_fillAmount = 0;
    int m_reached = 0;
    QString m_label, m_details;
    bool m_shown = true;
};
