#pragma once

#include "component.h"

#include <QPointer>

class InputBlocker;

/** Keeps the player's input blocked for as long as it exists; see `InputBlocker::block`. */
class [[nodiscard]] InputBlock {
public:
    InputBlock() = default;
    InputBlock(InputBlock&& other) noexcept;
    InputBlock& operator=(InputBlock&& other) noexcept;
    ~InputBlock() { release(); }

    void release();

private:
    friend class InputBlocker;
    QPointer<InputBlocker> m_blocker;
    int m_id = 0;
};

/**
 * Tells the window when taps and keys must not reach the game: while a scene changes or a reply decides what comes next.
 *
 * Nobody can forget to give input back. A block ends with its handle, with its owner, and by itself after ten seconds,
 * which is a fault that the log tells.
 */
class InputBlocker : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool blocked READ blocked NOTIFY blockedChanged)

public:
    explicit InputBlocker(Game& game);
    static InputBlocker* create(QQmlEngine* engine, QJSEngine*) { return singleFor<InputBlocker>(engine); }

    bool blocked() const { return !m_blocks.empty(); }
    /** Several may block at once; input is free again when the last one ends. */
    InputBlock block(QObject* owner, const QString& reason, double longest = 10);
    /** For a block whose end something else watches over, as the time-out of a request does. */
    static constexpr double noLimit = std::numeric_limits<double>::infinity();
    /** Blocks nothing, but whatever is pressed right now stays without effect. */
    Q_INVOKABLE void letGo();

signals:
    void blockedChanged();

protected:
    void update(double delta) override;

private:
    friend class InputBlock;
    struct Block {
        int id;
        QString reason;
        double latest; // in game time
        QMetaObject::Connection ownerDies;
    };
    void release(int id);

    std::vector<Block> m_blocks; // the oldest first
    int m_lastId = 0;
};
