/*
 * Makes sure that lists of hundreds of records create views for the rows in sight only. The
 * broker's tables are filled with generated records before the client starts its session; then the
 * tabs and the settings page of symbols are opened in turn. On each of them the lists on the stage
 * are collected, and their lengths are compared with the number of their child views.
 */
#include <algorithm>
#include <string>

#include "broker/quil/Server.h"
#include "mobile/ClientOnPhone.h"
#include "stage/controls/DataGroup.h"

namespace mobile {
namespace {

using Records = broker::quil::Tables::Kind;

constexpr int manyRows = 300;

// "#" stands for the record's number.
std::string manyRecords(std::string_view pattern) {
    // "T#;B" becomes "T1001;B" up to "T1300;B", one record to a line. Equal numbers in all tables
    // let trades and orders refer to instruments that exist.
    std::string lines;
    for (int i = 0; i < manyRows; ++i) {
        for (const char c : pattern) lines += c == '#' ? std::to_string(1001 + i) : std::string(1, c);
        lines += '\n';
    }
    return lines;
}

void expectViewsForRowsInViewOnly(ClientOnPhone& client, std::string_view page) {
    std::vector<stage::DataGroup*> lists;
    ClientOnPhone::collect(*client, lists);
    std::size_t longest = 0;
    // Short lists may be on the stage too and would meet the limit anyway. The longest must
    // therefore hold all the records, or the check would prove nothing.
    for (const auto* list : lists) {
        longest = std::max(longest, list->elementCount());
        EXPECT_LT(list->children().size(), 60u) << page;
    }
    EXPECT_GE(longest, manyRows) << page;
}

void openLongLists(ClientOnPhone& client, bool turned) {
    auto& tables = client.broker.quil().tables();
    tables.addRecords(
        Records::instruments,
        manyRecords("#;;;;-1.5;0.5;;;;SHARE#;USD;1;5;0.0001;#;0;0;4;T;;;2;;;;1;;0;0;0;0;0;0;O;;;1000"));
    tables.addRecords(Records::offers, manyRecords("#;Q1;;;01052026090307;1.1;1.2;;;;;;;T;T;1.3;1.0;42"));
    tables.addRecords(Records::trades,
                      manyRecords("T#;;;;1000101;01000101;#;0;0;01052026090307;1.15;;B;1000;;;;;;;20"));
    tables.addRecords(
        Records::orders,
        manyRecords("O#;;;;01052026090307;W;3;1.05;;;1000101;01000101;#;B;1000;O;-1;;;;;;;;;;;0;0;GTC;;;"
                    "LE;W;;;;;;;;;;Y;;0;;;;;;;N;0"));
    client.startWithSession();
    if (turned) client.turn();
    expectViewsForRowsInViewOnly(client, "Rates");
    for (const auto& tab : {"TabPositions"_text, "TabOrders"_text, "TabSummary"_text}) {
        client.showTab(tab);
        client.tapText(tab);
        expectViewsForRowsInViewOnly(client, tab);
    }
    client.tapControl("accountButton");
    for (const auto& entry : {"BtnSettings"_text, "TTxtSymbols"_text}) client.tapText(entry);
    client.advance(1000);
    expectViewsForRowsInViewOnly(client, "the settings of symbols");
}

TEST(LongLists, OnlyRowsInViewHaveViews) {
    ClientOnPhone phone;
    openLongLists(phone, false);
    ClientOnTablet tablet;
    openLongLists(tablet, true);  // only portrait shows all lists
}

}  // namespace
}  // namespace mobile
