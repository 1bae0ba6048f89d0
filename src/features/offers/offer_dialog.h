#pragma once

#include "kit/base_dialog.h"

#include <QVariantMap>

/** The popup of one offer. It goes when that is bought or over. */
class OfferDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap offer MEMBER offer NOTIFY filled)

public:
    OfferDialog();

    QVariantMap offer; ///< its card

signals:
    void filled();

protected:
    void start() override;
};
