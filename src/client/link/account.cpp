#include "account.h"

#include "analytics.h"
#include "data/agreements.h"
#include "data/localization.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "service.h"
#include "wire/fields.h"

namespace {

/** A part of an avatar that the player has chosen, and perhaps bought. */
struct ChosenPart {
    int id = -1;
    QString type;
    int index = 0;
    int price = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field(required("type"), type);
        field(required("index"), index);
        field("price", price);
    }
};

struct AvatarAnswer {
    QString avatar;
    std::vector<ChosenPart> selected, purchased;

    template <class Fields> void fields(Fields& field)
    {
        field(required("avatar"), avatar);
        field("selectedParts", selected);
        field("purchasedParts", purchased);
    }
};

}

Account::Account(Game& game)
    : Component(game)
{
    auto& service = the<Service>();
    service.on("SetName", [this](const ServerObjectMap& reply) { nameAnswered(reply); });
    service.on("SetAvatarPart", [this](const ServerObjectMap& reply) { avatarAnswered(reply); });
    service.on("Rate", [this](const ServerObjectMap& reply) {
        const QString error = Service::errorOf(reply);
        if (!error.isEmpty()) the<Service>().unexpectedError("rate_error:", error);
    });

    connect(&the<Agreements>(), &Agreements::agreed, this, [this](const QString& label, int version) {
        the<Service>().send("Statistics", "Agreement", ServerObjectMap().put("label", label).put("version", version));
    });
    connect(&the<LocalizationManager>(), &LocalizationManager::languageChosen, this, [this](Language language) {
        send("SetLang", ServerObjectMap().put("lang", nameOf(language)));
        the<Service>().reload();
    });
}

void Account::send(const QString& command, ServerObjectMap request)
{
    the<Service>().send("PlayerData", command, request.put("user_id", the<UserData>().userID()));
}

void Account::setName(const QString& name)
{
    send("SetName", ServerObjectMap().put("name", name));
}

void Account::nameAnswered(const ServerObjectMap& reply)
{
    const QString error = Service::errorOf(reply);
    if (error.isEmpty()) {
        const auto name = reply.get<QString>("name");
        if (name.isEmpty()) return reply.fail("no name");
        the<UserData>().setPlayerName(name);
        emit nameChanged(name);
    } else if (error == QLatin1String("inappropriate_name")) {
        the<Analytics>().errorEvent(Severity::error, "set_name_error:" + error);
        DialogMessage::show(game(), { .message = error });
    } else {
        the<Service>().unexpectedError("set_name_error:", error);
    }
}

void Account::setAvatarParts(const std::vector<int>& ids)
{
    std::vector<qint32> chosen;
    std::copy_if(ids.begin(), ids.end(), std::back_inserter(chosen), [](int id) { return id != -1; });
    the<Service>().blockInputUntil("SetAvatarPart");
    send("SetAvatarPart", ServerObjectMap().put("ids", chosen));
}

void Account::avatarAnswered(const ServerObjectMap& reply)
{
    const QString error = Service::errorOf(reply);
    if (!error.isEmpty()) return the<Service>().unexpectedError("set_avatar_part_error:", error);
    const auto answer = read<AvatarAnswer>(reply);
    if (!answer) return;

    auto& player = the<UserData>();
    auto& analytics = the<Analytics>();
    const auto event = [](const ChosenPart& part, const char* what) {
        return QStringLiteral("Avatar:%1:%2:%3").arg(part.type, what).arg(part.index);
    };
    for (const ChosenPart& part : answer->selected)
        analytics.desingEvent(event(part, "Select"));
    for (const ChosenPart& part : answer->purchased) {
        the<UserResourceManager>().avatar->addCollectable(part.id);
        player.setGem(boundedSum(player.gem(), -part.price));
        analytics.desingEvent(event(part, "Buy"));
        analytics.sinkEvent(
            Currency::gem, part.price, ResourceSource::Avatar, part.type + '_' + QString::number(part.index));
    }
    player.setAvatar(answer->avatar);
    emit avatarChanged(!answer->purchased.empty());
}

void Account::rate(int stars)
{
    const QString state = "Level" + QString::number(the<UserData>().level());
    send("Rate", ServerObjectMap().put("stars", stars).put("state", state));
}
