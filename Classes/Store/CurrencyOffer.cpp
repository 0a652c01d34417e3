/*
 * Chooses a pack for a player who is short, and words the offer. The text depends on the pack's
 * currency, on the connection and on whether a price is known.
 */
#include "Store/CurrencyOffer.h"

#include <algorithm>
#include <cstdint>

#include "App/Localisation.h"
#include "text/TextFormat.h"

const BankPack& packFor(int price, CurrencyKind kind, int balance) {
    const BankPack* best = nullptr;
    // Takes the first pack of the currency that is enough, so bankPacks must list them from small
    // to large. With a balance of 300, a price of 1000 and packs of 500 and 1000, the first gives
    // 800 and the second 1300, which ends the search.
    for (const BankPack& pack : bankPacks()) {
        if (pack.currency != kind) continue;
        best = &pack;
        // In 64 bits, as a large balance and a pack may not fit an int together.
        if (int64_t{balance} + pack.amount >= price) break;
    }
    // Needs at least one pack of the currency; otherwise best is null.
    return *best;
}

OfferText describeOffer(const BankPack& pack, int missing, const std::string& price, bool isOnline) {
    struct Texts {
        const char* title;
        const char* offer;
        const char* later;
        const char* offline;
    };
    static constexpr Texts coins{
        "Not Enough Coins!", "You need %d more Coins to complete your purchase. Buy %s (%d Coins) for %s? ",
        "You need %d more Coins to complete your purchase. Try Again Later!",
        "No Internet Connection! You need %d more Coins to complete your purchase. Try Again Later!"};
    static constexpr Texts zonts{
        "Not Enough Zonts!", "You need %d more Zonts to complete your purchase. Buy %s (%d Zonts) for %s? ",
        "You need %d more Zonts to complete your purchase. Try Again Later!",
        "No Internet Connection! You need %d more Zonts to complete your purchase. Try Again Later!"};
    const Texts& texts = pack.currency == CurrencyKind::Coins ? coins : zonts;
    // Being offline counts before the price, even if one is known.
    const char* message = !isOnline ? texts.offline : price.empty() ? texts.later : texts.offer;
    const std::string name = LocalizedString(pack.name);
    return {LocalizedString(texts.title),
            fillText(LocalizedString(message), {missing, name, pack.amount, price})};
}
