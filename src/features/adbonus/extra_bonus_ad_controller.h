#pragma once

#include "kit/base_dialog.h"

/** Offers a bonus for watching an ad. What that is, the server says afterwards. */
class ExtraBonusAdController : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString content MEMBER content NOTIFY changed)
    Q_PROPERTY(bool watching MEMBER m_watching NOTIFY changed)

public:
    ExtraBonusAdController();

    QString content; ///< the key of what it says

    Q_INVOKABLE void onClickWatchNow() { watch(); }

signals:
    void changed();

private:
    Routine watch();

    bool m_watching = false;
};
