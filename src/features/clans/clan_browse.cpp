/*
 * Lets the player look through clans to join. A search by id, by phrase or without keys asks the
 * server, and its answer goes through fillList() into the rows on the screen. The answer without
 * keys is kept, so an emptied search field shows it again with no new request.
 */
#include "clan_browse.h"

#include "clan_manager.h"
#include "clan_popup.h"
#include "data/language.h"
#include "kit/dialog_message.h"

namespace {

struct FoundClans {
    std::vector<ClanData> list;

    template <class Fields> void fields(Fields& field) { field("clan_array", goodOnes(list)); }
};

}

static const Command<FoundClans> clanSearchCommand { clanQuestion("CLAN_Search") };

Routine ClanBrowse::search(ServerObjectMap keys)
{
    m_waiting = true;
    emit changed();
    const auto found = co_await ask(game(), clanSearchCommand, keys);
    tellClanLoss(game(), found);
    if (found && keys.isEmpty()) m_suggested = found->list;
    fillList(found->list);
}

void ClanBrowse::fillList(const std::vector<ClanData>& clans)
{
    m_shown = clans;
    m_rows.assign(clans, [this](const ClanData& clan) { return the<ClanManager>().rowOf(clan); });
    m_waiting = false;
    emit changed();
}

void ClanBrowse::searchClick(const QString& text)
{
    // "#123" gives id 123, and "abc" is a phrase. "#" or "#abc" gets the message and is never sent
    // as a phrase.
    bool isId = false;
    const int id = text.startsWith('#') ? plainDigits(text.mid(1)).toInt(&isId) : 0;
    if (text.startsWith('#') && !isId) {
        DialogMessage::show(game(), { .message = "after#sign,enterclanid" });
        return;
    }

    reportClanButton(game(), text.isEmpty() ? "Search:Empty" : isId ? "Search:ID" : "Search:Phrase");
    // An earlier search that is still under way must not overwrite the newer result.
    m_searching.stop();
    if (!text.isEmpty())
        m_searching = search(isId ? ServerObjectMap().put("clan_id", id) : ServerObjectMap().put("phrase", text));
    else if (m_suggested)
        fillList(*m_suggested);
    else
        m_searching = search({});
}

void ClanBrowse::onClickRow(int row)
{
    // m_shown has the order of the rows, so a row's number is its index there.
    if (row >= 0 && row < std::ssize(m_shown)) ClanPopup::showClan(game(), m_shown[size_t(row)], true);
}
