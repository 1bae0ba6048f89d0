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

void Player::send(const QString& cmd, const ServerObjectMap& params, qint64 request)
{
    // What bears its handler's name can go wrong under its command's, too
    const Server::Situations& situations = m_server.situations;
    const auto command = params.record().get<QString>("CMD");
    const QString name = (situations.lost + situations.cut + situations.garbled).contains(command) ? command : cmd;
    ServerObjectMap sent = situations.garbled.contains(name) ? garbled(params) : params;
    if (name != cmd) sent.put("CMD", command);
    if (situations.damage) sent = situations.damage(command.isEmpty() ? cmd : command, sent);
    ServerObjectMap body = ServerObjectMap().put("cmd", cmd).put("params", sent);
    if (!situations.unnumbered) body.put("answers", request);
    m_server.store().whenKept([this, name, body] { answer(name, Message::Response, body); });
}

void Player::answer(const QString& name, Message::Kind kind, const ServerObjectMap& body)
{
    const Server::Situations& situations = m_server.situations;
    if (situations.lost.contains(name)) return;
    if (situations.cut.contains(name) && m_socket) m_socket->abort(); // it arrives when the player is back
    const bool garble = kind != Message::Response && situations.garbled.contains(name);
    m_conversation.send(kind, garble ? garbled(body) : body);
}
