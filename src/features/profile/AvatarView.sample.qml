import QtQuick
import Brisundal.Profile

AvatarView {
    dialog: AvatarCustomizationController { open: true; tab: 3 }
    tiles: Array.from({ length: 14 }, (_, hair) => ({
        id: hair, layers: ["avatar/face_0", "avatar/eye_0", "avatar/mouth_0", "avatar/hair_" + hair],
        price: hair > 5 ? 5 * hair : 0, level: hair > 11 ? 25 : 0, worn: hair === 0, chosen: hair === 7 }))
}
