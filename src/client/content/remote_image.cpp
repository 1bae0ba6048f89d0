/*
 * Shows a cached picture at once, or else loads it and reports the change twice.
 */
#include "remote_image.h"

RemoteImage::RemoteImage(QObject* parent)
    : Component(parent)
{
}

void RemoteImage::start()
{
    const auto begin = [this] {
        // Otherwise the slower load of an earlier number could overwrite the picture wanted now.
        m_loading.stop();
        m_loading = load();
    };
    connect(this, &RemoteImage::wanted, this, begin);
    begin();
}

Routine RemoteImage::load()
{
    auto& loader = the<AssetLoader>();
    m_picture = loader.cached(m_kind, m_number.toString());
    m_awaited = m_picture.isEmpty();
    emit sourceChanged();
    if (!m_awaited) co_return;
    m_picture = co_await loader.load(m_kind, m_number.toString());
    emit sourceChanged();
}
