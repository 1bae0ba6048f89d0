#include "social_connections.h"

void SocialConnections::init(const std::vector<SocialConnection>& connections)
{
    m_connections.clear();
    for (const SocialConnection& connection : connections)
        m_connections[connection.user] = connection.status;
    emit changed();
}

SocialConnStatus SocialConnections::getSocialConnStatus(int userId) const
{
    const auto found = m_connections.find(userId);
    return found == m_connections.end() ? SocialConnStatus::none : found->second;
}

void SocialConnections::onRemoveSocialConnection(int userId)
{
    if (m_connections.erase(userId)) emit changed();
}

void SocialConnections::set(int userId, SocialConnStatus status)
{
    m_connections[userId] = status;
    emit changed();
}
