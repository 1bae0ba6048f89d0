/*
 * Reads the event's page and the key of its icon from the localized texts at the start, and opens
 * the page on a click. The dialog is awaited, so webDialogClosed goes out after it.
 */
#include "external_item.h"

#include "data/localization.h"
#include "data/service_url.h"
#include "pages/web_view_dialog.h"

// Only downloaded texts have these.
static const QString pageUrlKey = QStringLiteral("external_liveops_page_url");
static const QString itemKeyKey = QStringLiteral("external_liveops_item_key");

void ExternalLiveOpsItemController::start()
{
    const auto& texts = the<LocalizationManager>();
    m_pageUrl = texts.getValue(pageUrlKey, "");
    // Without a page the key isn't read, so no icon shows that would lead nowhere.
    if (!m_pageUrl.isEmpty()) m_itemKey = texts.getValue(itemKeyKey, "");
    emit changed();
}

void ExternalLiveOpsItemController::onClick()
{
    openPage();
}

Routine ExternalLiveOpsItemController::openPage()
{
    const QString address = prepareServiceURL(game(), m_pageUrl).toString(QUrl::FullyEncoded);
    co_await WebViewDialog::show(game(), address, "external_liveops_page_title");
    emit the<ExternalLiveOps>().webDialogClosed();
}
