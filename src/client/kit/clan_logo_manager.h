#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/** The logos that a clan may bear: `Picture { name: ClanLogos.getLogo(3) }`. */
class ClanLogoManager : public QObject {
    Q_OBJECT
    QML_NAMED_ELEMENT(ClanLogos)
    QML_SINGLETON
    Q_PROPERTY(int count READ logoCount CONSTANT)

public:
    static constexpr int count = 16;
    int logoCount() const { return count; }

    /** The name of its picture: none below 0, and a plain shield for one that this version doesn't know. */
    Q_INVOKABLE QString getLogo(int logo) const
    {
        return logo < 0 ? QString() : logo < count ? "clan_logo_" + QString::number(logo) : QString("clan");
    }
};
