#include "account.h"

#include "analytics.h"
#include "data/agreements.h"
#include "data/localization.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/preferences.h"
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

struct NameAnswer {
    QString name;

    template <class Fields> void fields(Fields& field) { field(required("name"), name); }
};

}

static void bookName(Game& game, const NameAnswer& answer, const ServerObjectMap&)
{
    game.the<UserData>().setPlayerName(answer.name);
    emit game.the<Account>().nameChanged(answer.name);
}

static void bookAvatar(Game& game, const AvatarAnswer& answer, const ServerObjectMap&)
{
    auto& player = game.the<UserData>();
    auto& analytics = game.the<Analytics>();
    const auto event = [](const ChosenPart& part, const char* what) {
        return QStringLiteral("Avatar:%1:%2:%3").arg(part.type, what).arg(part.index);
    };
    for (const ChosenPart& part : answer.selected)
        analytics.desingEvent(event(part, "Select"));
    for (const ChosenPart& part : answer.purchased) {
        game.the<UserResourceManager>().avatar->addCollectable(part.id);
        player.setGem(boundedSum(player.gem(), -part.price));
        analytics.desingEvent(event(part, "Buy"));
        analytics.sinkEvent(
            Currency::gem, part.price, ResourceSource::Avatar, part.type + '_' + QString::number(part.index));
    }
    player.setAvatar(answer.avatar);
    emit game.the<Account>().avatarChanged(!answer.purchased.empty());
}

static const Command<NameAnswer> setNameCommand { { .handler = "PlayerData",
                                                      .name = "SetName",
                                                      .errorPrefix = "set_name_error:",
                                                      .expected = { "inappropriate_name" },
                                                      .sendsUserId = true },
    bookName };
static const Command<AvatarAnswer> setAvatarPartCommand { { .handler = "PlayerData",
                                                              .name = "SetAvatarPart",
                                                              .errorPrefix = "set_avatar_part_error:",
                                                              .sendsUserId = true,
                                                              .wait = Wait::Indicator,
                                                              .pays = true },
    bookAvatar };
static const Command<> rateCommand {
    { .handler = "PlayerData", .name = "Rate", .errorPrefix = "rate_error:", .sendsUserId = true }
};
static const Command<> setLangCommand {
    { .handler = "PlayerData", .name = "SetLang", .sendsUserId = true, .answered = false }
};
static const Command<> agreementCommand { { .handler = "Statistics", .name = "Agreement", .answered = false } };

static void tellLanguage(Game& game, Language language)
{
    ask(game, setLangCommand, ServerObjectMap().put("lang", nameOf(language)));
}

Account::Account(Game& game)
    : Component(game)
{
    connect(&the<Agreements>(), &Agreements::agreed, this, [&game](const QString& label, int version) {
        ask(game, agreementCommand, ServerObjectMap().put("label", label).put("version", version));
    });
    connect(&the<UserData>(), &UserData::initialized, this, // elsewhere the account may have spoken another one
        [&game] { tellLanguage(game, game.the<LocalizationManager>().getCurrentLanguage()); });
    connect(&the<LocalizationManager>(), &LocalizationManager::languageChosen, this, [&game](Language language) {
        tellLanguage(game, language);
        game.the<Service>().reload();
    });
}

Outcome<bool> Account::setName(const QString& name, NamedBy by)
{
    Promise<bool> accepted;
    const Outcome<bool> outcome = accepted.outcome();
    rename(name, by, std::move(accepted));
    return outcome;
}

Routine Account::rename(QString name, NamedBy by, Promise<bool> accepted)
{
    auto command = setNameCommand;
    if (by == NamedBy::Player) command.terms.wait = Wait::Indicator; // else nobody knows of it
    const auto request = ask(game(), command, ServerObjectMap().put("name", name));
    const auto answer = co_await request;
    if (answer && by == NamedBy::Game) the<Preferences>().set("automatically_set_name", 1);
    if (answer.error == "inappropriate_name") {
        the<Analytics>().errorEvent(Severity::error, "set_name_error:" + answer.error);
        DialogMessage::show(game(), { .message = answer.error });
    }
    accepted.complete(bool(answer));
}

void Account::setAvatarParts(const std::vector<int>& ids)
{
    std::vector<qint32> chosen;
    std::copy_if(ids.begin(), ids.end(), std::back_inserter(chosen), [](int id) { return id != -1; });
    ask(game(), setAvatarPartCommand, ServerObjectMap().put("ids", chosen));
}

void Account::rate(int stars)
{
    const QString state = "Level" + QString::number(the<UserData>().level());
    ask(game(), rateCommand, ServerObjectMap().put("stars", stars).put("state", state));
}
