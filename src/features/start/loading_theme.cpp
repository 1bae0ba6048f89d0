/*
 * Collects the look of the loading screen once, in layers that overwrite each other in `m_look`.
 * The theme comes first, then single assets, then the picture of the server variable, so their
 * order here is their rank. A name that no layer sets stays out of the map.
 */
#include "loading_theme.h"

#include "content/content_bundle_data.h"
#include "content/content_bundle_manager.h"
#include "data/localization.h"
#include "loading_background.h"

#include <QColor>

static const QString activeLoadingScreenObjectName = QStringLiteral("loading_screen_theme");

void LoadingTheme::start()
{
    auto& content = the<ContentBundleManager>();
    if (const auto theme = content.loadCachedItem(activeLoadingScreenObjectName)) {
        for (const char* name :
            { "background", "progressBarOutsideBg", "progressBarInsideBg", "progressBarFill", "playButtonBackground" })
            if (theme->files.contains(name)) m_look[name] = theme->files[name];
        // A missing or unreadable colour makes an invalid `QColor` and is left out.
        for (const char* name : { "frontColor", "backColor" })
            if (const QColor colour(theme->json()[name].toString()); colour.isValid()) m_look[name] = colour;
    } else if (the<ContentBundleData>().hasCachedRemoteUrl()) {
        // Requested for a later start: the result isn't waited for, and this look goes on without
        // a theme.
        content.loadItem(activeLoadingScreenObjectName);
    }

    const QString logo = the<LocalizationManager>().isLocal() ? "local" : "english";
    const std::pair<const char*, QString> elements[] = {
        { "background", "loading_screen_bg" },
        { "extraStuff", "loading_screen_extra_stuff" },
        { "progressBarFill", "loading_screen_progress_bar_fill" },
        { "progressBarInsideBg", "loading_screen_progress_bar_bg" },
        { "tips", "loading_screen_tips_controller" },
        { "machine", "loading_screen_machine" },
        { "machineSlots", "loading_screen_machine_slots" },
        { "doorLogo", "loading_screen_machine_logo_" + logo },
        { "miniLogo", "loading_screen_mini_logo" },
        { "character", "loading_screen_character" },
        { "playButtonBackground", "loading_screen_play_button_bg" },
    };
    // An asset may hold its file under "picture" or under its own key, and "picture" goes first.
    // With neither the address is empty, and what the theme has set under that name remains.
    for (const auto& [name, key] : elements)
        if (const auto asset = content.loadCachedItem(key))
            if (const QUrl picture = asset->files.value("picture", asset->files.value(key)); !picture.isEmpty())
                m_look[name] = picture;

    // Comes last to win over a background from the theme or from "loading_screen_bg".
    if (const QUrl picture = the<LoadingBackgroundManager>().cachedPicture(); !picture.isEmpty())
        m_look["background"] = picture;
    emit changed();
}
