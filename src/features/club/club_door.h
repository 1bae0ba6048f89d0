#pragma once

#include "engine/component.h"
#include "kit/record_list.h"

struct RequestEnd;
struct UserProfileData;

/** The club from outside: who is in there, and the way in. */
class ClubDoor : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(State state READ state NOTIFY changed)
    Q_PROPERTY(RecordList* members READ members CONSTANT)

public:
    enum State : int { Waiting, Open, Closed, Unanswered };
    Q_ENUM(State)

    using Component::Component;

    State state() const { return m_state; }
    RecordList* members() { return &m_members; }

    Q_INVOKABLE void knock() { initialize(); }
    Q_INVOKABLE void joinClub() { join(); }

signals:
    void changed();

private:
    Routine initialize();
    Routine join();
    void explain(const RequestEnd& refusal);
    void setState(State state);

    RecordList m_members { this };
    State m_state = Waiting;
};

/** Fills a list for ClubMembers.qml. */
void listMembers(Game& game, RecordList& list, const std::vector<UserProfileData>& members);
