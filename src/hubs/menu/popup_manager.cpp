#include "popup_manager.h"

#include "arrival_steps.h"
#include "content/content_bundle_manager.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "popup.h"
#include "wire/json.h"

PopupManager::PopupManager(Game& game)
    : Component(game)
{
}

Routine PopupManager::showNext()
{
    auto& preferences = the<Preferences>();
    const QStringList ids = std::exchange(m_ids, {});
    if (!preferences.has("rc_canbe_show")) co_return;
    for (const QString& id : ids) {
        const QString key = "popup_" + id;
        if (preferences.has(key)) continue;
        const std::optional<ContentAsset> asset = co_await the<ContentBundleManager>().loadItem(key);
        const auto content = asset ? read<PopupContent>(fromJson(asset->json())) : std::nullopt;
        if (!content) {
            qWarning().noquote() << "Error loading popup:" << id;
            continue;
        }
        co_await the<ArrivalSteps>().untilFree();
        the<DialogManager>().spawn<Popup>(DialogShowOption::OnTop, [&](Popup& popup) {
            static_cast<PopupContent&>(popup) = *content;
            popup.popupId = id;
            popup.picture = asset->files.value("picture");
        });
        preferences.set(key, "1");
        co_return;
    }
}
