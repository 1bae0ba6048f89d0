#pragma once

#include <QHostAddress>
#include <QTcpSocket>

/**
 * A port for a server that goes and comes back. The system gives a free port to whoever asks next, so another test would
 * have it by then; this one it gives to nobody, yet a server can be started on it.
 */
class OwnPort {
public:
    OwnPort()
    {
        if (!m_socket.bind(QHostAddress::LocalHost, 0, QTcpSocket::ReuseAddressHint)) qFatal("No port is free");
    }
    operator quint16() const { return m_socket.localPort(); }

private:
    QTcpSocket m_socket;
};
