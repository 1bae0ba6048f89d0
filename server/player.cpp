#include "player.h"

#include "local_server.h"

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
    answer(cmd, Message::Response, ServerObjectMap().put("cmd", cmd).put("params", garble ? garbled(params) : params));
}

void Player::answer(const QString& name, Message::Kind kind, const ServerObjectMap& body)
{
    const LocalServer::Situations& situations = m_server.situations;
    if (situations.lost.contains(name)) return;
    if (situations.cut.contains(name) && m_socket) m_socket->abort(); // it arrives when the player is back
    const bool garble = kind != Message::Response && situations.garbled.contains(name);
    m_conversation.send(kind, garble ? garbled(body) : body);
}
