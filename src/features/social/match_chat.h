#pragma once

#include "dialog_chat.h"
#include "match/match.h"

/** The way from a match to the chat with its opponent: a person, and no clock is running. */
class MatchChat : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool offered MEMBER m_offered NOTIFY changed)

public:
    using Component::Component;

    Q_INVOKABLE void onClickedChat() { DialogChat::show(game(), the<Match>().opponent()->profile()); }

signals:
    void changed();

private:
    void start() override
    {
        connect(the<Match>().opponent(), &MatchPlayer::cardChanged, this, &MatchChat::look);
        connect(&the<Match>(), &Match::gameChanged, this, &MatchChat::look);
        look();
    }

    void look()
    {
        const auto& match = the<Match>();
        m_offered = !match.opponent()->profile().isGameCharacter() && !match.traits().standIn && !match.traits().hurries;
        emit changed();
    }

    bool m_offered = false;
};
