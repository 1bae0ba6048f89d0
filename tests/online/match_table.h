#pragma once

#include "data/user_data.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "match/install_match.h"
#include "match/match.h"
#include "match/match_result.h"
#include "online/install_online.h"
#include "server/core/player_record.h"
#include "server/features/online/game_store.h"
#include "support/message.h"
#include "support/online_stage.h"

/** What analytics hears. */
struct Reports : AnalyticsService {
    void design(const QString& event, std::optional<double>) override { events << event; }
    void error(Severity, const QString& text) override { errors << text; }
    void resource(Flow flow, const QString& currency, int amount, const QString&, const QString& item) override
    {
        if (flow == Flow::sink) sinks << QString("%1 %2 %3").arg(currency).arg(amount).arg(item);
    }

    QStringList events, errors, sinks;
};

/** A player who has signed in, the match on their screen, and the server's view of it. */
struct Table : OnlineStage {
    Table()
    {
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        game.keep<AnalyticsService>(std::make_unique<Reports>());
        installMatch(game);
        installOnline(game);
        server->situations.instantOpponents = true;
        signIn();
    }

    /** From now on a match takes a moment: waits fly by, and nobody rests. The connection doesn't notice. */
    void hurry()
    {
        game.the<AudioManager>().setAudioToMute(true);
        m_hurry = true;
    }
    bool passUntil(const std::function<bool()>& holds)
    {
        if (!m_hurry) return OnlineStage::passUntil(holds);
        for (int frames = 0; frames < 100'000; ++frames) {
            if (holds()) return true;
            QCoreApplication::processEvents(QEventLoop::AllEvents, 10); // all of them
            game.clock().timeScale = 50; // dialogs set it back
            pass(1 / 60.0);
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
        return passUntil([this] { return (turn.canRoll() || turn.canHold()) && !turn.isRollPaused(); });
    }
    bool roll()
    {
        if (std::ranges::all_of(turn.dice(), &Dice::saved)) turn.onClickSaveDice(0); // five of a kind
        turn.onClickRoll();
        return ready();
    }
    void choose(int ruleIndex) { match.board()->rules().at(ruleIndex)->onClickRule(); }

    /** The match as the server has it, to look at or to change. */
    OnlineGame stored() const { return GameStore(server->store()).of(player.userID()).back(); }
    void store(const OnlineGame& game) { GameStore(server->store()).save(game); }
    PlayerRecord record() const { return { *server, player.userID() }; }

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
    Reports& reports() { return static_cast<Reports&>(game.the<AnalyticsService>()); }
    /** An answer of the test's own to the last request, while the server is `silent`. */
    void reply(const QString& command, const char* json)
    {
        auto& link = game.the<RealtimeServerManager>();
        const qint64 next = link.send("Ping", {});
        emit link.extensionResponse(command, message(json), next - 1);
    }
    MatchResult* result() { return game.the<DialogManager>().opened<MatchResult>(); }

    const UserData& player = game.the<UserData>();
    Match& match = game.the<Match>();
    PlayerController& turn = *match.turn();

private:
    bool m_hurry = false;
};
