#pragma once

#include "journey_manager.h"
#include "kit/base_dialog.h"

/** Presents a feature that was unlocked, and flies it to its place in the menu. */
class DialogCollectFeature : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ title CONSTANT)
    Q_PROPERTY(QString description READ description CONSTANT)
    Q_PROPERTY(QString picture READ picture CONSTANT)
    Q_PROPERTY(bool flying MEMBER m_flying NOTIFY takesOff)

public:
    DialogCollectFeature();

    JourneyFeature feature;

    QString title() const { return feature.titleKey(); }
    QString description() const { return feature.descriptionKey(); }
    QString picture() const { return feature.picture(); }
    Q_INVOKABLE void collect() { fly(); }

signals:
    void takesOff();

private:
    Routine fly();

    bool m_flying = false;
};
