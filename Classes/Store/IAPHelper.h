// The in-app store: the price texts of the ten currency packs, as the platform's store formats them.
#pragma once

#include <string>
#include <vector>

class IAPHelper {
public:
    static constexpr int packCount = 10;

    // At start-up: no prices yet.
    static void init();
    // Whether the platform's store has its prices ready.
    static bool isFetched();
    // Has the store asked again, then reads the prices.
    static void fetchProduct();
    // Reads all prices, when there is a connection and they are ready.
    static void setPriceArray();
    // Packs count from 1; "N/A" without a price or a connection.
    static std::string getPrice(int pack);

private:
    static std::vector<std::string>& prices();
};
