#pragma once

#include "coin_shop_records.h"
#include "kit/record_list.h"

/** The shelves of the coin shop: goods come batch by batch as the player scrolls, and anew each time the page is shown. */
class VelmoraShopPanel : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shown READ isShown WRITE setShown NOTIFY changed)
    Q_PROPERTY(RecordList* goods READ goods CONSTANT)
    Q_PROPERTY(bool endReached MEMBER m_endReached NOTIFY changed)
    Q_PROPERTY(bool failed MEMBER m_failed NOTIFY changed) ///< the last batch hasn't come

public:
    using Component::Component;

    bool isShown() const { return m_shown; }
    void setShown(bool shown);
    RecordList* goods() { return &m_rows; }
    Q_INVOKABLE bool isNew() const; ///< the player has yet to be told what it is

    Q_INVOKABLE void refresh();
    /** The list is at its end. */
    Q_INVOKABLE void loadMore();

    Q_INVOKABLE void buy(int row);
    Q_INVOKABLE void showDetails(int row);
    Q_INVOKABLE void showOrders();

signals:
    void changed();

protected:
    void start() override;

private:
    Routine introduce();
    void clear();
    Routine loadBatch();

    bool m_shown = false;
    std::vector<VelmoraShopItemData> m_goods;
    RecordList m_rows;
    int m_batchIndex = 0;
    bool m_endReached = false;
    bool m_failed = false;
    Routine m_opening, m_loading;
};
