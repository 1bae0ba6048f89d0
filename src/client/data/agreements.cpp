/*
 * Stores each answer in the preferences under a key that ends with the server's version, so a new
 * version finds no old answer.
 */
#include "agreements.h"

#include "engine/preferences.h"
#include "server_variables.h"
#include "wire/names.h"

/** Names the server's variable, and with the version after it the player's answer. */
static QString variable(Agreements::Terms terms)
{
    return terms == Agreements::Terms::game ? "agreement_version" : "agreement_" + nameOf(terms) + "_version";
}

Agreements::Agreements(Game& game)
    : m_game(game)
{
}

bool Agreements::isTermsAgreed(Terms terms) const
{
    // Version 3 of the chat terms gives "agreement_chat_version_3"; without a server variable the
    // version is -1.
    const int version = m_game.the<ServerVariables>().getValue(variable(terms), -1);
    return m_game.the<Preferences>().get<bool>(variable(terms) + '_' + QString::number(version));
}

void Agreements::setTermsAgreed(Terms terms, bool agrees)
{
    const int version = m_game.the<ServerVariables>().getValue(variable(terms), -1);
    m_game.the<Preferences>().set(variable(terms) + '_' + QString::number(version), agrees);
    // A refusal is stored too, but not announced.
    if (agrees) emit agreed(nameOf(terms), version);
}
