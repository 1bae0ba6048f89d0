#pragma once

#include "engine/component.h"

#include <QUrl>

/** Brings the picture of a good to the device. `source` is empty until it is there. */
class GoodPicture : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString address MEMBER m_address NOTIFY wanted)
    Q_PROPERTY(QUrl source MEMBER m_source NOTIFY sourceChanged)

public:
    using Component::Component;

signals:
    void wanted();
    void sourceChanged();

protected:
    void start() override;

private:
    Routine load();

    QString m_address;
    QUrl m_source;
    Routine m_loading;
};
