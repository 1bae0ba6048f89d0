#include "link/realtime_server_manager.h"
#include "link/request_handler.h"
#include "link/service.h"
#include "server/local_server.h"
#include "support/own_port.h"
#include "support/stage.h"

#include <QBuffer>
#include <QHostInfo>
#include <QJsonArray>
#include <QJsonDocument>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QProcess>
#include <QSslKey>
#include <QTcpServer>
#include <QTest>

using Wire::Message;

/** A game and a server, and what the game is told about the two of them. */
struct Line : Stage {
    Line()
    {
        manager.connect(&manager, &RealtimeServerManager::connection,
            [this](bool success) { told << (success ? "connected" : "refused"); });
        manager.connect(&manager, &RealtimeServerManager::connectionFailed, [this] { told << "failed"; });
        manager.connect(&manager, &RealtimeServerManager::connectionRetry, [this] { told << "retry"; });
        manager.connect(&manager, &RealtimeServerManager::connectionResume, [this] { told << "resume"; });
        manager.connect(&manager, &RealtimeServerManager::connectionLost, [this] { told << "lost"; });
        manager.connect(
            &manager, &RealtimeServerManager::zoneJoined, [this](const QString& user) { told << "joined " + user; });
        manager.connect(&manager, &RealtimeServerManager::zoneLeft, [this] { told << "left"; });
        manager.connect(&manager, &RealtimeServerManager::zoneJoinFailed, [this] { told << "not joined"; });
        manager.connect(
            &manager, &RealtimeServerManager::extensionResponse, [this](const QString& cmd, const ServerObjectMap& params) {
                told << cmd + ' ' + QString::number(params.get<qint32>("count"));
            });
        startServer();
    }

    /** A server with the memory of the one before, if there was one. */
    void startServer()
    {
        server.reset();
        server = std::make_unique<LocalServer>(settings);
        server->add(Handler("Count").always([this](Player&, const ServerObjectMap& request) {
            counted << request.get<qint32>("count");
            return request;
        }));
        QCOMPARE(server->start(), QString());
    }

    void connectTo(int port) { manager.createServer("127.0.0.1", port, 0, 0); }

    void signIn()
    {
        connectTo(settings.socketPort);
        const auto account = server->store().createAccount(QString::number(settings.socketPort));
        manager.getClient()->login(account->userName, account->password, "GameZone");
        QVERIFY(hears("joined " + account->userName));
        told.clear();
    }

    void count(int number) { manager.send("Count", ServerObjectMap().put("count", number)); }

    /** Plays on until it is told this. The waits of a bad network take minutes, so time flies. */
    bool hears(const QString& what)
    {
        return passUntil([&] {
            game.clock().sleep(0.1);
            return told.contains(what);
        });
    }

    /** Lets everything arrive that is on its way. */
    void settle()
    {
        int frames = 0;
        passUntil([&] { return ++frames > 20; });
    }

    RealtimeServerManager& manager = game.the<RealtimeServerManager>();
    const OwnPort socketPort, httpPort;
    const LocalServer::Settings settings { folder.path(), folder.filePath("content"), socketPort, httpPort, {} };
    std::unique_ptr<LocalServer> server;
    QStringList told;
    QList<int> counted;
};

static QByteArray bytesOf(const Message& message)
{
    QBuffer buffer;
    buffer.open(QIODevice::WriteOnly);
    Wire::MessageStream(buffer).write(message);
    return buffer.data();
}

class LinkTest : public QObject {
    Q_OBJECT

private slots:
    void zonesAndPushes();
    void messagesArriveOnceWhateverBreaks();
    void serverRestarts();
    void serverFallsSilent_data();
    void serverFallsSilent();
    void aSlowLine_data();
    void aSlowLine();
    void serverIsGone();
    void newServerReplacesTheOld();
    void hostileBytes_data();
    void hostileBytes();
    void encryption_data();
    void encryption();
    void onlyLoopbackIsSpokenToInTheClear();
    void requestHandlers();
    void route();
    void contentStaysInItsFolder_data();
    void contentStaysInItsFolder();
};

void LinkTest::zonesAndPushes()
{
    Line line;
    line.connectTo(line.settings.socketPort);
    line.game.clock().sleep(60); // no answer could come meanwhile
    RealtimeClient& client = *line.manager.getClient();
    client.login("device", "-1", "SignupZone");
    line.manager.send("Ping", {});
    line.count(1); // for players with an account only
    client.logout();
    const auto account = line.server->store().createAccount("device");
    client.login(account->userName, "a guess", "GameZone");
    client.login(account->userName, account->password, "GameZone");
    line.count(2);
    QVERIFY(line.hears("Count 2"));
    const QString joined = "joined " + account->userName;
    QCOMPARE(line.told, QStringList({ "connected", "joined device", "Pong 0", "left", "not joined", joined, "Count 2" }));

    line.server->player(account->id)->send("News", ServerObjectMap().put("count", 3).put("text", QString(4'000'000, 'x')));
    QVERIFY(line.hears("News 3"));

    Line elsewhere;
    elsewhere.connectTo(line.settings.socketPort);
    elsewhere.manager.getClient()->login(account->userName, account->password, "GameZone");
    QVERIFY(elsewhere.hears(joined));
    line.server->player(account->id)->send("News", ServerObjectMap().put("count", 4));
    QVERIFY(elsewhere.hears("News 4"));
    QVERIFY(line.hears("lost"));
}

void LinkTest::messagesArriveOnceWhateverBreaks()
{
    Line line;
    line.signIn();
    QList<int> expected;
    for (int number = 0; number < 60; ++number) {
        if (number % 7 == 0) line.server->situations.dropAfter = 4; // with requests unread and replies unsent
        if (number % 20 == 11) line.manager.killConnection();
        line.count(number);
        expected << number;
        if (number % 3 == 0) line.pass(0.1);
        if (number % 5 == 0) line.hears("Count " + QString::number(number));
    }
    QVERIFY(line.hears("Count 59"));
    QCOMPARE(line.counted, expected);

    QVERIFY(line.told.count("retry") > 5);
    QCOMPARE(line.told.count("resume"), line.told.count("retry"));
    const QStringList replies = line.told.filter("Count ");
    for (int number = 0; number < 60; ++number)
        QCOMPARE(replies.value(number), "Count " + QString::number(number));
    QCOMPARE(replies.size(), 60);
}

void LinkTest::serverRestarts()
{
    Line line;
    line.signIn();
    line.settle();
    line.startServer();
    line.count(1); // by the same player, who still has an account
    QVERIFY(line.hears("Count 1"));
    QCOMPARE(line.told, QStringList({ "retry", "resume", "Count 1" }));

    line.told.clear();
    line.settle();
    line.server.reset();
    QVERIFY(line.hears("retry"));
    line.game.clock().sleep(70); // the device wakes before its network does
    line.settle();
    line.startServer();
    QVERIFY(line.hears("resume"));

    line.told.clear();
    line.server.reset();
    QFile::remove(line.folder.filePath("server.sqlite"));
    line.startServer();
    QVERIFY(line.hears("lost"));
    QCOMPARE(line.told, QStringList({ "retry", "lost" }));
}

void LinkTest::serverFallsSilent_data()
{
    QTest::addColumn<double>("silence");
    QTest::addColumn<QStringList>("told");
    QTest::newRow("for a moment") << 8.0 << QStringList({ "retry", "Count 1", "Count 2", "resume" });
    QTest::newRow("until the socket is given up") << 20.0 << QStringList({ "retry", "resume", "Count 1", "Count 2" });
}

void LinkTest::serverFallsSilent()
{
    QFETCH(double, silence);
    QFETCH(QStringList, told);
    Line line;
    line.server->situations.silent = true;
    line.connectTo(line.settings.socketPort);
    QVERIFY(line.hears("failed"));

    line.server->situations.silent = false;
    line.signIn();
    line.server->situations.silent = true;
    const double since = line.game.clock().realTime();
    const Command<> count { { .handler = "Count", .test = ErrorTest::NoTest } };
    const auto asked = ask(line.game, count, ServerObjectMap().put("count", 1)); // the last thing before it is noticed
    QVERIFY(line.hears("retry"));
    QVERIFY(line.game.clock().realTime() < since + 7); // a player wonders about dice that go on rolling
    line.count(2);
    QVERIFY(line.passUntil([&] {
        line.game.clock().sleep(0.1);
        return line.game.clock().realTime() > since + silence;
    }));
    line.server->situations.silent = false;
    QVERIFY(line.hears("Count 2"));
    QVERIFY(line.hears("resume"));
    QCOMPARE(line.told, told);
    QVERIFY(*asked.value());
}

void LinkTest::aSlowLine_data()
{
    QTest::addColumn<int>("bytesPerSecond");
    QTest::addColumn<bool>("arrives");
    QTest::newRow("takes its time") << 4000 << true;
    QTest::newRow("is as good as dead") << 10 << false;
}

/** Either a reply as long as a login's arrives on it, or the line is given up. */
void LinkTest::aSlowLine()
{
    QFETCH(int, bytesPerSecond);
    QFETCH(bool, arrives);
    Line line;
    QTcpServer server;
    QVERIFY(server.listen(QHostAddress::LocalHost));
    const auto news = ServerObjectMap()
                          .put("cmd", "News")
                          .put("params", ServerObjectMap().put("text", QString(100'000, 'x')))
                          .put("answers", qint64(1));
    QTcpSocket* socket = nullptr;
    QByteArray bytes;
    connect(&server, &QTcpServer::newConnection, &server, [&] {
        socket = server.nextPendingConnection();
        socket->write(bytesOf({ Message::Welcome, 0, 0, {} }));
        bytes = bytesOf({ Message::Response, 1, 0, news });
    });
    line.connectTo(server.serverPort());
    QVERIFY(line.hears("connected"));

    const auto answer = ask(line.game, Command<> { { .handler = "News", .test = ErrorTest::NoTest } });
    QVERIFY(line.passUntil([&] {
        line.game.clock().sleep(0.1);
        socket->write(bytes.left(bytesPerSecond / 10));
        bytes.remove(0, bytesPerSecond / 10);
        return !answer.open();
    }));
    QCOMPARE(bool(*answer.value()), arrives);
    QCOMPARE(line.told.contains("retry"), !arrives);
    QCOMPARE(line.told.contains("lost"), !arrives);
}

void LinkTest::serverIsGone()
{
    Line line;
    line.signIn();
    line.server.reset();
    QVERIFY(line.hears("lost"));
    QCOMPARE(line.told, QStringList({ "retry", "lost" }));
    QVERIFY(line.game.clock().realTime() > 60);

    line.told.clear();
    line.connectTo(line.settings.socketPort);
    QVERIFY(line.hears("failed"));
    QCOMPARE(line.told, QStringList({ "failed" }));
}

void LinkTest::newServerReplacesTheOld()
{
    Line first, second;
    first.signIn();
    first.count(1);
    connect(&first.manager, &RealtimeServerManager::extensionResponse, &first.manager, [&](const QString& cmd) {
        if (cmd == "Count") first.connectTo(second.settings.socketPort); // in the middle of the old one's news
    });
    first.server->add(Handler("Count").always([](Player& player, const ServerObjectMap& request) {
        player.send("News", {});
        return request;
    }));
    QVERIFY(first.hears("connected"));
    QCOMPARE(first.told, QStringList({ "News 0", "Count 1", "connected" }));
    first.settle();
    QCOMPARE(first.told.size(), 3);
}

void LinkTest::hostileBytes_data()
{
    QTest::addColumn<QByteArray>("bytes");
    QTest::newRow("too long") << QByteArray("\x7f\xff\xff\xff");
    QTest::newRow("no message") << QByteArray("\0\0\0\4GET ", 8);
    QTest::newRow("empty") << QByteArray("\0\0\0\0", 4);
    QTest::newRow("unknown kind") << bytesOf({ Message::Kind(99), 1, 0, {} });
    QTest::newRow("not its turn") << bytesOf({ Message::Login, 5, 0, {} });
    QTest::newRow("number missing") << bytesOf({ Message::Response, 0, 0, {} });
    QTest::newRow("out of place") << bytesOf({ Message::Welcome, 0, 0, {} });
    QTest::newRow("wrong type") << bytesOf({ Message::Response, 1, 0, ServerObjectMap().put("params", 7) });
}

void LinkTest::hostileBytes()
{
    QFETCH(QByteArray, bytes);
    Line line;

    // to the server, before and after a greeting: it goes on with the others
    for (const QByteArray& greeting : { QByteArray(), bytesOf({ Message::Hello, 0, 0, {} }) }) {
        QTcpSocket attacker;
        attacker.connectToHost(QHostAddress::LocalHost, line.settings.socketPort);
        attacker.write(greeting + bytes);
        QVERIFY(line.passUntil([&] { return attacker.state() == QTcpSocket::UnconnectedState; }));
    }
    line.signIn();

    // to the game
    QTcpServer attacker;
    QVERIFY(attacker.listen(QHostAddress::LocalHost));
    connect(&attacker, &QTcpServer::newConnection, &attacker,
        [&] { attacker.nextPendingConnection()->write(bytesOf({ Message::Welcome, 0, 0, {} }) + bytes); });
    line.connectTo(attacker.serverPort());
    QVERIFY(line.hears("lost"));
    QCOMPARE(line.told, QStringList({ "connected", "lost" }));
}

void LinkTest::encryption_data()
{
    QTest::addColumn<QString>("certified");
    QTest::addColumn<QString>("authority");
    QTest::addColumn<bool>("accepted");
    QTest::newRow("ours") << "127.0.0.1"
                          << "ours.pem" << true;
    QTest::newRow("somebody else's") << "127.0.0.1"
                                     << "other.pem" << false;
    QTest::newRow("unreadable") << "127.0.0.1"
                                << "missing.pem" << false;
    QTest::newRow("the device's") << "127.0.0.1"
                                  << "" << false;
    QTest::newRow("for another host") << "127.0.0.2"
                                      << "ours.pem" << false;
}

void LinkTest::encryption()
{
    QFETCH(QString, certified);
    QFETCH(QString, authority);
    QFETCH(bool, accepted);

    Stage stage;
    QProcess openssl;
    openssl.setWorkingDirectory(stage.folder.path());
    const QString make
        = "req -x509 -newkey ec -pkeyopt ec_paramgen_curve:P-256 -nodes -days 2 -keyout %1.key -out %1.pem -subj /CN=%1";
    for (const QString& certificate : { make.arg("ours"), make.arg("other"),
             make.arg("server") + " -CA ours.pem -CAkey ours.key -addext subjectAltName=IP:" + certified }) {
        openssl.start("openssl", certificate.split(' '));
        QVERIFY2(openssl.waitForFinished() && openssl.exitCode() == 0, openssl.readAllStandardError());
    }
    QFile key(stage.folder.filePath("server.key"));
    QVERIFY(key.open(QIODevice::ReadOnly));
    LocalServer::Settings settings { stage.folder.path(), {}, 0, 0, QSslConfiguration::defaultConfiguration() };
    settings.encryption.setLocalCertificate(QSslCertificate::fromPath(stage.folder.filePath("server.pem")).value(0));
    settings.encryption.setPrivateKey(QSslKey(&key, QSsl::Ec));
    LocalServer server(settings);
    server.add(Handler("Echo").forAnybody().always([](Player&, const ServerObjectMap& request) { return request; }));
    QCOMPARE(server.start(), QString());

    if (!authority.isEmpty()) authority = stage.folder.filePath(authority);
    RealtimeClient client(stage.game.clock(), { "127.0.0.1", server.settings().socketPort, authority, true });
    QStringList told;
    connect(&client, &RealtimeClient::connection, [&](bool success) { told << (success ? "connected" : "refused"); });
    connect(&client, &RealtimeClient::connectionFailed, [&](const QString& error) { told << error; });
    QVERIFY(stage.passUntil([&] {
        client.process();
        return !told.isEmpty();
    }));
    QCOMPARE(told.first() == "connected", accepted);
    QVERIFY2(accepted || told.first().contains("certificate"), qPrintable(told.first()));
    if (!accepted) return;

    client.login("device", "-1", "SignupZone");
    client.send("Echo", ServerObjectMap().put("text", QString(4'000'000, 'x')));
    qsizetype echo = 0;
    connect(&client, &RealtimeClient::extensionResponse,
        [&](const QString&, const ServerObjectMap& params) { echo = params.get<QString>("text").size(); });
    QVERIFY(stage.passUntil([&] {
        client.process();
        return echo == 4'000'000;
    }));
}

void LinkTest::onlyLoopbackIsSpokenToInTheClear()
{
    const QString host = QHostInfo::localHostName();
    if (QHostInfo::fromName(host).addresses().isEmpty()) QSKIP("This machine can't find itself by name.");
    QTcpServer server;
    QVERIFY(server.listen(QHostAddress::Any));
    Stage stage;
    RealtimeClient client(stage.game.clock(), { host, server.serverPort(), {} });
    QByteArray heard;
    QVERIFY(stage.passUntil([&] {
        if (auto* socket = server.nextPendingConnection())
            connect(socket, &QTcpSocket::readyRead, [&, socket] { heard += socket->readAll(); });
        return !heard.isEmpty();
    }));
    QCOMPARE(heard.at(0), '\x16'); // the first byte of a TLS handshake
}

struct FriendsHandler : RequestHandler {
    explicit FriendsHandler(Game& game)
        : RequestHandler(game, "Friends")
    {
        on("List", [this](const ServerObjectMap& push) { pages << push.get<qint32>("page"); });
    }

    QList<int> pages;
};

void LinkTest::requestHandlers()
{
    Line line;
    const auto push = [](Player& player, const ServerObjectMap& request) {
        player.send("Friends", request);
        return std::nullopt;
    };
    line.server->add(Handler("Friends", Handler::Replies::UnderItsName).on("List", push).on("New", push));
    line.signIn();
    auto& friends = line.game.the<FriendsHandler>();
    const auto send
        = [&](const char* command) { line.manager.send("Friends", ServerObjectMap().put("CMD", command).put("page", 2)); };
    QTest::ignoreMessage(QtWarningMsg, "unhandled command received: New");
    send("New");
    send("List");
    QVERIFY(line.passUntil([&] { return !friends.pages.isEmpty(); }));
    QCOMPARE(friends.pages, QList<int>({ 2 }));

    QTest::ignoreMessage(QtWarningMsg, "response doesn't have command field");
    emit line.manager.extensionResponse("Friends", ServerObjectMap().put("page", 3));
    emit line.manager.extensionResponse("Strangers", ServerObjectMap().put("CMD", "List"));
    QCOMPARE(friends.pages.size(), 1);

    line.told.clear();
    line.server->situations.refused = { "List", "Count" };
    line.count(7);
    send("List");
    QVERIFY(line.hears("Friends 0"));
    QCOMPARE(line.told, QStringList({ "Count 0", "Friends 0" }));
    QVERIFY(line.counted.isEmpty());
}

struct HttpAnswer {
    int status;
    QByteArray body;
};

static HttpAnswer get(const LocalServer& server, const QString& path)
{
    QNetworkAccessManager network;
    const QString address = QStringLiteral("http://127.0.0.1:%1%2").arg(server.settings().httpPort).arg(path);
    const std::unique_ptr<QNetworkReply> reply(network.get(QNetworkRequest(address)));
    if (!QTest::qWaitFor([&] { return reply->isFinished(); })) return {};
    return { reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt(), reply->readAll() };
}

void LinkTest::route()
{
    Line line;
    const auto route = [&] {
        return QJsonDocument::fromJson(get(*line.server, "/?bid=game&ver=1.0&pf=android&tzd=210&ln=Turkish&bs=Myket").body);
    };
    const LocalServer::Settings& settings = line.settings;
    const QJsonDocument usual = route();
    QCOMPARE(usual["server"]["host"].toString(), "127.0.0.1");
    QCOMPARE(usual["server"]["ports"].toArray(), QJsonArray({ settings.socketPort, settings.httpPort, settings.httpPort }));
    QCOMPARE(usual["localization"]["name"].toString(), "Turkish");
    QCOMPARE(usual["version"]["version_state"].toString(), "up_to_date");
    for (const char* rare : { "maintenance", "announcement", "err" })
        QVERIFY(usual[rare].isUndefined());

    line.server->situations.forcedUpdate = true;
    line.server->situations.announcement = "Hello";
    QCOMPARE(route()["version"]["version_state"].toString(), "hard_update");
    QCOMPARE(route()["err"].toString(), "client_out_of_date");
    QCOMPARE(route()["announcement"]["message"].toString(), "Hello");
    line.server->situations.maintenance = true;
    QCOMPARE(route()["err"].toString(), "under_maintenance");
    QVERIFY(QDateTime::fromString(route()["maintenance"]["until"].toString(), Qt::ISODate) > QDateTime::currentDateTime());
}

void LinkTest::contentStaysInItsFolder_data()
{
    QTest::addColumn<QString>("path");
    QTest::addColumn<int>("status");
    QTest::newRow("file") << "/content/sounds/dice%20roll.txt" << 200;
    QTest::newRow("missing") << "/content/sounds/other.txt" << 404;
    QTest::newRow("folder") << "/content/sounds" << 404;
    QTest::newRow("up") << "/content/../server.sqlite" << 404;
    QTest::newRow("up, hidden") << "/content/..%2Fserver.sqlite" << 404;
    QTest::newRow("from the root") << "/content//etc/passwd" << 404;
    QTest::newRow("neighbour") << "/content/../content2/secret" << 404;
    QTest::newRow("link") << "/content/link" << 404;
}

void LinkTest::contentStaysInItsFolder()
{
    QFETCH(QString, path);
    Line line;
    const QDir folder(line.folder.path());
    for (const char* name : { "content/sounds/dice roll.txt", "content2/secret" }) {
        folder.mkpath(QFileInfo(name).path());
        QFile file(folder.filePath(name));
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write("rattle");
    }
    QVERIFY(QFile::link(folder.filePath("content2/secret"), folder.filePath("content/link")));
    const HttpAnswer answer = get(*line.server, path);
    QTEST(answer.status, "status");
    QCOMPARE(answer.body == "rattle", answer.status == 200);
}

QTEST_GUILESS_MAIN(LinkTest)
#include "link_test.moc"
