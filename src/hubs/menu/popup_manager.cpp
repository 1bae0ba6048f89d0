#include "popup_manager.h"

#include "content/content_bundle_manager.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "popup.h"
#include "wire/json.h"

PopupManager::PopupManager(Game& game)
    : Component(game)
{
}

void PopupManager::popupListReceived(const QStringList& ids)
{
    m_showing.stop();
    m_showing = showNext(ids);
}

/** The first one that is new and can be had: one that can't doesn't keep the others away. */
Routine PopupManager::showNext(QStringList ids)
{
    auto& preferences = the<Preferences>();
    for (const QString& id : ids) {
        const QString key = "popup_" + id;
        if (preferences.has(key)) continue;
        const std::optional<ContentAsset> asset = co_await the<ContentBundleManager>().loadItem(key);
        const auto content = asset ? read<PopupContent>(fromJson(asset->json())) : std::nullopt;
        if (!content) {
            qWarning().noquote() << "Error loading popup:" << id;
            continue;
        }
        co_await until([this] { return !the<DialogManager>().isBusy(); });
        if (the<Loading>().sceneName() != "Menu" || !preferences.has("rc_canbe_show")) co_return;
        the<DialogManager>().spawn<Popup>(DialogShowOption::OnTop, [&](Popup& popup) {
            static_cast<PopupContent&>(popup) = *content;
            popup.popupId = id;
            popup.picture = asset->files.value("picture");
        });
        preferences.set(key, "1");
        co_return;
    }
}
