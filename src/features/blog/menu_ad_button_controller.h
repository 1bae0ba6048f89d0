#pragma once

#include "engine/component.h"

#include <QUrl>

/** A button on the home page that advertises whatever the server's variable "menu_ad_button" says. */
class MenuAdButtonController : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool hasData MEMBER m_hasData NOTIFY changed) ///< no longer when its icon can't be had
    Q_PROPERTY(QUrl icon MEMBER m_icon NOTIFY changed) ///< empty while it loads
    Q_PROPERTY(bool removeBackground MEMBER m_removeBackground NOTIFY changed)

public:
    using Component::Component;

    Q_INVOKABLE void onClick() const;

signals:
    void changed();

protected:
    void start() override { load(); }

private:
    Routine load();

    bool m_hasData = false;
    bool m_removeBackground = false;
    QUrl m_icon, m_adUrl;
};
