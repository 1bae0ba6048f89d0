#include "player.h"

void Player::send(const QString& cmd, const ServerObjectMap& params)
{
    m_conversation.send(Wire::Message::Response, ServerObjectMap().put("cmd", cmd).put("params", params));
}
