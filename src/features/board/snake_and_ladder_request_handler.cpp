/*
 * Sends the event's three commands and keeps the list of players up to date from the replies and
 * from the server's pushes. startMatch() empties the list and bookMatch() fills it; after that
 * onRivalState() refreshes the rivals, while bookRoll() records what the player's own throw has
 * earned. Players are changed in place and new ones are appended, so a slot holds for as long as
 * the match isn't started again. The taken cells go to SnakeAndLadderManager.
 */
#include "snake_and_ladder_request_handler.h"

#include "data/lookup.h"
#include "data/user_data.h"
#include "snake_and_ladder_manager.h"

using BoardHandler = SnakeAndLadderRequestHandler;

// The terms that all commands here share; a roll is the one that pays.
static CommandTerms boardCommand(const QString& name, bool pays = false)
{
    return {
        .handler = "SnakeAndLadder",
        .name = name,
        .underHandler = true,
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .pays = pays,
    };
}

static ServerObjectMap inTournament(int tournamentId)
{
    return ServerObjectMap().put("tournament_id", tournamentId);
}

/** For a player whose profile didn't come. */
static UserProfileData namelessProfile(int userId)
{
    UserProfileData profile;
    profile.id = userId;
    return profile;
}

SnakeAndLadderRequestHandler::SnakeAndLadderRequestHandler(Game& game)
    : RequestHandler(game, "SnakeAndLadder")
{
    on("RivalState", [this](const ServerObjectMap& push) { onRivalState(push); });
}

// ---- the players

int SnakeAndLadderRequestHandler::slotOf(int userId) const
{
    const auto found = std::ranges::find(m_allUsers, userId, [](const Snakes::GameUser& it) { return it.user.userId; });
    return found == m_allUsers.end() ? -1 : int(found - m_allUsers.begin());
}

// Points into m_allUsers, so it mustn't be kept over startMatch() or over a take() that adds a
// player: the vector may move its elements.
Snakes::UserSnakeAndLadder* SnakeAndLadderRequestHandler::self()
{
    const int slot = slotOf(the<UserData>().userID());
    return slot < 0 ? nullptr : &m_allUsers[size_t(slot)].user;
}

// A stranger is appended with a nameless profile, a known player is overwritten where they stand.
// Without a profile the earlier one stays, so a push that lacks it doesn't wipe a name.
void SnakeAndLadderRequestHandler::take(const Snakes::UserSnakeAndLadder& user, const UserProfileData* profile)
{
    if (slotOf(user.userId) < 0) m_allUsers.push_back({ user, namelessProfile(user.userId) });
    Snakes::GameUser& known = m_allUsers[size_t(slotOf(user.userId))];
    known.user = user;
    if (profile) known.userProfile = *profile;
}

Outcome<Answer<BoardHandler::MatchReply>> SnakeAndLadderRequestHandler::startMatch()
{
    static const Command<MatchReply> command { boardCommand("PlayMatch"), bookMatch };
    // Emptied before the question is sent, so self() stays null if no match comes back. The
    // scene's fillGameData() tells a failed start by that.
    m_allUsers.clear();
    return ask(game(), command, inTournament(the<SnakeAndLadderManager>().tournamentId));
}

void SnakeAndLadderRequestHandler::bookMatch(Game& game, const MatchReply& reply, const ServerObjectMap&)
{
    if (!reply.playMatch) return;
    const auto& [users, takenCells, profiles] = *reply.playMatch;
    // Users and profiles are paired by position. With three users and two profiles, the third gets
    // null and stays nameless.
    for (size_t index = 0; index < users.size(); ++index)
        game.the<BoardHandler>().take(users[index], index < profiles.size() ? &profiles[index] : nullptr);
    game.the<SnakeAndLadderManager>().takenCells = takenCells;
}

void SnakeAndLadderRequestHandler::onRivalState(const ServerObjectMap& push)
{
    const auto rival = read<Snakes::RivalResponse>(push, "rival_response");
    if (!rival || !self()) return;
    // The push names no tournament, and the player may sit in a match of another one, too. A match may also go unnamed
    const auto& [takenCells, users, profiles] = *rival;
    const int match = self()->matchId;
    // 0 stands for an unnamed match and lets the push through. In match 7, a push with a user of
    // match 9 is dropped as a whole, while one with 0 is taken.
    if (std::ranges::any_of(users, [=](const auto& it) { return it.matchId && match && it.matchId != match; })) return;

    the<SnakeAndLadderManager>().takenCells = takenCells;
    // The player's own entry is skipped: their position and score follow the walk on the screen,
    // and a push in the middle of it would make them jump. self() is asked anew each time, as
    // take() may move the list.
    for (size_t index = 0; index < users.size(); ++index)
        if (users[index].userId != self()->userId) take(users[index], index < profiles.size() ? &profiles[index] : nullptr);
    emit rivalStateUpdated();
}

// ---- a roll

std::optional<Snakes::Rolls> BoardHandler::RollReply::rolls() const
{
    // Both dice must be there with a face from 1 to 6. One bad die voids the pair, so half a throw
    // is never played.
    const auto isThrown = [](const auto& roll) { return roll && roll->diceAmount >= 1 && roll->diceAmount <= 6; };
    if (!isThrown(firstRoll) || !isThrown(secondRoll)) return {};
    return Snakes::Rolls { *firstRoll, *secondRoll };
}

Outcome<Answer<BoardHandler::RollReply>> SnakeAndLadderRequestHandler::roll(const Price& price)
{
    static const Command<RollReply> command { boardCommand("Roll", true), bookRoll };
    return ask(game(), command, inTournament(the<SnakeAndLadderManager>().tournamentId), price);
}

/** Position and score follow as the piece walks. */
void SnakeAndLadderRequestHandler::bookRoll(Game& game, const RollReply& reply, const ServerObjectMap&)
{
    Snakes::UserSnakeAndLadder* self = game.the<BoardHandler>().self();
    const auto rolls = reply.rolls();
    // The same test as in the roll controller, so a throw that won't be shown isn't booked either.
    if (!self || !rolls) return;
    for (const Snakes::RollResponse& roll : *rolls) {
        // 0 means that this die brought no new time, and the former one is kept.
        if (roll.lastScoreUpdate != 0) self->lastScoreUpdate = roll.lastScoreUpdate;
        if (roll.earnedCell) game.the<SnakeAndLadderManager>().takenCells.push_back(*roll.earnedCell);
    }
}

// ---- the end

Outcome<Answer<BoardHandler::LeaderboardReply>> SnakeAndLadderRequestHandler::getLeaderboard(int tournamentId)
{
    static const Command<LeaderboardReply> command { boardCommand("GetLeaderboard") };
    return ask(game(), command, inTournament(tournamentId));
}

std::vector<Snakes::GameUser> BoardHandler::LeaderboardReply::rows() const
{
    std::vector<Snakes::GameUser> rows;
    if (!leaderboard) return rows;
    for (const Snakes::UserSnakeAndLadder& user : leaderboard->users) {
        // Here profiles are matched by id, not by position as in a match, so their order and
        // number don't matter.
        const auto profile = findBy(leaderboard->userProfiles, &UserProfileData::id, user.userId);
        rows.push_back({ user, profile.value_or(namelessProfile(user.userId)) });
    }
    // Stable, so players with an equal rankOrder keep the server's order.
    std::ranges::stable_sort(rows, {}, &Snakes::GameUser::rankOrder);
    return rows;
}
