import Brisundal.Coinshop

CoinShopPage {
    SampleGoods { id: made; assets: Qt.resolvedUrl("../../../assets") }

    goods: [made.good("red_mug", "Red mug", 300, 60), made.good("gold_dice", "Golden dice", 1500, 0),
        made.good("gold_hoodie", "Champion’s hoodie", 5000, 3), made.good("phone", "Smartphone", 145000, 1),
        made.good("socks", "Lucky socks", 220, 1200), made.good("camera", "Instant camera", 9000, 4)]
    balance: 5000
    coins: 5000
    orderCount: 2
}
