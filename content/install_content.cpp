#include "install_content.h"

#include "content_bundle_manager.h"
#include "data/avatar_asset_manager.h"
#include "data/localization.h"

static const char builtLoadingScreen[] = "1.0.0"; // version of the loading screen's assets that this build has

/** The texts for the language that is in force are an asset of its name. */
static void installTexts(ContentBundleManager& content, LocalizationManager& texts)
{
    const auto take = [&texts](const ContentAsset& document) { texts.loadLiveLocalizedText(document.data()); };
    const auto takeLast = [&content, &texts, take] {
        if (const auto document = content.loadCachedItem(nameOf(texts.getCurrentLanguage()))) take(*document);
    };
    takeLast();
    QObject::connect(&texts, &LocalizationManager::languageLoaded, &content, takeLast);
    content.add(1, [&texts, take] { return ContentGroup { .assets = { { nameOf(texts.getCurrentLanguage()), take } } }; });
}

void installContent(Game& game)
{
    auto& content = game.the<ContentBundleManager>();
    auto& avatars = game.the<AvatarAssetManager>();

    installTexts(content, game.the<LocalizationManager>());
    content.add(10, [] { return ContentGroup { .label = "loading_assets", .version = builtLoadingScreen }; });
    content.add(16, [&avatars] {
        avatars.clear();
        return ContentGroup { .label = "avatar", .onLoaded = [&avatars](const ContentAsset& atlas) {
                                 QHash<QString, QUrl> pictures;
                                 for (auto file = atlas.files.begin(); file != atlas.files.end(); ++file)
                                     pictures.insert("avatar/" + file.key(), *file);
                                 avatars.addAtlas(pictures);
                             } };
    });
}
