#pragma once

#include "engine/component.h"

#include <QSet>
#include <QUrl>
#include <map>

class ContentBundleData;
class Downloads;

/**
 * Brings single pictures of the content server to the device: portraits, dice covers, backgrounds.
 *
 * A picture is fetched once and kept for a month. Only PNG and JPEG of a sensible size are taken. Views use it as
 * `RemotePicture`, skins of dice as `RemoteImage`.
 */
class AssetLoader : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    enum Kind {
        DiceMaster,
        CoverIcon,
        CoverTexture,
        AlbumMiniLogo,
        AlbumMainLogo,
        AlbumBG,
        PhysicalBannerBg,
        DiceWorldBG,
        DiceWorldStage,
        MissionImage,
        BannerMissionImage,
        InfoImage,
        GoldenNightsTableImage,
        Addressed, ///< its id is its whole address, wherever that is
    };
    Q_ENUM(Kind)

    explicit AssetLoader(Game& game);
    static AssetLoader* create(QQmlEngine* engine, QJSEngine*) { return singleFor<AssetLoader>(engine); }

    /** What stands in for a picture until it is there; some kinds have nothing. */
    static QUrl placeholder(Kind kind);
    static double fadeTime(Kind kind); ///< in seconds

    /** Why a picture from elsewhere can't be shown; empty when it can. */
    static QString flawOf(QIODevice& picture);
    /** Where the picture is on the device, if it is. One that doesn't decode any more is thrown away. */
    QUrl cached(Kind kind, const QString& id) const;
    /** The picture on the device; an empty address when it can't be had, whatever was tried. */
    Outcome<QUrl> load(Kind kind, const QString& id);

private:
    Routine fetch(Promise<QUrl> result, Kind kind, QString path, QUrl address);
    QString keptHere(const QString& path) const;
    QString keep(const QString& path, const QByteArray& picture) const;

    const QString m_folder;
    const ContentBundleData& m_addresses;
    Downloads& m_downloads;
    mutable QSet<QString> m_sound; ///< the paths of those that have decoded in this run
    std::map<QString, Outcome<QUrl>> m_loading; ///< by path: whoever wants the same one, waits with the others
};
