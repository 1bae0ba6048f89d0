#include "hot_duel_end_page.h"

#include "data/localization.h"
#include "data/reward_conversion.h"
#include "engine/after.h"
#include "hot_duel_start_page.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"
#include "realtime_game_request_handler.h"
#include "tournaments/board_event.h"

static constexpr double winnerTime = 2; // seconds

HotDuelEndPage::HotDuelEndPage()
    : MatchResult("Duel/DuelResultView")
{
}

void HotDuelEndPage::show(Game& game, const std::shared_ptr<TableChoice>& choice, const RealtimeGameResult& result,
    const UserProfileData& rival, Side outOfTime)
{
    game.the<DialogManager>().spawn<HotDuelEndPage>(DialogShowOption::OnTop, [=](HotDuelEndPage& page) {
        page.m_choice = choice;
        page.end.opponent = rival;
        page.take(result, outOfTime);
    });
}

void HotDuelEndPage::take(const RealtimeGameResult& result, Side outOfTime)
{
    end.result = result.result == "gaveUp" ? GiveUp : resultOf(result.result);
    end.score = result.score;
    end.opponentScore = result.rivalScore;
    end.rewards = toChanges(game(), result.rewards);
    end.rematch = [this] { rematch(); };
    m_offersRevenge = result.revenge;
    if (m_choice->table.scoreMultiplier >= 2 && end.result == Win && end.score > 0)
        end.booster = { .multiplier = m_choice->table.scoreMultiplier };
    const Side gaveUp = result.playerState == "gaveUp" ? Me : result.rivalState == "gaveUp" ? Opponent : Nobody;
    m_quitter = gaveUp != Nobody ? gaveUp : outOfTime;
    m_reason = gaveUp != Nobody ? "surrender" : "duel_out_of_time";
    const auto tournamentId = m_choice->tournamentId();
    if (end.result == Win && tournamentId) the<BoardEvent>().noteWin(*tournamentId);
}

/** The board event's icon gathers the tokens of a tournament's duels, over all rematches, and flies them in itself. */
std::vector<ResourceChange> HotDuelEndPage::flyingRewards() const
{
    std::vector<ResourceChange> rewards = end.rewards;
    if (m_choice->tournamentId())
        std::erase_if(rewards, [](const auto& it) { return it.resource.name == "snakeAndLadderToken"; });
    return rewards;
}

void HotDuelEndPage::start()
{
    connect(this, &MatchResult::stageChanged, this, [this] {
        if (stage() == Winner) after(*this, winnerTime, [this] { onClickContinue(); });
    });
    if (m_offersRevenge) {
        auto& handler = the<RealtimeGameRequestHandler>();
        connect(&handler, &RealtimeGameRequestHandler::opponentSendRematchRequest, this,
            [this] { m_answering = onOpponentSendRematchRequest(); });
        connect(&handler, &RealtimeGameRequestHandler::matchDestroyed, this, &HotDuelEndPage::onMatchDestroyed);
        connect(this, &BaseDialog::closed, this, [this, &handler] {
            if (!m_takesRevenge) handler.cancelMatchMake(); // so that the rival doesn't ask or wait in vain
        });
    }
    MatchResult::start();
}

void HotDuelEndPage::close()
{
    if (isOpen()) the<Analytics>().desingEvent("HotDuel:Buttons:MatchResult:Return");
    MatchResult::close();
}

void HotDuelEndPage::rematch()
{
    m_choice->enter(*this, [this] {
        the<Analytics>().desingEvent(QString("HotDuel:Buttons:MatchResult:Rematch:%1").arg(m_choice->table.id));
        if (m_choice->isFree && end.result == Win) return MatchResult::close(); // the win track waits in the menu
        HotDuelStartPage::show(game(), m_choice);
    });
}

// ---- revenge

void HotDuelEndPage::onClickRealtimeRevenge()
{
    if (m_matchDestroyed) {
        DialogMessage::show(game(), { .message = "match_destroyed", .title = "attention" });
        return;
    }
    m_choice->enter(*this, [this] {
        m_choice->report(game(), "matches:rematch_send_request");
        beginRevenge();
    });
}

void HotDuelEndPage::beginRevenge()
{
    m_takesRevenge = true;
    HotDuelStartPage::show(game(), m_choice, end.opponent);
}

Routine HotDuelEndPage::onOpponentSendRematchRequest()
{
    const QVariantMap card = table();
    const QString message
        = the<LocalizationManager>().of("rematch_request", { PlayerCard::of(game(), end.opponent).name, card["tickets"] });
    const auto* question = DialogMessage::show(game(),
        { .message = message, .buttons = { "no", "yes" }, .title = "attention", .picture = card["ticket"].toString() });
    if (co_await question->answer() == 1) co_await m_choice->enter(*this, [this] { beginRevenge(); });
    if (m_takesRevenge) co_return;
    m_matchDestroyed = true;
    the<RealtimeGameRequestHandler>().cancelMatchMake();
}

void HotDuelEndPage::onMatchDestroyed()
{
    m_matchDestroyed = true;
    if (!m_answering.running()) return;
    m_answering.stop();
    if (auto* question = the<DialogManager>().opened<DialogMessage>()) question->close();
    onClickRealtimeRevenge(); // which says so
}
