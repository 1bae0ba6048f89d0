#pragma once

#include "wire/fields.h"

class Server;

/** A row of goods.json. Its name and the lines of its description are keys of the downloaded texts. */
struct CoinGood {
    int id = 0;
    QString name;
    int price = 0;
    int stock = 0;
    QString image;
    std::vector<QString> description;

    /** With what is left of each, and the address of its picture. */
    static std::vector<CoinGood> all(Server& server);
    void sellOne(Server& server) const;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("name", name);
        field("price", price);
        field("stock", stock);
        field("image", image);
        field("description", description);
    }
};
