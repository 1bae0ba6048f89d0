#include "engine/keychain.h"

#include <QDBusConnectionInterface>
#include <QDBusInterface>
#include <QProcess>
#include <QTemporaryDir>
#include <QTest>

/** A desktop's keyring that nobody else uses. It finds no display to ask its owner on, and takes that for a no. */
class Keyring {
public:
    Keyring()
    {
        const QByteArray folder = m_folder.path().toUtf8(), bus = "unix:path=" + folder + "/bus";
        qputenv("DBUS_SESSION_BUS_ADDRESS", bus);
        qputenv("XDG_RUNTIME_DIR", folder);
        qputenv("XDG_DATA_HOME", folder);
        qunsetenv("DISPLAY");
        m_bus.start("dbus-daemon", { "--session", "--nofork", "--print-address", "--address=" + bus });
        m_bus.waitForReadyRead();
        m_service.start("gnome-keyring-daemon", { "--foreground", "--components=secrets", "--unlock" });
        m_service.write("password");
        m_service.closeWriteChannel();
    }
    ~Keyring()
    {
        for (QProcess* process : { &m_service, &m_bus }) {
            process->kill();
            process->waitForFinished();
        }
    }

    bool isThere() const
    {
        const auto* services = QDBusConnection::sessionBus().interface();
        return services && QTest::qWaitFor([&] {
            return m_service.state() == QProcess::NotRunning || services->isServiceRegistered("org.freedesktop.secrets");
        }) && m_service.state() == QProcess::Running;
    }
    void lock()
    {
        const QList<QDBusObjectPath> all { QDBusObjectPath("/org/freedesktop/secrets/collection/login") };
        QDBusInterface("org.freedesktop.secrets", "/org/freedesktop/secrets", "org.freedesktop.Secret.Service")
            .call("Lock", QVariant::fromValue(all));
    }

private:
    const QTemporaryDir m_folder;
    QProcess m_bus, m_service;
};

static std::optional<QString> answer(const Outcome<QString>& outcome)
{
    return QTest::qWaitFor([&] { return !outcome.open(); }) ? outcome.value() : "silence";
}

class KeychainTest : public QObject {
    Q_OBJECT

private slots:
    void aLockedKeyringIsNotAnEmptyOne()
    {
        Keyring keyring;
        if (!keyring.isThere()) QSKIP("This machine has no keyring.");
        Keychain keychain;
        QCOMPARE(answer(keychain.write("mine", "open sesame")), "open sesame");
        QCOMPARE(answer(keychain.read("mine")), "open sesame");
        QCOMPARE(answer(keychain.read("another's")), "");
        keyring.lock();
        QCOMPARE(answer(keychain.read("mine")), std::nullopt);
    }
};

QTEST_GUILESS_MAIN(KeychainTest)
#include "keychain_test.moc"
