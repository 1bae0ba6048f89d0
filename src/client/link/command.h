#pragma once

#include "data/analytics_types.h"
#include "engine/routine.h"
#include "wire/fields.h"

#include <map>

class Game;
class INumericUserResource;

// The one way to ask the server. A command is declared once, beside whoever uses it:
//
//     static void bookGift(Game& game, const Gift& gift, const ServerObjectMap& request) { … }
//     static const Command<Gift> openGift {
//         { .handler = "Shop", .name = "OpenGift", .errorPrefix = "open_gift_error:", .expected = { "too_early" },
//           .sendsUserId = true, .wait = Wait::Indicator, .pays = true },
//         bookGift
//     };
//
//     const auto gift = co_await ask(game(), openGift, ServerObjectMap().put("id", id));
//     if (gift) celebrate(gift->size);
//     if (gift.error == "too_early") explain();
//
// Whoever asks needs no time-out, no flag against a second tap and no input block. For every command alike:
//
// - A request ends exactly once: accepted, refused or lost. The reply is read whole first; one that can't be counts as lost.
// - A reply says which request it answers. One that comes after its request was lost is dropped.
// - Where a server doesn't say, it answers the oldest request of its name, and only a payment's late reply is dropped.
// - A request that is open isn't sent again: the second asker hears the same answer. But of a command that `pays` only one
//   may hear, or its reward would be shown twice: while the first still waits, the second asker's routine just stops.
// - The time-out counts only while the link works and nothing comes in; block and indicator hold while it reconnects.
// - What must happen whether or not the asker is still there belongs into `book`.
// - Holdings that came after the tap may not cover its `Price`: then the route "ShortOf/RESOURCE" tells the way to more.
// - When it isn't known what became of a command that `pays`, or nobody was left to book it, the home data are fetched.

/** How a reply says no. */
enum class ErrorTest {
    EqualsNone, ///< "error" is anything but "none", or missing
    NoneOrAbsent, ///< "error" is there and isn't "none"
    ErrorPresent, ///< "error" is there, whatever it says
    SuccessFlag, ///< "success" isn't true; "error" tells why
    ErrorCode, ///< the number "error_code" is there; it is the error, as a text
    Rejected, ///< "reject" is there, or else "error"
    NoTest,
};

/** What the player may do meanwhile. */
enum class Wait {
    None,
    Block, ///< nothing; what the tap has set in motion shows that it waits
    Indicator, ///< nothing, and the waiting indicator says why
};

/** What becomes of a refusal that isn't among the expected ones. It is reported either way, if there is a prefix. */
enum class Unexpected {
    Reload, ///< no player can do anything about it: the game starts again
    Tell, ///< the asker deals with it
};

struct CommandTerms {
    QString handler;
    QString name {}; ///< its "CMD"; empty where the handler's name says it all
    bool underHandler = false; ///< the reply bears the handler's name, and the command's as its "CMD"
    ErrorTest test = ErrorTest::EqualsNone;
    QString errorPrefix {}; ///< for analytics: "rate_error:"
    QStringList expected {}; ///< the refusals that belong to the game
    Unexpected otherwise = Unexpected::Reload;
    bool sendsUserId = false; ///< the player's own, which other servers may ask for; the local one knows who asks
    Wait wait = Wait::None;
    bool tellsLoss = true; ///< a player who had to `wait` in vain is told so; false where the asker has better words
    bool onlyLoginTells = false; ///< what became of it when its answer is lost: then the game starts again
    bool pays = false; ///< it charges or grants something
    bool repeats = false; ///< the same request twice means it twice, as a chat message does
    bool answered = true; ///< false: no reply comes, and it counts as accepted once it is sent
};

/** `Record` is what an accepted reply is read as: anything with `fields`, or the map as it came. */
template <class Record = ServerObjectMap> struct Command {
    CommandTerms terms;
    /** Takes in an accepted reply, before the asker hears of it and also when the asker is gone. */
    void (*book)(Game& game, const Record& reply, const ServerObjectMap& request) = nullptr;
};

/** What a request costs. It is taken when the request leaves, all or nothing, and given back unless that is accepted. */
struct Price {
    /** What analytics hears of a part of it, once that is paid. */
    struct Sink {
        Currency currency;
        ResourceSource source;
        QString item;
        int amount = 0; ///< the part's
    };

    Price() = default;
    Price(INumericUserResource* of, int amount, const std::optional<Sink>& sink = {}) { add(of, amount, sink); }

    /** For what costs something of several resources. */
    Price& add(INumericUserResource* of, int amount, std::optional<Sink> sink = {});

    INumericUserResource* missing() const; ///< of which the player has too little; null when it is affordable
    bool isAffordable() const { return !missing(); }
    bool take() const; ///< false, and nothing happens, when it isn't affordable
    void giveBack() const;

    std::map<INumericUserResource*, int> amounts; ///< none is 0
    std::vector<Sink> sinks;
};

/** How a request has ended. */
struct RequestEnd {
    enum class How { Accepted, Refused, Lost };
    /** The refusal of a request whose `Price` the player can't pay. It wasn't sent, and the asker has nothing to tell. */
    static constexpr char tooDear[] = "too_dear";

    How how = How::Lost;
    QString error {}; ///< of a refusal; else empty
    ServerObjectMap reply {}; ///< as it came, for refusals that say more
    bool restarts = false; ///< the game starts again and says so itself: the asker has nothing to tell

    bool refused() const { return how == How::Refused; }
    bool lost() const { return how == How::Lost; }
    explicit operator bool() const { return how == How::Accepted; }
};

template <class Record = ServerObjectMap> struct Answer : RequestEnd {
    Record record {}; ///< of an accepted reply

    const Record* operator->() const { return &record; }
    const Record& operator*() const { return record; }
};

/** One request, from its sending to its end. Only `ask` and the `Service` deal with it. */
struct Request {
    virtual ~Request() = default;

    /** Reads an accepted reply whole, and books it. False, and nothing has changed, when it can't be read. */
    virtual bool take(Game& game, const ServerObjectMap& reply) = 0;
    virtual void end(const RequestEnd& end) = 0;
    virtual bool isAwaited() const = 0;
    virtual bool books() const = 0;

    CommandTerms terms;
    ServerObjectMap keys;
    Price price;
};

/** Sends a request, and gives it back; or gives the same one that is open already. */
std::shared_ptr<Request> submit(Game& game, std::shared_ptr<Request> request);

template <class Record> struct RequestFor : Request {
    bool take(Game& game, const ServerObjectMap& reply) override
    {
        if constexpr (std::is_same_v<Record, ServerObjectMap>) {
            record = reply;
        } else {
            auto whole = read<Record>(reply);
            if (!whole) return false;
            record = std::move(*whole);
        }
        if (book) book(game, record, keys);
        return true;
    }
    void end(const RequestEnd& end) override { promise.complete({ end, std::move(record) }); }
    bool isAwaited() const override { return promise.isAwaited(); }
    bool books() const override { return book; }

    decltype(Command<Record>::book) book = nullptr;
    Record record {};
    Promise<Answer<Record>> promise;
};

/** Asks the server. Nobody has to wait for the answer. */
template <class Record>
Outcome<Answer<Record>> ask(Game& game, const Command<Record>& command, const ServerObjectMap& keys = {}, Price price = {})
{
    const auto request = std::make_shared<RequestFor<Record>>();
    request->terms = command.terms;
    request->keys = keys;
    request->price = price;
    request->book = command.book;

    const auto open = std::dynamic_pointer_cast<RequestFor<Record>>(submit(game, request));
    if (!open) qFatal("The command %s is declared twice", qPrintable(command.terms.name));
    const bool isSecondTap = open != request && command.terms.pays && open->isAwaited();
    return (isSecondTap ? request : open)->promise.outcome(); // a promise that goes without giving stops who waits
}
