/*
 * Picks the pass currency out of the realtime replies and later plays it on the result view.
 * `BattlePassReward` keeps the latest amount; `play` takes it, which sets it back to zero, so one
 * gain is shown once. The reply has to come before `play` runs, and a scene change drops an amount
 * that was not taken.
 */
#include "battle_pass_result_page_holder.h"

#include "battle_pass_live_ops_content.h"
#include "engine/canvas.h"
#include "kit/loading.h"
#include "link/realtime_server_manager.h"
#include "rewards/currency_animator.h"
#include "wire/fields.h"

/** Every kind of match ends with a reply of its own, but all tell this alike: so none of them has to know the pass. */
BattlePassReward::BattlePassReward(Game& game)
{
    connect(&game.the<RealtimeServerManager>(), &RealtimeServerManager::extensionResponse, this,
        [this](const QString&, const ServerObjectMap& reply) {
            // The reward may lie inside `finish_result` or at the top of the reply; without the
            // former the whole record is searched.
            const ServerObjectMap end = read<ServerObjectMap>(reply.record(), "finish_result").value_or(reply.record());
            if (const auto reward = read<ServerObjectMap>(end, "battle_pass_reward"))
                m_currency = read<int>(*reward, "currency").value_or(0);
        });
    connect(&game.the<Loading>(), &Loading::sceneChanged, this, [this] { m_currency = 0; });
}

// The items are held by `QPointer` because they may be destroyed during the waits; without `from`
// the particles start at the zero point.
Routine BattlePassResultPageHolder::play(QPointer<QQuickItem> from, QPointer<QQuickItem> icon)
{
    m_gain = the<BattlePassReward>().take();
    if (m_gain <= 0) co_return;
    co_await seconds(0.5);
    m_shown = true;
    emit changed();

    co_await seconds(0.5);
    const QPointF origin = from ? Canvas::worldPosition(*from) : QPointF();
    const QString picture = the<BattlePassLiveOpsContent>().currencyIcon().toString();
    the<CurrencyAnimator>().startRewardParticle({ picture, m_gain, origin, icon });
    co_await seconds(3.5);
    m_shown = false;
    emit changed();
}
