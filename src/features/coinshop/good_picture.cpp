/*
 * Loads the picture at `address` into `source`, at the start and again when the address changes.
 * The running load is stopped first, so a late picture for an old address can't replace the new
 * one.
 */
#include "good_picture.h"

#include "content/asset_loader.h"
#include "studio/studio_log.h"

void GoodPicture::start()
{
    const auto begin = [this] {
        m_loading.stop();
        m_loading = load();
    };
    connect(this, &GoodPicture::wanted, this, begin);
    begin();
}

Routine GoodPicture::load()
{
    m_source.clear();
    emit sourceChanged();
    if (m_address.isEmpty()) co_return;
    m_source = co_await the<AssetLoader>().load(AssetLoader::Addressed, m_address);
    if (m_source.isEmpty()) qCWarning(studioLog).noquote() << "Velmora shop icon with url = " + m_address + " not found";
    emit sourceChanged();
}
