#include "chat_lines.h"

#include "data/localization.h"
#include "data/network_time.h"
#include "data/user_data.h"
#include "engine/component.h"

#include <ranges>

QString ageOf(Game& game, const QDateTime& time, bool saysRecently)
{
    const auto& texts = game.the<LocalizationManager>();
    const qint64 age = std::max<qint64>(0, time.secsTo(game.the<NetworkTime>().now()));
    return age < 60 && saysRecently ? texts.getValue("recently") : texts.around("ago", { texts.secToString(age) });
}

ChatLines::ChatLines(Component& owner)
    : QAbstractListModel(&owner)
    , m_owner(owner)
{
}

int ChatLines::pending() const
{
    const auto waits = [](const ChatLine& line) { return line.mark == ChatLine::Mark::pending; };
    return int(std::ranges::find_if_not(m_lines | std::views::reverse, waits) - m_lines.rbegin());
}

void ChatLines::assign(const std::vector<ChatLine>& lines)
{
    beginResetModel();
    m_lines.assign(limit > 0 && std::ssize(lines) > limit ? lines.end() - limit : lines.begin(), lines.end());
    endResetModel();
}

void ChatLines::add(const ChatLine& line)
{
    while (limit > 0 && rowCount() >= limit)
        remove(0);
    const int row = line.mark == ChatLine::Mark::pending ? 0 : pending();
    beginInsertRows({}, row, row);
    m_lines.insert(m_lines.end() - row, line);
    endInsertRows();
    if (row > 0) revise(); // the next one may open a run now
    const bool isNotice = line.content.kind == ChatContent::Kind::notice; // it is only about them
    if (m_owner.the<UserData>().isMe(line.senderId) && !isNotice) emit spoke();
}

void ChatLines::remove(int place)
{
    const int row = rowCount() - 1 - place;
    beginRemoveRows({}, row, row);
    m_lines.erase(m_lines.begin() + place);
    endRemoveRows();
}

void ChatLines::revise(const std::function<void(ChatLine&)>& change)
{
    if (change) std::ranges::for_each(m_lines, change);
    if (!m_lines.empty()) emit dataChanged(index(0), index(rowCount() - 1));
}

std::optional<ChatLine> ChatLines::takeBack(int id)
{
    const auto found = std::ranges::find_if(
        m_lines, [id](const ChatLine& line) { return line.id == id && line.mark == ChatLine::Mark::pending; });
    if (found == m_lines.end()) return {};
    const ChatLine line = *found;
    remove(int(found - m_lines.begin()));
    revise(); // the next one may open the run now
    return line;
}

QVariant ChatLines::data(const QModelIndex& index, int) const
{
    if (!index.isValid() || index.row() >= rowCount()) return {};
    const size_t place = m_lines.size() - 1 - size_t(index.row());
    const ChatLine& line = m_lines[place];
    const ChatLine* before = place > 0 ? &m_lines[place - 1] : nullptr;
    QVariantMap shown {
        { "id", line.id },
        { "kind", nameOf(line.content.kind) },
        { "text", line.content.text },
        { "pack", line.content.pack },
        { "number", line.content.number },
        { "senderId", line.senderId },
        { "own", m_owner.the<UserData>().isMe(line.senderId) },
        { "opensRun", !before || before->senderId != line.senderId || before->content.kind != ChatContent::Kind::text },
        { "age", ageOf(m_owner.game(), line.time, saysRecently) },
        { "place", line.place },
        { "mark", nameOf(line.mark) },
    };
    shown.insert(line.details);
    if (line.sender) shown["card"] = QVariant::fromValue(*line.sender);
    return shown;
}
