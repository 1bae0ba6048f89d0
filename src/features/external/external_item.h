#pragma once

#include "engine/component.h"

/** An event outside the game. Two texts, which live-ops set, name its page and the asset with its icon. */
class ExternalLiveOpsItemController : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString itemKey READ itemKey NOTIFY changed) ///< empty when there is no event

public:
    using Component::Component;

    QString itemKey() const { return m_itemKey; }
    Q_INVOKABLE void onClick();

signals:
    void changed();

protected:
    void start() override;

private:
    Routine openPage();

    QString m_itemKey, m_pageUrl;
};
