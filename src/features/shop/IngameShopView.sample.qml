import QtQuick
import Brisundal.Shop

IngameShopView {
    dialog: IngameShop { open: true }
    rows: [1, 2, 3, 4, 5, 6].map((size) => ({ id: size, name: "gem_shop" + size, picture: "gem_shop" + size, amount: 80 * size * size,
        currency: "money", price: 19000 * size * size, bonus: size > 3 ? 100 * size : 0,
        discount: size % 3 ? 0 : 20, oldPrice: size % 3 ? 0 : 23700 * size * size }))
}
