#pragma once

#include "engine/component.h"

#include <QPointer>
#include <QQuickItem>
#include <QRectF>

class BaseDialog;

/**
 * One thing that the tutorials' character says, or points at, or both. Items go by their objectName: "settings > close" is
 * in the settings. Several can be lit, with all between them, "row0 + row5", or each by itself: "row1, tray".
 */
struct TutorialStep {
    enum Mood : int { Normal, Laugh, Awe };
    enum VerticalAnchor : int { Auto, Up, Middle, Down }; ///< Auto keeps clear of what is lit

    QString text {}; ///< its key; without one only the hands speak
    QStringList icons {}; ///< pictures in the places of {0} and {1}
    Mood mood = Laugh;
    QString control {}; ///< the only one that takes taps; the step ends with its tap
    QString button {}; ///< key of the button on the bubble: a tap anywhere ends the step, once the player can have read it
    QString light {}; ///< what stays lit, when that is more than the control; it takes taps unless there is a button
    QStringList hands {}; ///< what hands point at; empty: the control
    QStringList pulsing {}; ///< what grows and shrinks meanwhile, one after the other; "their*" is all that begin so
    VerticalAnchor anchor = Auto;
    double veil = 0.6; ///< how dark all else becomes
    bool cheers = false; ///< confetti rains behind the bubble
    bool isHint = false; ///< it holds nobody up: all taps and the back key go where they would without it
    bool hurries = false; ///< a clock runs: a tap ends the step at once, read or not
    double lasts = 0; ///< seconds after which a step ends that only lets the player look: it has no control and no button
};

/**
 * The tutorials' character, its speech bubble, and the veil that leaves just one control lit.
 *
 *     co_await ended(the<TutorialDialog>().startDialog({ .text = "new_tutorial_35", .control = "events" }));
 *
 * It lies over scenes and dialogs and finds controls by name, so that no screen knows of tutorials. Nobody gets stuck in
 * it: a control that isn't there, goes away or stays disabled ends the step as if it had been tapped, with `Skipped`. While
 * another dialog opens on top it steps aside. What is lit is followed wherever it moves, and scrolled to.
 */
class TutorialDialog : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool shown READ isShown NOTIFY changed)
    Q_PROPERTY(QString text READ text NOTIFY changed)
    Q_PROPERTY(QStringList icons READ icons NOTIFY changed)
    Q_PROPERTY(int mood READ mood NOTIFY changed) ///< a TutorialStep::Mood
    Q_PROPERTY(int anchor READ anchor NOTIFY changed) ///< a TutorialStep::VerticalAnchor
    Q_PROPERTY(QString button READ button NOTIFY changed)
    Q_PROPERTY(bool canTapToNext READ canTapToNext NOTIFY changed)
    Q_PROPERTY(double veil READ veil NOTIFY changed)
    Q_PROPERTY(bool cheers READ cheers NOTIFY changed)
    Q_PROPERTY(QList<QRectF> lights READ lights NOTIFY moved) ///< the places on the overlay that are lit
    Q_PROPERTY(QList<QRectF> hands READ hands NOTIFY moved) ///< what each points at
    Q_PROPERTY(QQuickItem* overlay MEMBER m_overlay) ///< controls are found anywhere in its window

public:
    enum End {
        Tapped,
        Skipped, ///< what it is about isn't there
    };

    explicit TutorialDialog(Game& game);
    static TutorialDialog* create(QQmlEngine* engine, QJSEngine*) { return singleFor<TutorialDialog>(engine); }

    /** The step before it, if there is one, is stopped, and with it whoever waits for that. */
    Outcome<End> startDialog(const TutorialStep& step);
    /** For a step that ends with something else than a tap, as with dice that have landed. */
    void hideDialog();
    bool isActive() const { return m_active; }

    /** A tap on the veil or the bubble, or the back key. */
    Q_INVOKABLE void endDialog();
    /** Whether the veil takes a tap there: everywhere but on what is lit. Qt asks this as a mask. */
    Q_INVOKABLE bool contains(const QPointF& place) const;

    bool isShown() const { return m_active && !m_aside; }
    const QString& text() const { return m_step.text; }
    const QStringList& icons() const { return m_step.icons; }
    int mood() const { return m_step.mood; }
    int anchor() const { return m_step.anchor; }
    const QString& button() const { return m_step.button; }
    bool canTapToNext() const { return m_canTapToNext; }
    double veil() const { return m_step.veil; }
    bool cheers() const { return m_active && m_step.cheers; }
    const QList<QRectF>& lights() const { return m_lights; }
    const QList<QRectF>& hands() const { return m_hands; }

signals:
    void changed();
    void moved();

protected:
    void update(double delta) override;

private slots:
    void onControlClicked();

private:
    /** An item that is found by its name, and found again when its view has made it anew. */
    struct Target {
        QString name;
        QPointer<QQuickItem> item;
    };
    QQuickItem* find(Target& target);
    QRectF placeOf(Target& target);
    static QList<Target> targets(const QStringList& names);
    QList<Target> all(const QStringList& names);
    void follow();
    void pulse();
    void endPulse();
    void hearTaps(QQuickItem& control);
    void forgetTaps();
    Routine read();
    Routine endAfter(double time);
    void finish(End end);

    QPointer<QQuickItem> m_overlay;
    TutorialStep m_step;
    Target m_control;
    QList<QList<Target>> m_lit; ///< each with all between them
    QList<Target> m_pointedAt, m_pulsing;
    double m_begun = 0;
    QList<QMetaObject::Connection> m_taps;
    Promise<End> m_end;
    QPointer<BaseDialog> m_dialog; ///< in which the step takes place; null: in the scene
    bool m_inDialog = false;
    bool m_active = false;
    bool m_aside = false;
    bool m_canTapToNext = false;
    double m_missingSince = 0;
    QList<QRectF> m_lights, m_hands;
    Routine m_reading;
};
