/*
 * Fills, checks and sends the form with which a clan is founded or edited. start() takes the
 * values from the player's clan or picks defaults, and createEditClan() sends them with the
 * matching command. On success the command's handler books the clan in ClanManager, which tells
 * the rest of the game. Founding costs gems and needs a linked account; editing needs neither.
 */
#include "clan_create.h"

#include "clan_manager.h"
#include "data/resource_holdings.h"
#include "data/server_variables.h"
#include "data/typed_line.h"
#include "engine/random.h"
#include "kit/clan_logo_manager.h"
#include "kit/dialog_message.h"
#include "purchases/shop.h"

#include <QJsonArray>
#include <QJsonDocument>

static void bookEditedClan(Game& game, const ToldClan& told, const ServerObjectMap&)
{
    // An answer without a clan must not wipe the one that the player has.
    if (told.clan) game.the<ClanManager>().setClanData(told.clan);
}

/** The page drops the form once the player has a clan. */
static void bookFoundedClan(Game& game, const ToldClan& told, const ServerObjectMap& request)
{
    reportClanButton(game, "Create:" + request.get<QString>("type"));
    bookEditedClan(game, told, request);
}

static CommandTerms clanFormTerms(const QString& name, bool pays)
{
    CommandTerms terms = clanOrder(name, { "leader_access_denied", "inappropriate_name", "inappropriate_description" });
    terms.pays = pays;
    return terms;
}

static const Command<ToldClan> createClanCommand { clanFormTerms("CLAN_Create", true), bookFoundedClan };
static const Command<ToldClan> editClanCommand { clanFormTerms("CLAN_Edit", false), bookEditedClan };

int ClanCreate::maxNameLength() const
{
    return the<ServerVariables>().getValue("clan_max_name_length", 30);
}

int ClanCreate::maxDescLength() const
{
    return the<ServerVariables>().getValue("clan_max_desc_length", 100);
}

int ClanCreate::maxDescLines() const
{
    return the<ServerVariables>().getValue("clan_max_desc_lines", 3);
}

int ClanCreate::createGemCost() const
{
    return the<ServerVariables>().getValue("clan_create_gem_cost", 5);
}

void ClanCreate::start()
{
    const QString levels
        = the<ServerVariables>().getValue("clan_required_levels_array", "[5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60]");
    m_levelArray = QJsonDocument::fromJson(levels.toUtf8()).array().toVariantList();
    // Without a clan even an editing form gets the defaults.
    if (const auto& clan = the<ClanManager>().clanData(); editing && clan) {
        name = clan->name;
        description = clan->description;
        type = nameOf(clan->clanType);
        selectedLogoId = clan->logo;
        level = clan->requiredLevel;
        // Counting the lower levels gives the place that keeps the list in order. With level 12,
        // both 5 and 10 are lower, so it goes to index 2, before 15.
        const auto lower = std::ranges::count_if(m_levelArray, [this](const QVariant& it) { return it.toInt() < level; });
        if (!m_levelArray.contains(level)) m_levelArray.insert(lower, level); // the leader may keep it
    } else {
        selectedLogoId = the<Random>().bounded(ClanLogoManager::count);
        // The first level on offer, or 0 if the setting holds no readable list.
        level = m_levelArray.value(0).toInt();
    }
    emit changed();
    emit filled();
}

void ClanCreate::selectFlagClicked()
{
    const auto fill = [this](ClanLogoPopup& picker) {
        picker.current = selectedLogoId;
        // Setting it as a property also emits changed(), which a plain assignment to
        // selectedLogoId wouldn't do.
        connect(&picker, &ClanLogoPopup::logoSelected, this, [this](int logo) { setProperty("logo", logo); });
    };
    the<DialogManager>().spawnOnce<ClanLogoPopup>(DialogShowOption::OnTop, fill);
}

/** The key of a text; empty when the form may be sent. */
QString ClanCreate::flaw() const
{
    // Measured as it will be sent, so a name that typedLine() leaves empty counts as empty.
    const QString typed = typedLine(name);
    if (typed.isEmpty()) return "clan_empty_name";
    // In the clan search a leading "#" announces an id, so such a name couldn't be searched for as
    // a phrase.
    if (name.contains('#')) return "clan_name_contains_tag";
    if (typed.size() > maxNameLength()) return "clan_name_too_long";
    return description.trimmed().size() > maxDescLength() ? "clan_desc_too_long" : "";
}

Routine ClanCreate::createEditClan()
{
    // The gems are checked first, then the account, and the form last. Each check that fails ends
    // the attempt with its own answer to the player: the shop, the linking page or a message.
    if (!editing && !the<UserResourceManager>().gem->covers(createGemCost())) co_return the<Shop>().offerGems();
    if (!editing && !the<ClanManager>().checkLinkedToAccount()) co_return;
    if (!flaw().isEmpty()) {
        DialogMessage::show(game(), { .message = flaw() });
        co_return;
    }

    auto keys = ServerObjectMap().put("name", typedLine(name)).put("logo", selectedLogoId);
    keys.put("description", description.trimmed()).put("type", type).put("required_level", level);
    const Price::Sink sink { Currency::gem, ResourceSource::Clan, "CreateClan" };
    // An edit goes out with an empty price, in line with the terms of its command, which don't
    // pay.
    const Price price = editing ? Price() : Price { the<UserResourceManager>().gem, createGemCost(), sink };
    const auto end = co_await ask(game(), editing ? editClanCommand : createClanCommand, keys, price);
    if (end.refused()) qInfo("Create clan error: %s", qPrintable(end.error));
    tellClanRefusal(game(), end);
    if (end) emit done();
    // Asking for the player's clan settles it: if it was founded, it gets booked through
    // setClanData().
    if (end.lost() && !end.restarts) the<ClanManager>().requestState(); // it may have been founded all the same
}

void ClanLogoPopup::clanLogoButtonClicked(int logo)
{
    close();
    emit logoSelected(logo);
}
