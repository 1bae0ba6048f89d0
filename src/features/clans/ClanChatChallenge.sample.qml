import QtQuick
import Brisundal.Chat
import Brisundal.Clans

Item {
    SampleRoom { id: talk }
    ClanChatChallenge { x: 48; y: 200; bubble: Item { property var line: ({ taken: false, own: false }) } }
    ClanChatChallenge { x: 48; y: 400; bubble: Item { property var line: ({ taken: false, own: true }) } }
    ClanChatChallenge { x: 48; y: 600; bubble: Item { property var line: ({ taken: true, rival: talk.card("Bartholomew Featherstone") }) } }
}
