#pragma once

#include "data/clan_data.h"
#include "engine/component.h"
#include "kit/record_list.h"

/** The clans that a player may join: those that the server suggests, or what a search has found. */
class ClanBrowse : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RecordList* rows READ rows CONSTANT)
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)

public:
    using Component::Component;

    RecordList* rows() { return &m_rows; }

    /** A phrase, or "#" and a clan's id. */
    Q_INVOKABLE void searchClick(const QString& text);
    Q_INVOKABLE void onClickRow(int row);

signals:
    void changed();

private:
    void start() override { m_searching = search({}); }
    Routine search(ServerObjectMap keys);
    void fillList(const std::vector<ClanData>& clans);

    std::optional<std::vector<ClanData>> m_suggested;
    std::vector<ClanData> m_shown;
    RecordList m_rows { this };
    Routine m_searching;
    bool m_waiting = false;
};
