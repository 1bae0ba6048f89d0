#include "email_login.h"

#include "engine/device.h"
#include "link/credentials.h"
#include "link/service.h"

static const QString incomplete = QStringLiteral("incomplete"); // a yes without what it promises

EmailLogin::EmailLogin(Game& game)
    : Component(game)
{
    auto& service = the<Service>();
    service.on("CheckEmail", [this](const ServerObjectMap& reply) { emit emailChecked(Service::errorOf(reply)); });
    service.on("CheckCode", [this](const ServerObjectMap& reply) {
        QString error = Service::errorOf(reply);
        if (error.isEmpty() && !the<Credentials>().replace(reply)) error = incomplete;
        emit codeChecked(error);
        if (error.isEmpty()) the<Service>().reload();
    });
    service.on("SuspendDevice", [this](const ServerObjectMap& reply) {
        const QString error = Service::errorOf(reply);
        if (error.isEmpty()) the<Credentials>().wipe();
        emit deviceSuspended(error);
        if (error.isEmpty()) the<Service>().reload();
    });
}

void EmailLogin::checkEmail(const QString& email)
{
    the<Service>().send("CheckLogin", "CheckEmail", ServerObjectMap().put("email", email));
}

void EmailLogin::checkCode(const QString& email, int code)
{
    const QString device = the<Device>().id();
    the<Service>().send(
        "CheckLogin", "CheckCode", ServerObjectMap().put("email", email).put("code", code).put("uniqueID", device));
}

void EmailLogin::suspendDevice()
{
    the<Service>().send("Signup", "SuspendDevice", ServerObjectMap().put("uniqueID", the<Device>().id()));
}
