#pragma once

#include "journey_feature.h"
#include "kit/base_dialog.h"

class QQuickItem;

/** Presents a feature that was unlocked, and flies it to its place in the menu. */
class DialogCollectFeature : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString ribbon READ ribbon CONSTANT)
    Q_PROPERTY(QString title READ title CONSTANT)
    Q_PROPERTY(QString description READ description CONSTANT)
    Q_PROPERTY(QString picture READ picture CONSTANT)
    Q_PROPERTY(bool collected MEMBER m_collected NOTIFY collectedChanged)
    Q_PROPERTY(bool flying MEMBER m_flying NOTIFY takesOff)

public:
    DialogCollectFeature();

    JourneyFeature feature;
    bool lastTier = false; ///< the journey ends with this feature
    double returnTime = 0.3; ///< seconds from the landing to the close

    /** The Bronze Cup comes after one that new users have just played. All else is open from now on. */
    QString ribbon() const
    {
        return feature.medal() == NewUserTournamentType::Bronze ? "journey_up_next" : "journey_unlocked";
    }
    QString title() const { return feature.featureTitle(); }
    QString description() const { return feature.description(); }
    QString picture() const { return feature.picture(); }
    Q_INVOKABLE void collect();

signals:
    void collectedChanged();
    void takesOff();

private:
    QQuickItem* place() const;
    Routine handOver();
    Routine flyTo(QQuickItem* place);
    Routine flash(QQuickItem* place, QPointF where, int size);

    bool m_collected = false;
    bool m_flying = false;
};
