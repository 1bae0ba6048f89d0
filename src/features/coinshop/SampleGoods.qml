import QtQuick

/** For samples: made-up goods and addresses. */
QtObject {
    property url assets ///< only a sample knows where the source is
    readonly property var home: ({ id: 1, chosen: true, name: "Alexandrina Konstantinova", postalCode: "1234512345", phone: "09123456789",
        address: "Flat 12 - The Old Dice Works - 146 Lucky Seven Boulevard - Upper Brisundal" })
    readonly property var work: ({ id: 2, chosen: false, name: "آرش کمانگیر", postalCode: "5432154321", phone: "09350000000", address: "شهر تاس - کوچهٔ شانس - پلاک ۶" })

    function good(file, name, price, stock) {
        return { name, price, stock, soldOut: stock <= 0, image: "",
            picture: assets + "/content/master/statics/goods/" + file + ".png",
            description: ["Brand new, with a year’s warranty", "Free delivery within a few days"] }
    }
}
