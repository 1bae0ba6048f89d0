#pragma once

#include "kit/player_card.h"

#include <QAbstractListModel>
#include <QDateTime>
#include <QtQml/qqmlregistration.h>
#include <deque>

class Component;

/** What somebody says, in whichever chat. How it travels is each chat's own business. */
struct ChatContent {
    enum class Kind { text, sticker, master, notice };

    Kind kind = Kind::text;
    QString text {}; ///< also of a notice, which stands in the middle and is nobody's
    int pack = -1; ///< of a sticker
    int number = -1; ///< the sticker's index in there, or the master's id

    bool operator==(const ChatContent&) const = default;
};

/** One bubble. */
struct ChatLine {
    enum class Mark { none, pending, delivered };

    ChatContent content;
    QDateTime time {};
    int senderId = -1;
    std::optional<PlayerCard> sender {}; ///< where many talk, and it isn't the player
    Mark mark = Mark::none;
    int id = 0; ///< by which its chat finds it again
    QString place {}; ///< a Slot below the words, as high as a button. Its views get the `bubble`
    QVariantMap
        details {}; ///< what else the view is told: the sender's `role`, that a notice is `good`, what the place needs
};

/** The bubbles of a chat. A view gets the newest first, as ChatBubble.qml wants them. */
class ChatLines : public QAbstractListModel {
    Q_OBJECT
    QML_ANONYMOUS

public:
    explicit ChatLines(Component& owner);

    int limit = 0; ///< the oldest make room beyond so many; 0: never
    bool saysRecently = true; ///< in place of an age below a minute

    const std::deque<ChatLine>& all() const { return m_lines; } ///< the oldest first
    int pending() const; ///< how many wait at the end
    void assign(const std::vector<ChatLine>& lines);
    void add(const ChatLine& line); ///< before those that wait: they will be said after it
    /** Lets `change` look at each line, and shows them all anew, with the age that they have now. */
    void revise(const std::function<void(ChatLine&)>& change = {});
    /** Takes out the line that waits under this id; nothing when none does. */
    std::optional<ChatLine> takeBack(int id);

    int rowCount(const QModelIndex& = {}) const override { return int(m_lines.size()); }
    QVariant data(const QModelIndex& index, int) const override;
    QHash<int, QByteArray> roleNames() const override { return { { Qt::UserRole, "modelData" } }; }

signals:
    void spoke(); ///< the player has added one

private:
    void remove(int place);

    Component& m_owner;
    std::deque<ChatLine> m_lines;
};

/** "5 min ago", by the server's clock. */
QString ageOf(Game& game, const QDateTime& time, bool saysRecently = false);
