/*
 * Loads the asset for the current key and offers it to QML, starting over when the key changes.
 */
#include "content_item.h"

#include "content_bundle_manager.h"

void ContentItem::start()
{
    connect(this, &ContentItem::keyChanged, this, [this] {
        // Stopped first, so that an earlier key's asset can't arrive late and replace the new one.
        m_loading.stop();
        m_loading = load();
    });
    m_loading = load();
}

Routine ContentItem::load()
{
    if (std::exchange(m_asset, {})) emit changed();
    if (m_key.isEmpty()) co_return;
    m_asset = co_await the<ContentBundleManager>().loadItem(m_key);
    if (m_asset) emit changed();
}

QVariantMap ContentItem::files() const
{
    QVariantMap files;
    if (m_asset)
        for (const auto& [name, address] : m_asset->files.asKeyValueRange())
            files[name] = address;
    return files;
}
