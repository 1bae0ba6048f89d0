#pragma once

#include <QtGlobal>

/** The login's mark. When home data bring another one, the server wants the whole game to load anew. */
class ReloadToken {
public:
    quint8 token() const { return m_token; }
    void setToken(quint8 token) { m_token = token; }
    bool compare(quint8 token) const { return token == m_token; }

private:
    quint8 m_token = 0;
};
