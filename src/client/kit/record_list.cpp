#include "record_list.h"

void RecordList::setRows(const QVariantList& rows)
{
    const int before = count(), after = int(rows.size());
    if (after > before) beginInsertRows({}, before, after - 1);
    if (after < before) beginRemoveRows({}, after, before - 1);
    m_rows = rows;
    if (after > before) endInsertRows();
    if (after < before) endRemoveRows();

    if (const int kept = std::min(before, after)) emit dataChanged(index(0), index(kept - 1));
    if (after != before) emit countChanged();
}
