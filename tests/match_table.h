#pragma once

#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "match/install_match.h"
#include "match/match.h"
#include "online_stage.h"
#include "server/game_store.h"
#include "server/player_record.h"

/** A player who has signed in, the match on their screen, and the server's view of it. */
struct Table : OnlineStage {
    Table()
    {
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        installMatch(game);
        server->situations.instantOpponents = true;
        signIn();
    }

    /** As everywhere, or in steps so big that a match takes a moment. */
    bool passUntil(const std::function<bool()>& holds)
    {
        if (!hurry) return OnlineStage::passUntil(holds);
        for (int steps = 0; steps < 10'000; ++steps) {
            if (holds()) return true;
            QCoreApplication::processEvents();
            pass(0.5, 0.5);
        }
        return false;
    }

    bool open(const QString& address)
    {
        game.the<RouteManager>().open(address);
        return passUntil([this] { return match.state() == Match::Preparing; })
            && passUntil([this] { return match.state() > Match::Opening; });
    }
    bool find() { return open("Match/New"); }
    bool resume(int id) { return open("Match/Resume/Normal/" + QString::number(id)); }
    bool leave()
    {
        match.back();
        return passUntil([this] { return game.the<Loading>().sceneName() == "Menu"; });
    }

    bool ready()
    {
        return passUntil([this] { return turn.canRoll() || turn.canHold(); });
    }
    bool roll()
    {
        turn.onClickRoll();
        return ready();
    }
    void choose(int ruleIndex) { match.board()->rules().at(ruleIndex)->onClickRule(); }

    /** The match as the server has it, to look at or to change. */
    OnlineGame stored() const { return GameStore(server->store()).of(player.userID()).back(); }
    void store(const OnlineGame& game) { GameStore(server->store()).save(game); }
    PlayerRecord record() const { return { server->store(), player.userID() }; }

    QString dice() const
    {
        QString faces;
        for (const Dice* die : turn.dice())
            faces += QString::number(die->value) + (die->saved ? "!" : "");
        return faces;
    }
    QString closeMessage()
    {
        auto* box = game.the<DialogManager>().opened<DialogMessage>();
        if (box) box->press(0);
        return box ? box->message : QString();
    }
    MatchResult* result() { return game.the<DialogManager>().opened<MatchResult>(); }

    bool hurry = false;
    const UserData& player = game.the<UserData>();
    Match& match = game.the<Match>();
    PlayerController& turn = *match.turn();
};
