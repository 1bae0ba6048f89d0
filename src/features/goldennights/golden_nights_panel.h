#pragma once

#include "golden_nights_item.h"

#include <QVariantList>

/** The tables of an open golden night. They are fetched anew whenever it is shown. */
class GoldenNightsPanel : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList tables MEMBER m_rows NOTIFY changed) ///< see GoldenNightsTable.qml
    Q_PROPERTY(int tickets MEMBER m_tickets NOTIFY changed)
    Q_PROPERTY(bool covered MEMBER m_covered NOTIFY changed) ///< while the tables load

public:
    GoldenNightsPanel();
    Routine load();

    Q_INVOKABLE void onClick(int index);
    Q_INVOKABLE void onClickInfo();
    Q_INVOKABLE void onClickTickets();

signals:
    void changed();

private:
    std::vector<std::shared_ptr<GoldenNightsItem>> m_items;
    QVariantList m_rows;
    int m_tickets = 0;
    bool m_covered = true;
};

/** What is shown instead while golden nights are closed: how long it is until they open. */
class GoldenNightsClosed : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT

public:
    GoldenNightsClosed()
        : BaseDialog("Goldennights/GoldenNightsClosedView")
    {
    }
};
