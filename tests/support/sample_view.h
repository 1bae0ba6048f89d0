#pragma once

#include "data/avatar_asset_manager.h"
#include "data/localization.h"
#include "data/network_time.h"
#include "engine/preferences.h"
#include "from_source.h"
#include "wire/names.h"

#include <QDirIterator>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>
#include <QRegularExpression>
#include <QTemporaryDir>

/** A sample may name variants of itself: `readonly property var variants: ["typical", "long"]`. */
inline QStringList variantsIn(const QString& file)
{
    static const QRegularExpression line(R"(variants: \[(.*)\])");
    QFile sample(file);
    if (!sample.open(QIODevice::ReadOnly)) return {};
    return line.match(sample.readAll()).captured(1).remove('"').remove(' ').split(',');
}

/** A window with a fresh game in it that shows one sample, with everything around it that a scene has. */
class SampleView {
public:
    /** The shape is that of a phone: its height for a width of 1080. */
    SampleView(Language language, int height, bool byHand)
        : game({ folder.path(), byHand })
    {
        game.the<Preferences>().set("Lang", int(language));
        game.the<LocalizationManager>().loadSavedLocalization();
        game.the<NetworkTime>().updateTime(QDateTime::currentMSecsSinceEpoch()); // samples count down from Date.now()
        addAvatars();
        addContent(language);
        view.setResizeMode(QQuickView::SizeRootObjectToView);
        view.setColor("#221a66");
        view.resize(1080, height);
        view.engine()->addUrlInterceptor(&source);
        game.hangOn(*view.engine());
    }

    /** A file NAME.sample.qml; some have variants. */
    bool show(const QString& file, const QString& variant = {})
    {
        const QString settings = variant.isEmpty() ? "" : QString("variant: '%1'").arg(variant);
        QQmlComponent component(view.engine());
        component.setData(QString("import QtQuick\nimport Brisundal.Kit\n"
                                  "Stage { curtain: false; Loader { anchors.fill: parent\n"
                                  "Component.onCompleted: setSource('%1', {%2}) } }")
                              .arg(QUrl::fromLocalFile(file).toString(), settings)
                              .toUtf8(),
            QUrl("qrc:/"));
        // As in the game, a view opens in a window that has its size already, or it would draw everything several times
        delete view.rootObject();
        QObject* stage = component.beginCreate(view.rootContext());
        if (auto* item = qobject_cast<QQuickItem*>(stage)) {
            item->setParentItem(view.contentItem());
            item->setSize(view.size());
        } else {
            qWarning().noquote() << component.errorString();
        }
        component.completeCreate();
        view.setContent(QUrl("qrc:/"), nullptr, stage);
        view.show();
        return stage;
    }

    QTemporaryDir folder;
    Game game;
    FromSource source;
    QQuickView view;

private:
    /** Single pictures and texts, as if they had been downloaded. */
    void addContent(Language language)
    {
        const QDir statics(inSource("assets/content/master/statics"));
        for (QDirIterator files(statics.path(), QDir::Files, QDirIterator::Subdirectories); files.hasNext();) {
            const QFileInfo copy(folder.filePath("pictures/" + statics.relativeFilePath(files.next())));
            copy.dir().mkpath(".");
            QFile::copy(files.filePath(), copy.filePath());
        }
        QFile texts(inSource("assets/content/master/addressables/localization/" + nameOf(language) + ".xml"));
        if (texts.open(QIODevice::ReadOnly)) game.the<LocalizationManager>().loadLiveLocalizedText(texts.readAll());
    }

    /** As the content server brings them. */
    void addAvatars()
    {
        const QDir folder(inSource("assets/pictures/avatar"));
        QHash<QString, QUrl> pictures;
        for (const QFileInfo& picture : folder.entryInfoList({ "*.svg" }))
            pictures.insert("avatar/" + picture.baseName(), QUrl::fromLocalFile(picture.filePath()));
        game.the<AvatarAssetManager>().addAtlas(pictures);
    }
};
