#pragma once

#include <QQuickItem>
#include <QQuickWindow>
#include <QTest>
#include <QThread>

/** Qt's way to lay a window out without painting it. Its header is a private one, which Debian packs apart. */
class QQuickDesignerSupport {
public:
    static void polishItems(QQuickWindow* window);
};

/** Painting is nearly all that a frame costs without a graphics card, so a test's window is painted only for pictures. */
class Unpainted : public QObject {
public:
    /** Opens the window, which is cheapest while it is empty. */
    explicit Unpainted(QQuickWindow& window)
        : m_window(window)
    {
        window.installEventFilter(this);
        window.show();
        if (!QTest::qWaitForWindowExposed(&window, 60000)) qFatal("The window doesn't open");
    }

    /** What is left of a frame: rows, columns and lists put their items in place. */
    void layOut()
    {
        QQuickDesignerSupport::polishItems(&m_window);
        emit m_window.frameSwapped();
    }

private:
    bool eventFilter(QObject*, QEvent* event) override { return event->type() == QEvent::UpdateRequest; }

    QQuickWindow& m_window;
};

inline bool isLoadingPictures(const QQuickItem& item)
{
    const int loading = 2; // Image.Loading
    if (item.inherits("QQuickImageBase") && item.property("status").toInt() == loading) return true;
    return std::ranges::any_of(item.childItems(), [](const QQuickItem* child) { return isLoadingPictures(*child); });
}

/** Paints the window, once the pictures that are read in the background are there. */
inline void savePicture(QQuickWindow& window, const QString& file)
{
    for (const QDeadlineTimer patience(10000); isLoadingPictures(*window.contentItem()) && !patience.hasExpired();) {
        QThread::msleep(1);
        QCoreApplication::processEvents();
    }
    const int quickly = 80; // little compression
    if (!window.grabWindow().save(file, "PNG", quickly)) qWarning("No picture %s", qPrintable(file));
}
