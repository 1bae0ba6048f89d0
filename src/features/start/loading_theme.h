#pragma once

#include "engine/component.h"

#include <QVariantMap>

/**
 * How live-ops have dressed the loading screen, as far as it is on the device: what arrives now shows at the next start.
 *
 * A theme brings the background, the bar and the colours of texts; single assets replace one picture each, and go before
 * it. The picture that a server variable names goes before both.
 */
class LoadingTheme : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QVariantMap look MEMBER m_look NOTIFY changed) ///< addresses of pictures, and colours; the game's own is missing

public:
    using Component::Component;

    const QVariantMap& look() const { return m_look; }

signals:
    void changed();

protected:
    void start() override;

private:
    QVariantMap m_look;
};
