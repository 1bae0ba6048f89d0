#pragma once

#include "data/dice_collection.h"
#include "engine/component.h"

#include <QVariantMap>

/** The machines of the game, and the way to one. */
class DiceMachineEntries : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QVariantList actives READ actives NOTIFY activesChanged) ///< those of `all` that the home reply names

public:
    explicit DiceMachineEntries(Game& game)
        : Component(game)
    {
    }
    static DiceMachineEntries* create(QQmlEngine* engine, QJSEngine*) { return singleFor<DiceMachineEntries>(engine); }

    Q_INVOKABLE QVariantList all() const; ///< id, name, picture, token and price
    Q_INVOKABLE void loadDiceMachine(int id);

    QVariantList actives() const;
    void setActives(const std::vector<qint32>& ids);
    std::optional<DiceMachineClass> visited() const;

signals:
    void activesChanged();

private:
    std::vector<qint32> m_actives;
    int m_visited = -1;
};

/** The scene of one machine: tokens go in, and a cover comes out that the player hasn't got yet. */
class DiceMachine : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(State state MEMBER m_state NOTIFY changed)
    Q_PROPERTY(QVariantMap machine MEMBER m_shown NOTIFY filled) ///< as in `DiceMachineEntries`
    Q_PROPERTY(QVariantList previews MEMBER m_previews NOTIFY filled) ///< its covers, shuffled
    Q_PROPERTY(int cover MEMBER m_cover NOTIFY changed) ///< the one that was won

public:
    enum State : int {
        Waiting,
        Ready,
        Revealing,
        Result,
        Empty, ///< the player has all its covers
    };
    Q_ENUM(State)

    using Component::Component;

    Q_INVOKABLE void open() { load(); }
    Q_INVOKABLE void onClickGetDice();
    Q_INVOKABLE void onClickSelect();
    Q_INVOKABLE void onClickCollect() { setState(Ready); }
    Q_INVOKABLE void onClickInfo();
    Q_INVOKABLE void onClickBack();

signals:
    void changed();
    void filled();

private:
    Routine load();
    Routine draw();
    void setState(State state);
    void report(const QString& event) const;

    DiceMachineClass m_machine;
    State m_state = Waiting;
    QVariantMap m_shown;
    QVariantList m_previews;
    int m_cover = 1;
};
