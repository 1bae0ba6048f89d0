#pragma once

#include "engine/component.h"

#include <QUrl>

/**
 * A dialog: what it says and what its buttons do. Its picture is a QML view that gets it as its property `dialog`.
 *
 * A feature derives from it, fills it where it is shown (`DialogManager::spawn`) and connects to its signals. It works
 * without any view, and belongs to the `DialogManager` from the moment it is made.
 */
class BaseDialog : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a base")
    Q_PROPERTY(QUrl view READ view CONSTANT)
    Q_PROPERTY(bool open READ isOpen WRITE setOpen NOTIFY openChanged)
    Q_PROPERTY(bool top READ isTop NOTIFY topChanged)

public:
    /** The view is named like a file in the module of its folder: "Kit/MessageBox". */
    explicit BaseDialog(const QString& view, QObject* parent = nullptr);

    const QUrl& view() const { return m_view; }
    bool isOpen() const { return m_open; } ///< from coming in until it begins to leave
    void setOpen(bool open); ///< only for the manager, and for samples that show a view alone
    bool isTop() const { return m_top; } ///< only the topmost dialog takes input

    double showTime = 0.2; ///< seconds that it takes to come in
    double closeTime = 0.3;
    bool keyBinded = true; ///< the back key may close it

    Q_INVOKABLE virtual void close();
    /** The player taps its close button. */
    Q_INVOKABLE virtual void dismiss() { close(); }

signals:
    void closed(); ///< it begins to leave, whatever the reason
    void openChanged();
    void topChanged();

private:
    friend class DialogManager;

    QUrl m_view;
    bool m_open = false;
    bool m_leaving = false; ///< asked to close, or gone already
    bool m_top = false;
};
