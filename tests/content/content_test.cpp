#include "content/asset_loader.h"
#include "content/content_bundle_data.h"
#include "content/content_bundle_manager.h"
#include "content/downloads.h"
#include "content/install_content.h"
#include "content/remote_image.h"
#include "data/avatar_asset_manager.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "link/analytics.h"
#include "server/local_server.h"
#include "support/message.h"
#include "support/own_port.h"
#include "support/route_service.h"
#include "support/source_folder.h"
#include "support/stage.h"

#include <QBuffer>
#include <QImage>
#include <QSignalSpy>
#include <QTest>
#include <ctime>

struct Events : AnalyticsService {
    void design(const QString& event, std::optional<double>) override { told << event; }
    QStringList told;
};

static void write(const QString& path, const QByteArray& data)
{
    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write(data) == data.size());
}

static QByteArray texts(const QByteArray& play)
{
    return "<Data><Item Key='play' Value='" + play + "'/></Data>";
}

static const QByteArray sky = "{\"colour\": \"blue\", \"clouds\": \"white\", \"sun\": true}";

/** A game, and a content server whose folder is in the hands of the test. */
struct Line : Stage {
    Line()
    {
        put("localization/English.xml", texts("Go!"));
        put("theme/sky/sky.json", sky);
        put("theme/sky/picture.jpg", "a picture");
        startServer();
        begin(game);
    }

    void startServer()
    {
        server.reset();
        server = std::make_unique<LocalServer>(settings);
        QCOMPARE(server->start(), QString());
        addresses.setRemoteUrl(QString("http://127.0.0.1:%1/content").arg(settings.httpPort));
    }

    /** Another game is another run on this device. */
    void begin(Game& game)
    {
        game.the<ContentBundleData>().setRemoteUrl(addresses.remoteUrl());
        installContent(game);
        game.the<ContentBundleManager>().add(99, [] { return ContentGroup { .label = "theme" }; });
    }

    QString source(const QString& asset) const { return settings.content + "/master/addressables/" + asset; }
    void put(const QString& asset, const QByteArray& data) const { write(source(asset), data); }

    template <class T> T wait(const Outcome<T>& outcome)
    {
        if (!passUntil([&] { return !outcome.open(); })) qFatal("Nothing comes of it");
        return outcome.value().value();
    }
    ContentResult load() { return wait(content.startWork()); }

    ContentResult loadIn(Game& later)
    {
        begin(later);
        const Outcome<ContentResult> outcome = later.the<ContentBundleManager>().startWork();
        passUntil([&] {
            later.frames().step(1 / 60.0);
            return !outcome.open();
        });
        return outcome.value().value_or(ContentResult::Failed);
    }

    Events& events = static_cast<Events&>(game.keep<AnalyticsService>(std::make_unique<Events>()));
    ContentBundleData& addresses = game.the<ContentBundleData>();
    ContentBundleManager& content = game.the<ContentBundleManager>();
    const OwnPort socketPort, httpPort;
    LocalServer::Settings settings { folder.path(), folder.filePath("served"), socketPort, httpPort, {} };
    std::unique_ptr<LocalServer> server;
};

static QString play(Game& game)
{
    return game.the<LocalizationManager>().getValue("play");
}

class ContentTest : public QObject {
    Q_OBJECT

private slots:
    void addresses()
    {
        Stage stage;
        auto& addresses = stage.game.the<ContentBundleData>();
        QVERIFY(!addresses.hasCachedRemoteUrl());
        const QString usual = addresses.contentBundlesRemoteUrl();
        QVERIFY(usual.startsWith("https://") && usual.endsWith("/l0/master/addressables"));

        addresses.setRemoteUrl("https://a.example");
        QCOMPARE(addresses.contentBundlesRemoteUrl(), "https://a.example/master/addressables");
        QCOMPARE(addresses.staticsRemoteUrl(), "https://a.example/master/statics/");
        addresses.setRemoteUrl({});
        QCOMPARE(addresses.contentBundlesRemoteUrl(), usual);
        QVERIFY(addresses.hasCachedRemoteUrl());
    }

    void firstStart()
    {
        Line line;
        QList<ContentProgress> told;
        connect(&line.content, &ContentBundleManager::progressed, [&](const ContentProgress& now) { told << now; });
        QVERIFY(!line.content.loadCachedItem("sky"));
        QCOMPARE(line.load(), ContentResult::Loaded);
        QCOMPARE(play(line.game), "Go!");
        const auto asset = line.content.loadCachedItem("sky");
        QCOMPARE(asset->json()["colour"].toString(), "blue");
        QVERIFY(QFile::exists(asset->files["picture"].toLocalFile()));

        const qint64 size = texts("Go!").size() + sky.size() + 9;
        QCOMPARE(told.first().total, size);
        QVERIFY(told.first().fraction < 1 && told.first().label.endsWith("0 of 2"));
        QCOMPARE(told.last().loaded, size);
        QCOMPARE(told.last().fraction, 1.0);
        for (int i = 1; i < told.size(); ++i)
            QVERIFY(told[i].fraction >= told[i - 1].fraction);
    }

    void whatWillTakeMinutesIsTold_data()
    {
        QTest::addColumn<QString>("slow");
        QTest::newRow("the catalog") << "Catalog";
        QTest::newRow("the files") << "Content";
    }
    void whatWillTakeMinutesIsTold()
    {
        QFETCH(QString, slow);
        Line line;
        line.server->situations.lost = { slow };
        const QString slowly = line.game.the<LocalizationManager>().getValue("ls_slow_connection");
        bool told = false, forgotten = false;
        qint64 total = 0;
        connect(&line.content, &ContentBundleManager::progressed, [&](const ContentProgress& now) {
            told = told || now.label == slowly;
            forgotten = forgotten || now.total < std::exchange(total, now.total);
        });
        const auto loaded = line.content.startWork();
        QVERIFY(line.passUntil([&] { return told; }));
        QVERIFY(loaded.open());
        QVERIFY(line.passUntil([&] { return !loaded.open(); })); // with all retries
        QVERIFY(!forgotten);
    }

    void laterStartsFetchOnlyWhatIsNew()
    {
        Line line;
        QCOMPARE(line.load(), ContentResult::Loaded);
        const QByteArray red = "{\"colour\": \"red\"}";
        line.put("theme/sky/sky.json", red);

        Game later({ line.folder.path(), true });
        qint64 fetched = 0;
        connect(&later.the<ContentBundleManager>(), &ContentBundleManager::progressed,
            [&](const ContentProgress& now) { fetched = now.total; });
        QCOMPARE(line.loadIn(later), ContentResult::Loaded);
        QCOMPARE(fetched, red.size());
        QCOMPARE(play(later), "Go!");
        QCOMPARE(later.the<ContentBundleManager>().loadCachedItem("sky")->json()["colour"].toString(), "red");
        QCOMPARE(QDir(line.folder.filePath("content")).entryList(QDir::Files).size(), 4); // old files are cleared away
    }

    void damagedFilesAreRefused()
    {
        Line line;
        QCOMPARE(line.load(), ContentResult::Loaded);
        const QString file = line.content.loadCachedItem("sky")->files["sky"].toLocalFile();
        write(file, QByteArray(sky).replace("blue", "pink"));
        {
            Game later({ line.folder.path(), true });
            QVERIFY(!later.the<ContentBundleManager>().loadCachedItem("sky"));
            QCOMPARE(line.loadIn(later), ContentResult::Loaded); // it was fetched again
            QCOMPARE(later.the<ContentBundleManager>().loadCachedItem("sky")->json()["colour"].toString(), "blue");
        }
        QVERIFY(QFile::remove(file));
        line.server->situations.garbled << "Content"; // another file than the catalog says, and no larger
        Game later({ line.folder.path(), true });
        QCOMPARE(line.loadIn(later), ContentResult::Failed);
        QVERIFY(!QFile::exists(file));
    }

    void checkingStallsNoFrame()
    {
        Line line;
        line.put("theme/film/film.bin", QByteArray(5'000'000, 'x'));
        QCOMPARE(line.load(), ContentResult::Loaded);
        line.server.reset();

        Game later({ line.folder.path(), true });
        auto& store = later.the<ContentStore>();
        const ContentEntry film = *store.catalog().find("film", TestGroup::None);
        QFile touched(line.folder.filePath("content/" + film.files.front().sha256)); // or it needs no check
        QVERIFY(touched.open(QIODevice::ReadWrite));
        QVERIFY(touched.setFileTime(QDateTime::currentDateTime(), QFileDevice::FileModificationTime));
        touched.close();
        QCOMPARE(store.missing(film), 0);
        const auto asset = store.fetch(film);
        int frames = 0;
        for (; asset.open() && frames < 60; ++frames)
            later.frames().step(1 / 60.0);
        QVERIFY(frames >= 4);
        QVERIFY(asset.value() && *asset.value());
    }

    void aLargeCatalogStallsNothing()
    {
        const auto timeToLoad = [](int size) {
            Line line;
            QByteArrayList assets;
            for (int i = 0; i < size; ++i)
                assets << "{\"key\": \"" + QByteArray::number(i) + "\", \"labels\": [\"theme\"], \"files\": []}";
            write(line.settings.content + "/large/master/addressables/catalog.json",
                "{\"format\": 1, \"assets\": [" + assets.join(',') + "]}");
            line.addresses.setRemoteUrl(line.addresses.remoteUrl() + "/large");
            const std::clock_t start = std::clock(); // the processor's own time: others may be busy, too
            const bool isLoaded = line.load() == ContentResult::Loaded && line.content.keys("theme").size() == size;
            return isLoaded ? std::clock() - start : 0;
        };
        const std::clock_t some = timeToLoad(10'000), many = timeToLoad(60'000);
        QVERIFY(some > 0 && many > 0);
        QVERIFY2(
            many < 18 * some, qPrintable(QString("%1 times as long").arg(double(many) / some))); // were it quadratic: 36
    }

    void serverGoesInTheMiddle()
    {
        Line line;
        line.put("theme/film/film.bin", QByteArray(5'000'000, 'x'));
        const auto connection = connect(&line.content, &ContentBundleManager::progressed, [&] { line.server.reset(); });
        const double begin = line.game.clock().time();
        QCOMPARE(line.load(), ContentResult::Failed);
        QVERIFY(line.game.clock().time() - begin >= 3);
        QCOMPARE(line.events.told.filter("ContentBundleRetry").size(), 3);
        QCOMPARE(line.events.told.count("ContentBundle:OperationError"), 1);

        disconnect(connection);
        line.startServer();
        QCOMPARE(line.load(), ContentResult::Loaded);
        QVERIFY(line.content.loadCachedItem("film"));
    }

    void aFullDeviceIsToldApart()
    {
        Line line;
        write(line.folder.filePath("content"), "no folder"); // so nothing can be kept there
        QCOMPARE(line.load(), ContentResult::NotKept);
    }

    void aSilentServerIsGivenUpSoon_data()
    {
        QTest::addColumn<QString>("lost");
        QTest::newRow("from the start") << "Catalog";
        QTest::newRow("later") << "Content";
    }

    void aSilentServerIsGivenUpSoon()
    {
        QFETCH(QString, lost);
        Line line;
        line.server->situations.lost << lost;
        const double begin = line.game.clock().time();
        QCOMPARE(line.load(), ContentResult::Failed);
        const double took = line.game.clock().time() - begin;
        QVERIFY2(took < 25, qPrintable(QString("%1 s").arg(took)));
    }

    void milestonesTellAFirstLoadAndANewCatalog()
    {
        Line line;
        line.load();
        line.load();
        QCOMPARE(line.events.told.filter("ContentBundleInitialized").size(), 1);
        QCOMPARE(line.events.told.filter("ContentBundleCatalogUpdated").size(), 1);
    }

    void gameEndsInTheMiddle()
    {
        Line line;
        auto later = std::make_unique<Game>(Game::Settings { line.folder.path(), true });
        line.begin(*later);
        bool begun = false;
        auto& content = later->the<ContentBundleManager>();
        connect(&content, &ContentBundleManager::progressed, [&] { begun = true; });
        const Outcome<ContentResult> outcome = content.startWork();
        QVERIFY(line.passUntil([&] {
            later->frames().step(1 / 60.0);
            return begun;
        }));
        later.reset();
        QVERIFY(!outcome.open() && !outcome.value());
    }

    /** Its version counts as held only when all of it is there. */
    void newLoadingScreen()
    {
        Line line;
        line.put("loading_assets/bar.json", "{}");
        line.put("loading_assets/version.txt", "1.0.0");
        QCOMPARE(line.load(), ContentResult::Loaded);
        QVERIFY(!line.content.loadCachedItem("bar")); // this build has it

        line.put("loading_assets/version.txt", "2.0.0\n");
        line.server->situations.garbled << "Content";
        QCOMPARE(line.load(), ContentResult::Failed);
        line.server->situations.garbled.clear();
        QCOMPARE(line.load(), ContentResult::Renewed);
        QCOMPARE(line.load(), ContentResult::Loaded);

        line.put("Group2/bar.json", "[]");
        const QString address = line.addresses.remoteUrl();
        line.game.the<Preferences>().clear(); // another player on this device, in another test group
        line.addresses.setRemoteUrl(address);
        line.game.the<UserData>().init({}, "Group2");
        QCOMPARE(line.load(), ContentResult::Loaded);
        QCOMPARE(line.content.loadCachedItem("bar")->data(), "[]");
    }

    void testGroupsHaveTheirOwn()
    {
        Line line;
        line.put("Group2/English.xml", texts("Start!"));
        for (const auto& [group, text] : { std::pair("Group2", "Start!"), std::pair("Group3", "Go!") }) {
            line.game.the<UserData>().init({}, group);
            QCOMPARE(line.load(), ContentResult::Loaded);
            QCOMPARE(play(line.game), text);
        }
    }

    void singleAssets()
    {
        Line line;
        QVERIFY(!line.wait(line.content.loadItem("season")));
        line.put("events/season.json", "{\"number\": 7}");
        QVERIFY(!line.content.loadCachedItem("season"));
        QCOMPARE(line.wait(line.content.loadItem("season"))->json()["number"].toInt(), 7); // the catalog was updated
        QVERIFY(line.content.loadCachedItem("season"));

        line.put("events/rally.json", "{\"number\": 1}");
        QVERIFY(line.wait(line.game.the<ContentStore>().updateCatalog()));
        line.put("events/rally.json", "{\"number\": 2}");
        QCOMPARE(line.wait(line.content.loadItem("rally"))->json()["number"].toInt(), 1); // as the catalog said
    }

    void catalogNamesOnlyWhatIsSafe_data()
    {
        QTest::addColumn<QString>("key");
        QTest::addColumn<QString>("file");
        const QString hash(64, 'a');
        const QString sound = "{'name': 'x', 'size': 1, 'sha256': '" + hash + "'}";
        for (const char* key : { "", "../x", "a/b", "a b", "a.b", "a\\\\b", "a\\n", "ä" })
            QTest::newRow(key) << key << sound;
        QTest::newRow("file's name") << "x" << QString(sound).replace("'x'", "'../x'");
        QTest::newRow("path for a hash") << "x" << QString(sound).replace(hash, "../../preferences.json");
        QTest::newRow("size below zero") << "x" << QString(sound).replace("1,", "-1,");
        QTest::newRow("giant") << "x" << QString(sound).replace("1,", "1000000000000,");
        QTest::newRow("no size") << "x" << QString(sound).replace("'size': 1,", "");
    }

    void catalogNamesOnlyWhatIsSafe()
    {
        QFETCH(QString, key);
        QFETCH(QString, file);
        const QString asset = "{'key': '%1', 'files': [%2]}";
        const QString assets = asset.arg(key, file) + ',' + asset.arg("good-Key_1", "");
        const auto catalog = ContentCatalog::read(toJson(message("{'format': 1, 'assets': [" + assets + "]}")));
        QCOMPARE(int(catalog->assets.size()), 1);
        QVERIFY(catalog->find("good-Key_1", TestGroup::None));
    }

    void onlySafeAddresses()
    {
        Stage stage;
        for (const char* address :
            { "http://content.example/x", "http://127.0.0.1.example/x", "file:///etc/passwd", "x", "" }) {
            const Outcome<Download> download = stage.game.the<Downloads>().get(QUrl(address), 1000);
            QVERIFY2(!download.open() && !download.value()->error.isEmpty(), address);
        }
    }

    void aTokenGoesToNobodyElse()
    {
        Stage stage;
        RouteService stranger, api;
        api.answers = stranger.answers = { "{}" };
        api.redirect = stranger.endpoint();
        const Outcome<Download> answer = stage.game.the<Downloads>().getAs("secret", api.endpoint());
        QVERIFY(stage.passUntil([&] { return !answer.open(); }));
        QVERIFY(!answer.value()->error.isEmpty() && api.asked.size() == 1 && stranger.asked.isEmpty());
    }

    void pictures()
    {
        Line line;
        const QString statics = line.settings.content + "/master/statics/";
        QDir().mkpath(statics + "masters");
        QImage portrait(20, 30, QImage::Format_RGB32);
        portrait.fill(Qt::red);
        QVERIFY(portrait.save(statics + "masters/17.png"));
        write(statics + "masters/18.png", "<svg/>");

        const auto show = [&](const QString& number) -> RemoteImage& {
            return line.game.add(std::make_unique<RemoteImage>(), std::function([=](RemoteImage& image) {
                image.setProperty("kind", AssetLoader::DiceMaster);
                image.setProperty("number", number);
            }));
        };
        RemoteImage& first = show("17");
        RemoteImage& second = show("17");
        QCOMPARE(first.source(), first.placeholder());
        QVERIFY(line.passUntil([&] { return first.arrived() && second.arrived(); }));
        QCOMPARE(QImage(first.source().toLocalFile()), portrait);

        auto& loader = line.game.the<AssetLoader>();
        QCOMPARE(line.wait(loader.load(AssetLoader::DiceMaster, "18")), QUrl()); // no picture, whatever was tried
        QCOMPARE(line.events.told.filter("AssetLoader:Master:").size(), 12);
        QCOMPARE(line.wait(loader.load(AssetLoader::InfoImage, "../masters/17")), QUrl());

        QFile kept(first.source().toLocalFile());
        QVERIFY(kept.resize(kept.size() - 30)); // it still begins like a picture
        Game later({ line.folder.path(), true });
        line.begin(later);
        const Outcome<QUrl> again = later.the<AssetLoader>().load(AssetLoader::DiceMaster, "17");
        QVERIFY(line.passUntil([&] {
            later.frames().step(1 / 60.0);
            return !again.open();
        }));
        QCOMPARE(QImage(again.value()->toLocalFile()), portrait);

        line.server.reset();
        QVERIFY(show("17").arrived()); // it is on the device now
        line.game.the<Preferences>().waitUntilSaved();
        Game last({ line.folder.path(), true });
        QVERIFY(!last.the<AssetLoader>().cached(AssetLoader::DiceMaster, "17").isEmpty()); // and stays there
        last.the<ContentBundleData>().setRemoteUrl("https://brisundal.example/turkish");
        QVERIFY(last.the<AssetLoader>().cached(AssetLoader::DiceMaster, "17").isEmpty()); // another server's is another one
    }

    void aPictureIsKeptWhateverItsEnd_data()
    {
        const auto picture = [](const char* format) {
            QImage portrait(20, 30, QImage::Format_RGB32);
            portrait.fill(Qt::red);
            QByteArray file;
            QBuffer buffer(&file);
            portrait.save(&buffer, format);
            return file;
        };
        QByteArray endless = picture("jpg").chopped(2);
        endless.insert(2, QByteArray("\xff\xfe\0\4\xff\xd9", 6)); // a comment; a preview has such a mark, too
        QTest::addColumn<QByteArray>("file");
        QTest::newRow("something behind it") << picture("png") + "made by hand";
        QTest::newRow("only that of a preview in it") << endless;
    }
    void aPictureIsKeptWhateverItsEnd()
    {
        QFETCH(QByteArray, file);
        Line line;
        write(line.settings.content + "/master/statics/masters/17.png", file);
        const QUrl kept = line.wait(line.game.the<AssetLoader>().load(AssetLoader::DiceMaster, "17"));
        QCOMPARE(QImage(kept.toLocalFile()), QImage::fromData(file));
        line.game.the<Preferences>().waitUntilSaved(); // they hold the server's address
        Game later({ line.folder.path(), true });
        QCOMPARE(later.the<AssetLoader>().cached(AssetLoader::DiceMaster, "17"), kept);
    }

    /** What the local server has for the game. */
    void shippedContent()
    {
        Line line;
        line.settings.content = inSource("assets/content");
        line.startServer();
        auto& texts = line.game.the<LocalizationManager>();
        for (const auto& [name, language] : enumNames<Language>()) {
            texts.setRouterLocalization(name);
            QCOMPARE(line.load(), ContentResult::Loaded);
            for (int tip = 0; tip < texts.getValue("tip_count").toInt(); ++tip)
                QVERIFY(texts.tryGetValue(QString("tip%1").arg(tip)));
        }
        QVERIFY(!line.content.loadCachedItem("loading_screen_theme")->json().isEmpty());
        QVERIFY(!line.game.the<AvatarAssetManager>().getAvatarSprite("avatar/hair_0").isEmpty());
        for (const auto kind : { AssetLoader::CoverTexture, AssetLoader::CoverIcon })
            for (const char* cover : { "1", "2", "3", "4" })
                QVERIFY(!line.wait(line.game.the<AssetLoader>().load(kind, cover)).isEmpty());
    }
};

QTEST_GUILESS_MAIN(ContentTest)
#include "content_test.moc"
