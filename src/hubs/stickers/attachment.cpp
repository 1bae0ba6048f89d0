#include "attachment.h"

#include "content/all_masters.h"
#include "data/user_data.h"

Attachment::Attachment()
    : BaseDialog("Stickers/AttachmentView")
{
}

Attachment* Attachment::show(Game& game, const Send& send, DialogShowOption option)
{
    return game.the<DialogManager>().spawnOnce<Attachment>(option, [send](Attachment& picker) {
        picker.m_send = send;
        picker.fill();
    });
}

Routine Attachment::fill()
{
    m_waiting = true;
    emit changed();
    const auto all = co_await ask(game(), getMasters);
    m_waiting = false;
    m_unanswered = !all;
    for (const DiceMasterClass& master : all->list)
        if (the<UserData>().isMasterUnlocked(master.id)) m_masters << master.id;
    emit changed();
    if (all) connect(&the<UserData>(), &UserData::masterUnlocked, this, &Attachment::add);
}

void Attachment::add(int master)
{
    if (m_masters.contains(master)) return;
    m_masters << master;
    emit changed();
}
