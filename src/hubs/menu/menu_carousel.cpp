/*
 * Gathers banners from the registered sources into one list and keeps track of the selected one.
 * `refresh` rebuilds the list and carries the selection over by key, since indices may shift. The
 * signals tell the view of changes, so calls that change nothing emit none.
 */
#include "menu_carousel.h"

#include "engine/registry.h"
#include "kit/view_url.h"

void MenuCarousel::add(int order, std::function<std::vector<CarouselBanner>()> source)
{
    registerOnce(m_sources, order, std::move(source), "source of banners");
}

void MenuCarousel::refresh()
{
    std::vector<CarouselBanner> banners;
    // The map is sorted, so sources with lower numbers come first.
    for (const auto& [order, source] : m_sources)
        std::ranges::move(source(), std::back_inserter(banners));
    if (banners == m_banners) return;

    // Read before the list is replaced, as `m_selected` is an index into the old one.
    const QString before = selectedKey();
    m_banners = std::move(banners);
    // A banner that has gone gives -1, which becomes 0. If B at 1 moves to 2, the selection
    // follows it to 2.
    m_selected = std::max(0, indexOf(before));
    emit changed();
    emit selectedChanged();
}

int MenuCarousel::indexOf(const QString& key) const
{
    const auto found = std::ranges::find(m_banners, key, &CarouselBanner::key);
    return found == m_banners.end() ? -1 : int(found - m_banners.begin());
}

bool MenuCarousel::moveTo(const QString& key)
{
    const int index = indexOf(key);
    // An unknown key gives -1, which `select` ignores, so the selection stays.
    select(index);
    return index >= 0;
}

void MenuCarousel::select(int index)
{
    if (index == m_selected || index < 0 || index >= std::ssize(m_banners)) return;
    m_selected = index;
    emit selectedChanged();
}

QString MenuCarousel::selectedKey() const
{
    // An empty list is handled first, because `m_selected` is 0 even then.
    return m_banners.empty() ? QString() : m_banners[size_t(m_selected)].key;
}

QVariantList MenuCarousel::banners() const
{
    QVariantList banners;
    for (const CarouselBanner& banner : m_banners)
        banners << QVariantMap { { "view", viewUrl(banner.view) }, { "properties", banner.properties } };
    return banners;
}

void MenuCarousel::stopCarousel(bool stop)
{
    if (std::exchange(m_stopped, stop) != stop) emit stoppedChanged();
}
