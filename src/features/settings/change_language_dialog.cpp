#include "change_language_dialog.h"

#include "data/localization.h"
#include "dialog_options.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "wire/names.h"

ChangeLanguageDialog::ChangeLanguageDialog()
    : BaseDialog("Settings/LanguageView")
{
}

void ChangeLanguageDialog::start()
{
    const Language current = the<LocalizationManager>().getCurrentLanguage();
    if (isOffered(current)) select(int(current));
}

bool ChangeLanguageDialog::isOffered(Language language) const
{
    return language != Language::Local || the<LocalizationManager>().isLocalAvailable();
}

QVariantList ChangeLanguageDialog::languages() const
{
    QVariantList languages;
    for (const auto& [name, language] : enumNames<Language>())
        if (isOffered(language))
            languages << QVariantMap { { "number", int(language) }, { "name", getLanguageName(language) } };
    return languages;
}

void ChangeLanguageDialog::select(int language)
{
    m_selected = language;
    emit selectedChanged();
}

/** The settings open again once the game is back in the menu. */
static Routine returnToSettings(RouteManager& routes)
{
    const auto& loading = routes.the<Loading>();
    const auto isIn = [&loading](const QString& scene) { return loading.sceneName() == scene && !loading.isFaded(); };
    co_await until([isIn] { return isIn("Loading"); });
    co_await until([isIn] { return isIn("Menu"); });
    routes.open("Settings/Options");
}

void ChangeLanguageDialog::onClickApply()
{
    auto& texts = the<LocalizationManager>();
    const bool isOther = m_selected >= 0 && Language(m_selected) != texts.getCurrentLanguage();
    if (isOther && the<DialogManager>().opened<DialogOptions>()) returnToSettings(the<RouteManager>());
    close();
    if (isOther) texts.setLanguage(Language(m_selected));
}
