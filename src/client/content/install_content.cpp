/*
 * Connects downloaded content with its users by adding groups to the `ContentBundleManager`. Each
 * group comes from a function, so the language is looked up when that runs and not at
 * registration. Texts and avatars hand their assets on through callbacks; the other two groups
 * only name a label.
 */
#include "install_content.h"

#include "content_bundle_manager.h"
#include "data/avatar_asset_manager.h"
#include "data/localization.h"

static const char builtLoadingScreen[] = "1.0.0"; // version of the loading screen's assets that this build has

/** The texts for a language are an asset of its name. Until they are up to date, the last ones serve. */
static void installTexts(ContentBundleManager& content, LocalizationManager& texts)
{
    const auto take = [&texts](const ContentAsset& document) { texts.loadLiveLocalizedText(document.data()); };
    // The captured references lead to the objects themselves, not to this function's parameters,
    // so the connection may use them after it has returned.
    const auto takeLast = [&content, &texts, take] {
        if (const auto document = content.loadCachedItem(nameOf(texts.getCurrentLanguage()))) take(*document);
    };
    // Once for the language that is set already, then again whenever one has been loaded.
    takeLast();
    QObject::connect(&texts, &LocalizationManager::languageLoaded, &content, takeLast);
    content.add(1, [&texts, take] {
        const QString key = nameOf(texts.getCurrentLanguage());
        return ContentGroup { .assets = { { key, take } } };
    });
}

static void installAvatars(ContentBundleManager& content, AvatarAssetManager& avatars)
{
    const auto take = [&avatars](const ContentAsset& atlas) {
        QHash<QString, QUrl> pictures;
        // The atlas names a file "hair_12", while `avatarLayer` asks for "avatar/hair_12".
        for (auto file = atlas.files.begin(); file != atlas.files.end(); ++file)
            pictures.insert("avatar/" + file.key(), *file);
        avatars.addAtlas(pictures);
    };
    content.add(16, [&avatars, take] {
        // Pictures of an earlier atlas go before the group is loaded anew.
        avatars.clear();
        return ContentGroup { .label = "avatar", .onLoaded = take };
    });
}

void installContent(Game& game)
{
    auto& content = game.the<ContentBundleManager>();
    installTexts(content, game.the<LocalizationManager>());
    content.add(10, [] { return ContentGroup { .label = "loading_assets", .version = builtLoadingScreen }; });
    content.add(12, [] { return ContentGroup { .label = "popup" }; });
    installAvatars(content, game.the<AvatarAssetManager>());
}
