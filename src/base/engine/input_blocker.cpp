#include "input_blocker.h"

#include "clock.h"
#include "touches.h"

#include <algorithm>

InputBlock::InputBlock(InputBlock&& other) noexcept
    : m_blocker(std::exchange(other.m_blocker, nullptr))
    , m_id(other.m_id)
{
}

InputBlock& InputBlock::operator=(InputBlock&& other) noexcept
{
    std::swap(m_blocker, other.m_blocker);
    std::swap(m_id, other.m_id);
    other.release();
    return *this;
}

void InputBlock::release()
{
    if (InputBlocker* blocker = std::exchange(m_blocker, nullptr)) blocker->release(m_id);
}

InputBlocker::InputBlocker(Game& game)
    : Component(game)
{
}

InputBlock InputBlocker::block(QObject* owner, const QString& reason, double longest)
{
    const int id = ++m_lastId;
    const auto ownerDies = connect(owner, &QObject::destroyed, this, [this, id] { release(id); });
    m_blocks.push_back({ id, reason, clock().time() + longest, ownerDies });
    if (m_blocks.size() == 1) {
        letGoOfAllTouches();
        emit blockedChanged();
    }

    InputBlock block;
    block.m_blocker = this;
    block.m_id = id;
    return block;
}

void InputBlocker::letGo()
{
    letGoOfAllTouches();
}

void InputBlocker::release(int id)
{
    const auto block = std::find_if(m_blocks.begin(), m_blocks.end(), [id](const Block& block) { return block.id == id; });
    if (block == m_blocks.end()) return;
    disconnect(block->ownerDies);
    m_blocks.erase(block);
    if (m_blocks.empty()) emit blockedChanged();
}

void InputBlocker::update(double)
{
    // In game time, since what a block waits for stands still as well while the device sleeps
    const auto isOverdue = [this](const Block& block) { return clock().time() >= block.latest; };
    for (auto block = m_blocks.begin(); (block = std::ranges::find_if(m_blocks, isOverdue)) != m_blocks.end();) {
        qWarning("Input was blocked too long: %s", qPrintable(block->reason));
        release(block->id);
    }
}
