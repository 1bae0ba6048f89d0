#include "club_door.h"

#include "chat/chat_room.h"
#include "club_chat_state.h"
#include "data/localization.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/level_needed.h"
#include "link/analytics.h"
#include "link/command.h"

static void bookJoining(Game& game, const ClubJoined& club, const ServerObjectMap&)
{
    qInfo("[Club:Response] Join");
    game.the<ClubChatState>().join(club);
    game.the<Analytics>().desingEvent("Club:Join");
}

static CommandTerms doorTerms(const char* name)
{
    return { .handler = "ClubHandler", .name = name, .test = ErrorTest::ErrorPresent, .otherwise = Unexpected::Tell };
}

static const Command<ClubJoined> clubInitializeCommand { doorTerms("CLUB_Initialize") };
static const Command<ClubJoined> clubJoinCommand { doorTerms("CLUB_Join"), bookJoining };

void listMembers(Game& game, RecordList& list, const std::vector<UserProfileData>& members)
{
    list.assign(members, [&game](const UserProfileData& member) {
        return QVariantMap { { "id", member.id }, { "card", QVariant::fromValue(PlayerCard::of(game, member)) } };
    });
}

void ClubDoor::setState(State state)
{
    m_state = state;
    emit changed();
}

Routine ClubDoor::initialize()
{
    setState(Waiting);
    const auto answer = co_await ask(game(), clubInitializeCommand);
    listMembers(game(), m_members, answer->clubUsers);
    setState(answer ? Open : Unanswered);
    if (answer.refused()) explain(answer);
}

Routine ClubDoor::join()
{
    if (const int level = the<ServerVariables>().getValue("club_required_level", 0); the<UserData>().level() < level) {
        showLevelNeeded(game(), level);
        co_return;
    }
    if (!co_await agreesTo(game(), Agreements::Terms::club)) co_return;
    setState(Waiting);
    const auto answer = co_await ask(game(), clubJoinCommand);
    setState(Open);
    if (!answer && !answer.restarts) explain(answer);
}

void ClubDoor::explain(const RequestEnd& refusal)
{
    if (refusal.error == "club_is_not_active") {
        setState(Closed);
        DialogMessage::show(game(), { .message = "club_is_not_active", .title = "attention" });
    } else if (refusal.error == "club_kicked") {
        const qint64 left = read<qint64>(refusal.reply, "kick_time_left").value_or(0);
        const qint64 minutes = left / 60'000 + (left % 60'000 > 0);
        DialogMessage::show(
            game(), { .message = the<LocalizationManager>().of("club_kick_time_left", { minutes }), .title = "attention" });
    } else {
        DialogMessage::show(
            game(), { .message = refusal.lost() ? "no_answer" : "unexpected_error_occured", .title = "sorry" });
    }
}
