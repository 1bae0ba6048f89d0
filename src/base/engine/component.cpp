#include "component.h"

#include "clock.h"

Component::Component(QObject* parent)
    : QObject(parent)
{
}

Component::Component(Game& game, QObject* parent)
    : QObject(parent)
{
    join(game);
}

Component::~Component()
{
    for (const auto& routine : std::exchange(m_routines, {})) {
        routine->owner = nullptr;
        routine->stop();
    }
    if (m_game) m_game->frames().remove(*this);
}

void Component::join(Game& game)
{
    m_game = &game;
    game.frames().add(*this);
}

void Component::classBegin()
{
    if (!m_game) join(Game::of(this));
}

void Component::componentComplete()
{
    start();
}
