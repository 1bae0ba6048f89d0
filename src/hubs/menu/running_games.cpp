#include "running_games.h"

#include "data/server_clock.h"
#include "data/user_game_data.h"
#include "engine/registry.h"
#include "kit/loading.h"
#include "link/user_request_handler.h"

class RunningGames::Rows : public QAbstractListModel {
public:
    int rowCount(const QModelIndex& = {}) const override { return int(items.size()); }
    QVariant data(const QModelIndex& at, int) const override { return QVariant::fromValue(items.at(size_t(at.row()))); }
    QHash<int, QByteArray> roleNames() const override { return { { Qt::UserRole, "modelData" } }; }

    /** Row by row: a reset would send the list back to its start. */
    void become(const std::vector<UserGameItem>& wanted)
    {
        for (size_t row = 0; row < wanted.size(); ++row) {
            if (row < items.size() && items[row].view == wanted[row].view) {
                items[row] = wanted[row];
                emit dataChanged(index(int(row)), index(int(row)));
            } else {
                beginInsertRows({}, int(row), int(row));
                items.insert(items.begin() + int(row), wanted[row]);
                endInsertRows();
            }
        }
        if (items.size() == wanted.size()) return;
        beginRemoveRows({}, int(wanted.size()), rowCount() - 1);
        items.resize(wanted.size());
        endRemoveRows();
    }

    std::vector<UserGameItem> items;
};

RunningGames::RunningGames(Game& game)
    : Component(game)
    , m_rows(std::make_unique<Rows>())
{
    connect(&the<UserGameData>(), &UserGameData::changed, this, &RunningGames::refill);
    tick();
}

RunningGames::~RunningGames() = default;

void RunningGames::add(int order, std::function<std::vector<UserGameItem>()> cards)
{
    registerOnce(m_kinds, order, std::move(cards), "kind of game card");
}

Routine RunningGames::refill()
{
    co_await until([this] {
        m_touched.removeIf([](const QPointer<QObject>& watch) { return !watch || !watch->property("touched").toBool(); });
        return m_touched.isEmpty();
    });
    fillGamesList();
}

void RunningGames::fillGamesList()
{
    if (the<Loading>().sceneName() == "Menu") m_rows->become(cards());
    emit changed();
}

std::vector<UserGameItem> RunningGames::cards(int first, int last) const
{
    std::vector<UserGameItem> all;
    for (const auto& [order, ofKind] : m_kinds) {
        if (order < first || order > last) continue;
        for (UserGameItem& card : ofKind()) {
            if (card.order < 0) card.order = order;
            all.push_back(std::move(card));
        }
    }
    return all;
}

QAbstractItemModel* RunningGames::rows() const
{
    return m_rows.get();
}

const std::vector<UserGameItem>& RunningGames::items() const
{
    return m_rows->items;
}

qint64 RunningGames::now() const
{
    return the<ServerClock>().serverTimeStamp();
}

Routine RunningGames::tick()
{
    for (;;) {
        co_await seconds(1);
        emit ticked();
    }
}

void RunningGames::open(int index)
{
    if (index < 0 || index >= m_rows->rowCount()) return;
    const auto open = items()[size_t(index)].open; // a copy, as it may change the list
    open();
}

Routine RunningGames::askServer()
{
    co_await the<UserRequestHandler>().getUserActiveGames();
    emit refreshed();
}
