#include "keychain.h"

#include "device.h"

#include <qt6keychain/keychain.h>
#ifndef Q_OS_ANDROID
#include <QDBusInterface>
#endif

/** A desktop's keyring that its owner leaves locked says that there is no such entry. */
static bool isLocked()
{
#ifdef Q_OS_ANDROID
    return false;
#else
    const QString service = "org.freedesktop.secrets", keyring = "/org/freedesktop/secrets/aliases/default";
    return QDBusInterface(service, keyring, "org.freedesktop.Secret.Collection").property("Locked").toBool();
#endif
}

static Outcome<QString> run(QKeychain::Job* job, const QString& name, const QString& written = {})
{
    const auto promise = std::make_shared<Promise<QString>>();
    QObject::connect(job, &QKeychain::Job::finished, [promise, written](const QKeychain::Job* job) {
        if (job->error() == QKeychain::NoError) {
            const auto* reading = qobject_cast<const QKeychain::ReadPasswordJob*>(job);
            promise->complete(reading ? reading->textData() : written);
        } else if (job->error() == QKeychain::EntryNotFound && !isLocked()) {
            promise->complete({});
        } else {
            qWarning("The keychain refused: %s", qPrintable(job->errorString()));
            promise->cancel();
        }
    });
    job->setKey(name);
    job->start(); // it deletes itself when it is done
    return promise->outcome();
}

Outcome<QString> Keychain::read(const QString& name)
{
    return run(new QKeychain::ReadPasswordJob(Device::applicationId()), name);
}

Outcome<QString> Keychain::write(const QString& name, const QString& text)
{
    if (text.isEmpty()) return run(new QKeychain::DeletePasswordJob(Device::applicationId()), name);
    auto* job = new QKeychain::WritePasswordJob(Device::applicationId());
    job->setTextData(text);
    return run(job, name, text);
}
