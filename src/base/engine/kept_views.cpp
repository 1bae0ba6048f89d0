#include "kept_views.h"

#include <QQmlComponent>
#include <QQmlEngine>

void KeptViews::in(QQmlEngine& engine)
{
    new KeptViews(engine);
}

KeptViews::KeptViews(QQmlEngine& engine)
    : QObject(&engine)
    , m_engine(engine)
{
    // It is asked first: Qt knows a view by its address from before others redirect it.
    const QList<QQmlAbstractUrlInterceptor*> others = engine.urlInterceptors();
    for (QQmlAbstractUrlInterceptor* other : others)
        engine.removeUrlInterceptor(other);
    engine.addUrlInterceptor(this);
    for (QQmlAbstractUrlInterceptor* other : others)
        engine.addUrlInterceptor(other);
}

QUrl KeptViews::intercept(const QUrl& url, DataType type)
{
    if (type != QmlFile) return url;
    const QMutexLocker locker(&m_lock);
    if (m_seen.contains(url)) return url;
    m_seen.insert(url);
    m_new << url;
    if (m_new.size() == 1) QMetaObject::invokeMethod(this, &KeptViews::keep, Qt::QueuedConnection);
    return url;
}

void KeptViews::keep()
{
    QMutexLocker locker(&m_lock);
    const QList<QUrl> views = std::exchange(m_new, {});
    locker.unlock();
    for (const QUrl& view : views)
        new QQmlComponent(&m_engine, view, QQmlComponent::Asynchronous, this);
}
