#include "pending_reward_list.h"

#include "data/localization.h"
#include "kit/support_service.h"
#include "rewards/reward_card.h"

#include <QJsonDocument>
#include <QJsonObject>

void PendingRewardList::start()
{
    connect(&the<UserRewardManager>(), &UserRewardManager::changed, this, &PendingRewardList::fill);
    connect(&the<LocalizationManager>(), &LocalizationManager::changed, this, &PendingRewardList::fill);
    fill();
}

void PendingRewardList::fill()
{
    m_rows.assign(the<UserRewardManager>().rewards(), [this](const UserPendingRewardData& reward) { return rowOf(reward); });
}

QVariantMap PendingRewardList::rowOf(const UserPendingRewardData& reward) const
{
    const auto& texts = the<LocalizationManager>();
    QString title = texts.getValue("pending_reward");
    QString picture = "gift";
    int album = -1;
    switch (reward.type()) {
    case UserRewardType::MasterSetReward:
    case UserRewardType::AlbumReward:
        title = texts.getValue(reward.typeName);
        album = reward.title.toInt();
        break;
    case UserRewardType::General:
        title = texts.getValue(reward.title);
        break;
    case UserRewardType::TournamentReward: {
        const QJsonObject prize = QJsonDocument::fromJson(reward.title.toUtf8()).object();
        const int rank = prize["rank"].toInt();
        if (!prize.isEmpty())
            title = tournamentTitle(prize["tournament_name"].toString(prize["identifier"].toString()), rank);
        picture = rank >= 1 && rank <= 3 ? "cup_" + QString::number(rank) : "trophy";
        break;
    }
    case UserRewardType::None:
        break;
    }

    QVariantList cards;
    for (const ResourceChange& change : reward.rewards(game()))
        cards << QVariant::fromValue(RewardCard::of(game(), change));
    return { { "id", reward.id }, { "title", title }, { "picture", picture }, { "album", album }, { "rewards", cards } };
}

/** A tournament that comes again and again is named with its number: "weekly_cup_3". */
QString PendingRewardList::tournamentTitle(const QString& name, int rank) const
{
    const auto& texts = the<LocalizationManager>();
    const QString winner
        = texts.tryGetValue("reward_winner_" + QString::number(rank)).value_or(texts.of("reward_winner_x", { rank }));
    const qsizetype cut = name.lastIndexOf('_');
    const QString number = name.mid(cut + 1);
    bool isNumbered = false;
    if (cut > 0) number.toInt(&isNumbered);
    return winner + ' ' + (isNumbered ? texts.getValue(name.left(cut)) + ' ' + texts.digits(number) : texts.getValue(name));
}

void PendingRewardList::collect(int id)
{
    auto& pending = the<UserRewardManager>();
    const auto reward = std::ranges::find(pending.rewards(), id, &UserPendingRewardData::id);
    if (reward == pending.rewards().end()) return;
    const bool comesByPost = reward->hasPhysicalReward(game());
    pending.collectUserReward(id);
    if (comesByPost) the<SupportService>().openSupportLink(); // to say where it shall go
}
