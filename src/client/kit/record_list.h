#pragma once

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>
#include <functional>

/**
 * Hands a list of records to a view. A record is a Q_GADGET, or whatever else a QVariant holds:
 *
 *     Q_PROPERTY(RecordList* offers READ offers CONSTANT)
 *     m_offers.assign(offers);
 *     m_offers.assign(offers, [](const Offer& offer) { return QVariantMap { { "price", offer.price } }; });
 *
 *     ScrollList { model: shop.offers; delegate: OfferRow { required property var modelData } }
 *
 * A sample gives the same delegate a plain array. Unlike a QVariantList, a new content keeps the rows that exist and
 * the place to which the player has scrolled.
 */
class RecordList : public QAbstractListModel {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int count READ count NOTIFY countChanged)

public:
    using QAbstractListModel::QAbstractListModel;

    template <class Records, class Shown = std::identity> void assign(const Records& records, Shown shown = {})
    {
        QVariantList rows;
        for (const auto& record : records)
            rows << QVariant::fromValue(std::invoke(shown, record));
        setRows(rows);
    }

    int count() const { return int(m_rows.size()); }
    Q_INVOKABLE QVariant at(int row) const { return m_rows.value(row); }

    int rowCount(const QModelIndex& = {}) const override { return count(); }
    QVariant data(const QModelIndex& index, int) const override { return at(index.row()); }
    QHash<int, QByteArray> roleNames() const override { return { { Qt::UserRole, "modelData" } }; }

signals:
    void countChanged();

private:
    void setRows(const QVariantList& rows);

    QVariantList m_rows;
};
