#include "message_stream.h"

#include "wire.h"

#include <QIODevice>
#include <QtEndian>

using namespace Wire;

static constexpr qint64 lengthBytes = sizeof(quint32);

const qint64 MessageStream::readBuffer = lengthBytes + Wire::maxMessage;

void MessageStream::write(const Message& message)
{
    ServerObjectMap map;
    map.put("kind", qint8(message.kind)).put("seen", message.seen);
    if (message.number) map.put("number", message.number);
    if (!message.body.isEmpty()) map.put("body", message.body);

    const QByteArray bytes = Wire::encode(map);
    const quint32 length = qToBigEndian(quint32(bytes.size()));
    m_device->write(reinterpret_cast<const char*>(&length), lengthBytes);
    m_device->write(bytes);
}

std::optional<Message> MessageStream::read()
{
    if (!m_error.isEmpty() || m_device->bytesAvailable() < lengthBytes) return {};
    const qint64 length = qFromBigEndian<quint32>(m_device->peek(lengthBytes).constData());
    if (length > Wire::maxMessage) {
        m_error = QStringLiteral("a message of %1 bytes").arg(length);
        return {};
    }
    if (m_device->bytesAvailable() < lengthBytes + length) return {};

    m_device->skip(lengthBytes);
    const std::optional<ServerObjectMap> map = Wire::decode(m_device->read(length), &m_error);
    if (!map) return {};

    const Message message { Message::Kind(map->get<qint8>("kind")), map->get<qint64>("number"), map->get<qint64>("seen"),
        map->get<ServerObjectMap>("body").record() };
    if (message.kind < Message::Hello || message.kind > Message::Response) map->fail("unknown kind of message");
    if ((message.kind >= Message::Login) != (message.number > 0)) map->fail("wrongly numbered message");
    if (!map->ok()) {
        m_error = map->error();
        return {};
    }
    return message;
}
