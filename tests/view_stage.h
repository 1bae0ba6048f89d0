#pragma once

#include "data/avatar_asset_manager.h"
#include "data/localization.h"
#include "engine/preferences.h"
#include "stage.h"

#include <QAnimationDriver>
#include <QDir>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickView>

/** Animations follow the test's clock: what takes a second passes when the test says so. */
class StepDriver : public QAnimationDriver {
public:
    void step(double seconds)
    {
        m_time += seconds * 1000;
        advanceAnimation();
    }
    void advance() override { }
    qint64 elapsed() const override { return qint64(m_time); }

protected:
    void start() override
    {
        m_time = 0;
        QAnimationDriver::start();
    }

private:
    double m_time = 0;
};

/** A window with a fresh game in it, as a player has it, but in the hands of a test. */
class ViewStage {
public:
    /** The shape is that of a phone: its height for a width of 1080. */
    explicit ViewStage(Language language = Language::English, int height = 2160)
        : game({ folder.path(), true })
    {
        game.the<Preferences>().set("Lang", int(language));
        game.the<LocalizationManager>().loadSavedLocalization();
        view.setResizeMode(QQuickView::SizeRootObjectToView);
        view.setColor("#221a66");
        view.resize(1080, height);
        driver();
        game.hangOn(*view.engine());
        addAvatars();
    }

    /** Shows a QML file with everything around it that a scene has; some samples have variants. */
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
        QObject* stage = component.create();
        if (!stage) qWarning().noquote() << component.errorString();
        view.setContent(QUrl("qrc:/"), nullptr, stage);
        view.show();
        return stage;
    }

    void pass(double seconds)
    {
        for (double left = seconds; left > 1e-9; left -= 1 / 60.0) {
            QCoreApplication::processEvents();
            QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
            driver().step(std::min(left, 1 / 60.0));
        }
    }

    QTemporaryDir folder;
    Game game;
    QQuickView view;

private:
    /** As the content server brings them. */
    void addAvatars()
    {
        const QDir folder(SOURCE_FOLDER "/assets/pictures/avatar");
        QHash<QString, QUrl> pictures;
        for (const QFileInfo& picture : folder.entryInfoList({ "*.svg" }))
            pictures.insert("avatar/" + picture.baseName(), QUrl::fromLocalFile(picture.filePath()));
        game.the<AvatarAssetManager>().addAtlas(pictures);
    }

    static StepDriver& driver()
    {
        static auto* one = [] {
            auto* driver = new StepDriver;
            driver->install();
            return driver;
        }();
        return *one;
    }
};
