/*
 * Checks a list that shows its items through an optional filter and sort and tells listeners the
 * position of each change. Items are shared records compared by identity, so their fields may
 * change while they are in the list. Most tests join the symbols into one text to compare the
 * visible order at a glance.
 */
#include "base/ObservableList.h"

#include <gtest/gtest.h>

#include "base/Record.h"

namespace {

base::ItemRef symbolItem(const char* name) {
    return std::make_shared<base::Record>(base::Record{{"symbol", name}});
}

std::string symbolsOf(const base::ObservableList& list) {
    std::string result;
    for (auto& item : list.items()) result += item->get("symbol").toText() + " ";
    return result;
}

TEST(ObservableList, AdditionsRespectFilterAndSort) {
    base::ObservableList list;
    list.setSort([](auto& a, auto& b) { return a->get("symbol").toText() < b->get("symbol").toText(); });
    list.setFilter([](auto& item) { return item->get("symbol").toText() != "hidden"; });
    std::vector<std::ptrdiff_t> positions;
    auto heard = list.subscribe(base::collectionChange,
                                [&](base::ListEvent& event) { positions.push_back(event.position); });

    for (auto name : {"EUR/USD", "AUD/USD", "hidden", "CHF/JPY"}) list.add(symbolItem(name));
    EXPECT_EQ(symbolsOf(list), "AUD/USD CHF/JPY EUR/USD ");
    // EUR/USD goes to 0, AUD/USD before it to 0 and CHF/JPY between them to 1. The hidden item
    // raises no event.
    EXPECT_EQ(positions, (std::vector<std::ptrdiff_t>{0, 0, 1}));

    list.setFilter({});
    // The hidden item was kept all along, so a refresh without the filter brings it back in its
    // sorted place.
    list.refresh();
    EXPECT_EQ(symbolsOf(list), "AUD/USD CHF/JPY EUR/USD hidden ");
}

TEST(ObservableList, MovedItemsKeepTheirOrderWhenRefreshed) {
    base::ObservableList list({symbolItem("a"), symbolItem("b"), symbolItem("c"), symbolItem("d")});
    // The target is the place after the item has been taken out: without "a" the list is b c d,
    // and place 2 lies between c and d.
    list.move(0, 2);
    EXPECT_EQ(symbolsOf(list), "b c a d ");
    list.move(3, 0);
    list.refresh();
    EXPECT_EQ(symbolsOf(list), "d b c a ");
}

TEST(ObservableList, ItemsAreFoundByIdentityAfterTheirFieldsChanged) {
    auto a = symbolItem("a"), b = symbolItem("b");
    base::ObservableList list({a, b});
    a->set("symbol", "z");
    // Neither a valid position nor the -1 of a failed search, so an event that never came would be
    // noticed.
    std::ptrdiff_t position = -2;
    auto heard = list.subscribe(base::collectionChange, [&](base::ListEvent& event) { position = event.position; });
    list.update({b});
    EXPECT_EQ(position, 1);
    EXPECT_TRUE(list.remove(a));
    EXPECT_FALSE(list.remove(a));
    EXPECT_EQ(symbolsOf(list), "b ");
}

TEST(ObservableList, ListenersReadAListThatIsEmptiedFromItsFront) {
    std::vector<base::ItemRef> items;
    for (const auto* name : {"a", "b", "c", "d", "e", "f"}) items.push_back(symbolItem(name));
    base::ObservableList list(items);
    std::string heard;
    auto listening = list.subscribe(base::collectionChange, [&](base::ListEvent& event) {
        // Each entry is the position, the new length and the first symbol as the listener sees
        // them: "13c" means that place 1 was removed, 3 items are left and c leads. The list must
        // therefore be up to date before the event goes out.
        heard += std::to_string(event.position) + std::to_string(list.length());
        if (!list.empty()) heard += list.at(0)->get("symbol").toText();
        heard += " ";
    });
    for (int i = 0; i < 2; ++i) list.remove(items[i]);
    EXPECT_EQ(list.indexOf(items[0]), -1);
    EXPECT_EQ(list.indexOf(items[4]), 2);
    EXPECT_THROW(list.at(4), std::out_of_range);
    list.remove(items[3]);
    list.addAt(items[0], 1);
    EXPECT_EQ(symbolsOf(list), "c a e f ");
    for (const auto& item : {items[2], items[0], items[4], items[5]}) list.remove(item);
    EXPECT_EQ(heard, "05b 04c 13c 14c 03a 02e 01f 00 ");
}

}  // namespace
