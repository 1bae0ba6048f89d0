import QtQuick
import Brisundal.Clans

Item {
    ProfileClanPanel { x: 48; y: 100; profile: ({ info: { id: 1, clan: { name: "The Magnificent Wednesday Club", logo: 5, role: "co_leader" } } }) }
    ProfileClanPanel { x: 48; y: 300; profile: ({ info: { id: 1 } }); canInvite: true }
}
