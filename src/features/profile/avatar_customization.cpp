#include "avatar_customization.h"

#include "data/avatar_asset_manager.h"
#include "data/database.h"
#include "data/icons.h"
#include "data/localization.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/level_needed.h"
#include "kit/route_manager.h"
#include "link/account.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "link/link_log.h"
#include "wire/names.h"

AvatarCustomizationController::AvatarCustomizationController()
    : BaseDialog("Profile/AvatarView")
{
}

void AvatarCustomizationController::start()
{
    connect(&the<Account>(), &Account::avatarChanged, this, &AvatarCustomizationController::onClickedCancel);
    connect(&the<HomeData>(), &HomeData::received, this, &AvatarCustomizationController::refresh); // a part may be paid
    onClickedCancel();
}

void AvatarCustomizationController::onClickedCancel()
{
    m_selectedAvatarItems.clear();
    m_preview = the<UserData>().playerAvatar();
    refresh();
}

void AvatarCustomizationController::onTabSelected(int tab)
{
    m_tab = tab;
    refresh();
}

int AvatarCustomizationController::priceOf(const AvatarShopData& item) const
{
    return the<UserResourceManager>().avatar->hasCollectable(item.id) ? 0 : item.price;
}

int AvatarCustomizationController::price() const
{
    int sum = 0;
    for (const auto& [part, item] : m_selectedAvatarItems)
        sum = boundedSum(sum, priceOf(item));
    return sum;
}

void AvatarCustomizationController::refresh()
{
    const auto& catalogue = the<Database>().get<AvatarManager>();
    std::vector<AvatarShopData> items = catalogue.getAvatarParts(AvatarPart(m_tab));
    if (AvatarPart(m_tab) == AvatarPart::Accessory)
        std::ranges::copy(catalogue.getAvatarParts(AvatarPart::Complete), std::back_inserter(items));
    std::erase_if(items, [this](const AvatarShopData& item) {
        const bool isBare = item.type == AvatarPart::Accessory && item.index == 0; // it takes the accessory off
        if (isBare || !the<AvatarAssetManager>().getAvatarSprite(avatarLayer(item.type, item.index)).isEmpty()) return false;
        qCWarning(linkLog, "avatar %s with id = %d is not in atlas", qPrintable(nameOf(item.type)), item.index);
        return true;
    });

    const auto& player = the<UserData>();
    m_tiles.assign(items, [&](const AvatarShopData& item) {
        UserAvatarData triedOn = m_preview;
        triedOn.setAvatarPart(item.type, item.index);
        return QVariantMap { { "id", item.id }, { "layers", triedOn.layers() }, { "price", priceOf(item) },
            { "level", item.level > player.level() ? item.level : 0 },
            { "worn", player.playerAvatar().getAvatarPartIndex(item.type) == item.index },
            { "chosen", m_preview.getAvatarPartIndex(item.type) == item.index } };
    });
    emit changed();
}

void AvatarCustomizationController::selectAvatar(int id)
{
    const auto item = the<Database>().get<AvatarManager>().getAvatar(id);
    if (!item) return;
    the<Analytics>().desingEvent(QStringLiteral("Avatar:%1:Preview:%2").arg(nameOf(item->type)).arg(item->index));

    m_isLocked = the<UserData>().level() < item->level;
    if (m_isLocked) {
        showLevelNeeded(game(), item->level);
    } else {
        if (item->type == AvatarPart::Complete) m_selectedAvatarItems.clear();
        m_selectedAvatarItems.erase(AvatarPart::Complete);
        m_selectedAvatarItems.erase(item->type);
        if (the<UserData>().playerAvatar().getAvatarPartIndex(item->type) != item->index)
            m_selectedAvatarItems[item->type] = *item;
    }

    // Exactly what a confirmation would give, so a locked part comes off again with the next choice.
    m_preview = the<UserData>().playerAvatar();
    for (const auto& [part, chosen] : m_selectedAvatarItems)
        m_preview.setAvatarPart(part, chosen.index);
    if (m_isLocked) m_preview.setAvatarPart(item->type, item->index);
    refresh();
}

Routine AvatarCustomizationController::confirm()
{
    const auto& texts = the<LocalizationManager>();
    const auto gems
        = [&](const QString& what, int amount) { return texts.getValue(what) + ' ' + texts.amount(amount, "gems"); };
    std::vector<int> ids;
    QString breakdown;
    for (const auto& [part, item] : m_selectedAvatarItems) {
        ids.push_back(item.id);
        if (priceOf(item) > 0) breakdown += gems(nameOf(part).toLower(), item.price) + '\n';
    }

    MessageContent box { .message = {}, .title = gems("price", price()), .bestFit = true };
    if (!the<UserResourceManager>().gem->covers(price())) {
        box.message = texts.getValue("no_gem") + '\n' + breakdown;
        box.picture = getIcon("gem");
        DialogMessage::show(game(), box);
        co_return;
    }
    box.message = breakdown + '\n' + texts.getValue("sure_buy_avatar");
    box.buttons = { "no", "yes" };
    if (price() == 0 || co_await DialogMessage::show(game(), box)->answer() == 1) the<Account>().setAvatarParts(ids);
}

void AvatarCustomizationController::openShop()
{
    the<RouteManager>().open("Shop/Open/gem");
}
