#include "player.h"

#include "server.h"

using Wire::Message;

/** The same keys, but nothing behind them that could be used. */
static ServerObjectMap garbled(const ServerObjectMap& map)
{
    ServerObjectMap garbled;
    for (const QString& key : map.keys())
        garbled.put(key, ServerObjectArray());
    return garbled;
}

void Player::send(const QString& cmd, const ServerObjectMap& params)
{
    const bool garble = m_server.situations.garbled.contains(cmd);
    const ServerObjectMap body = ServerObjectMap().put("cmd", cmd).put("params", garble ? garbled(params) : params);
    m_server.store().whenKept([this, cmd, body] { answer(cmd, Message::Response, body); });
}

void Player::answer(const QString& name, Message::Kind kind, const ServerObjectMap& body)
{
    const Server::Situations& situations = m_server.situations;
    if (situations.lost.contains(name)) return;
    if (situations.cut.contains(name) && m_socket) m_socket->abort(); // it arrives when the player is back
    const bool garble = kind != Message::Response && situations.garbled.contains(name);
    m_conversation.send(kind, garble ? garbled(body) : body);
}
