/*
 * Loads the skin that the season names by its key and offers its colours and files to the views.
 * Updates of the pass start a load when the key differs from m_key, and newly initialized user
 * data clear everything. The key, data and files are all set before changed is emitted, so views
 * don't read a mixture of two skins.
 */
#include "battle_pass_live_ops_content.h"

#include "battle_pass_manager.h"
#include "content/content_bundle_manager.h"
#include "data/user_data.h"
#include "pass_log.h"

BattlePassLiveOpsContent::BattlePassLiveOpsContent(Game& game)
    : Component(game)
{
    const auto& pass = the<BattlePassManager>();
    connect(&the<UserData>(), &UserData::initialized, this, [this] { // its files may have been replaced
        // Stopped before the clearing, or a load under way could fill the fields again afterwards.
        m_loading.stop();
        m_key.clear();
        m_data.clear();
        m_files.clear();
        emit changed();
    });
    connect(&pass, &BattlePassManager::battlePassDataUpdated, this, [this, &pass] {
        const QString key = pass.battlePassData().liveOpsIdentifier;
        // A key that arrives during a load isn't queued; a later update finds that it differs from
        // m_key and loads it then.
        if (pass.playerLevelReachedBattlePass() && key != m_key && !m_loading.running()) m_loading = setContent(key);
    });
}

Routine BattlePassLiveOpsContent::setContent(QString key)
{
    const auto skin = co_await the<ContentBundleManager>().loadItem(key);
    // On failure m_key keeps its old value, so the next update tries this key again.
    if (!skin) {
        qCInfo(passLog).noquote() << "BattlePassLiveOpsContent with key" << key << "not found";
        co_return;
    }
    m_key = key;
    m_data = skin->json().toVariantMap();
    m_files.clear();
    for (const auto& [name, address] : skin->files.asKeyValueRange())
        m_files[name] = address;
    emit changed();
}

QUrl BattlePassLiveOpsContent::currencyIcon() const
{
    return m_files.value("currencyIcon", QUrl("qrc:/assets/pictures/token_pass.svg")).toUrl();
}

QColor BattlePassLiveOpsContent::goldenTextColor() const
{
    // A missing or malformed name gives an invalid QColor, which leads to the default below.
    const QColor told(m_data.value("goldenTextColor").toString());
    return told.isValid() ? told : QColor(255, 211, 25);
}
