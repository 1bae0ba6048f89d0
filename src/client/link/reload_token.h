#pragma once

#include <QtGlobal>

/** The login's mark. When the menu opens and home data bring another one, the whole game loads anew. */
class ReloadToken {
public:
    quint8 token() const { return m_token; }
    void setToken(quint8 token) { m_token = token; }
    bool compare(quint8 token) const { return token == m_token; }

private:
    quint8 m_token = 0;
};
