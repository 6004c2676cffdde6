// Requests of quil clients as they stand in the header of an exchange before they are packed, and lines of tables
// as quil servers write them. Typed from the description of the protocol: clients and servers are held to them.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace vectors {

inline std::string quilBatch(std::string_view messages) {
    return R"(<?xml version="1.0" encoding="UTF-8"?><fxmsg v="quil">)" + std::string(messages) + "</fxmsg>";
}

// Puts the ids of a real session into a request.
inline std::string withSession(std::string text, std::string_view sessionId) {
    for (auto at = text.find("{SID}"); at != text.npos; at = text.find("{SID}", at)) text.replace(at, 5, sessionId);
    return text;
}

// The login "trader" with the password "practice", unsalted, and the PIN 1234.
inline constexpr std::string_view quilLogin =
    R"(<m t="BE" q="0"><f n="35">BE</f><f n="923">NewSession-5-7-1</f><f n="112">NewSession-5-7-1</f>)"
    R"(<f n="924" t="i">1</f><f n="553">trader</f><f n="554">e17674f762c410958b8e1dbc9b57d9df8147d9fb</f>)"
    R"(<l n="9016"><g><f n="9017">aClientTransport</f><f n="9018">C04.00.11052004</f></g>)"
    R"(<g><f n="9017">aRemoteAddress</f><f n="9018">10.0.0.7;localhost;127.0.0.1</f></g>)"
    R"(<g><f n="9017">aRemoteAppName</f><f n="9018">Test 1.0</f></g>)"
    R"(<g><f n="9017">aRemoteAppCode</f><f n="9018">AmbrelPhone</f></g>)"
    R"(<g><f n="9017">MessageFlags</f><f n="9018" t="l">0</f></g>)"
    R"(<g><f n="9017">EXTRA</f><f n="9018">3,5,139,9,138</f></g>)"
    R"(<g><f n="9017">aPIN</f><f n="9018">gdyb21LQTcIANtvYMT7QVQ==</f></g></l>)"
    R"(<f n="EXTRA">3,5,9,23,138</f><f n="SID"></f><f n="336">{ID}</f><f n="625">{SUBID}</f></m>)";

inline constexpr std::string_view quilPoll =
    R"(<m t="U54" q="0"><f n="35">U54</f><f n="SID">{SID}</f><f n="336">P1</f><f n="625">PRACTICE</f>)"
    R"(<f n="112">{SID}-2</f><f n="9028">0</f>)"
    R"(<l n="9016"><g><f n="9017">BrcastID</f><f n="9018"></f></g><g><f n="9017">MsgID</f><f n="9018"></f></g>)"
    R"(<g><f n="9017">MailID</f><f n="9018"></f></g><g><f n="9017">POLL_INSTRUMENT</f><f n="9018">1,2</f></g>)"
    R"(<g><f n="9017">TimeOut</f><f n="9018" t="i">0</f></g><g><f n="9017">MessageFlags</f><f n="9018" t="l">0</f></g>)"
    R"(<g><f n="9017">MarketDepth</f><f n="9018">false</f></g></l></m>)";

inline constexpr std::string_view quilOrdersOfTwoAccounts =
    R"(<m t="U54.Batch.Req" q="0"><f n="35">U54.Batch.Req</f><f n="SID">{SID}</f><f n="112">{SID}-3</f>)"
    R"(<f n="262">{SID}-3</f><f n="336">P1</f><f n="625">PRACTICE</f><f n="9073" t="i">1</f><f n="9028" t="i">46</f>)"
    R"(<l n="9036"><g><f n="35">U54</f><f n="SID">{SID}</f><f n="336">P1</f><f n="625">PRACTICE</f>)"
    R"(<f n="112">{SID}-4</f><f n="9028">46</f><l n="9016"><g><f n="9017">AcctID</f><f n="9018">1000101</f></g>)"
    R"(<g><f n="9017">QID</f><f n="9018">{SID}-4</f></g><g><f n="9017">QTXT</f><f n="9018">WOLP</f></g></l>)"
    R"(<f n="9020" t="i">1</f></g><g><f n="35">U54</f><f n="SID">{SID}</f><f n="336">P1</f><f n="625">PRACTICE</f>)"
    R"(<f n="112">{SID}-5</f><f n="9028">46</f><l n="9016"><g><f n="9017">AcctID</f><f n="9018">1000102</f></g>)"
    R"(<g><f n="9017">QID</f><f n="9018">{SID}-5</f></g><g><f n="9017">QTXT</f><f n="9018">WOLP</f></g></l>)"
    R"(<f n="9020" t="i">2</f></g></l><f n="372">U54</f></m>)";

// One record of a table: its text in a snapshot, and the fields of the client's row that come from it.
struct TableLine {
    const char* table;
    int commandId;  // whose answer brings it
    const char* text;
    std::vector<std::pair<const char*, const char*>> fields;
};

inline const std::vector<TableLine> tableLines{
    {"ACCT",
     5,
     "1000101;;;;50000.00;4.50;N;01000101;;;trader;;;32;;2.25;50000.00;0.00;;;;;;;;;;;;;;P;1;1;Y;;;50000000;;1000;;"
     ";;;;"
     "1;;trader",
     {{"accountId", "1000101"},
      {"balance", "50000"},
      {"usdMr", "4.5"},
      {"mc", "N"},
      {"accountName", "01000101"},
      {"traderName", "trader"},
      {"kind", "32"},
      {"usdMr3", "2.25"},
      {"m2mEquity", "50000"},
      {"nontradableEquity", "0"},
      {"marginReqType", "P"},
      {"marginReq", "1"},
      {"marginReqEntry", "1"},
      {"hedging", "Y"},
      {"amountLimit", "50000000"},
      {"baseUnitSize", "1000"},
      {"leverageProfileId", "1"},
      {"ownerLoginId", "trader"}}},
    {"TRADE",
     44,
     "20260003;;;;1000101;01000101;1;0.00;0.00;01052026120000;1.10006;;B;1000;;;;;;;4.50",
     {{"tradeId", "20260003"},
      {"accountId", "1000101"},
      {"accountName", "01000101"},
      {"offerId", "1"},
      {"roll", "0"},
      {"com", "0"},
      {"open", "1.10006"},
      {"sellBuy", "B"},
      {"lot", "1000"},
      {"usedMargin", "4.5"}}},
    {"CLSDTRADE",
     67,
     "20260003;;;;1000101;01000101;1;0.00;0.00;1.88;01052026120000;01052026120500;1.10006;;1.10194;;B;1000",
     {{"tradeId", "20260003"},
      {"accountId", "1000101"},
      {"offerId", "1"},
      {"grossPL", "1.88"},
      {"open", "1.10006"},
      {"close", "1.10194"},
      {"sellBuy", "B"},
      {"lot", "1000"}}},
    {"ORDER",
     46,
     "20260005;;;;01052026120000;N;0;1.09000;;20260004;1000101;01000101;1;B;1000;O;-1;;;;;;;;;;;0;0;GTC;;;LE;W;;;;;"
     ";;;;;Y"
     ";;0;0;;;;;;N;0",
     {{"orderId", "20260005"},   {"statusCode", "N"},     {"status", "Waiting"},    {"lifetime", "0"},
      {"rate", "1.09"},          {"tradeId", "20260004"}, {"accountId", "1000101"}, {"offerId", "1"},
      {"sellBuy", "B"},          {"lot", "1000"},         {"stage", "O"},           {"side", "-1"},
      {"trailingMinMove", "0"},  {"timeInForce", "GTC"},  {"fixType", "LE"},        {"fixStatus", "W"},
      {"workingIndicator", "Y"}, {"ocoBulkId", "0"},      {"pegBaseType", "-1"},    {"netQuantityFlag", "N"},
      {"contingencyType", "0"}}},
    {"OFFER",
     9,
     "1;77;;;01052026120000;1.09994;1.10006;;;;;;;T;T;1.10006;1.09994;12",
     {{"offerId", "1"},
      {"quoteId", "77"},
      {"sell", "1.09994"},
      {"buy", "1.10006"},
      {"sellTradable", "true"},
      {"buyTradable", "true"},
      {"high", "1.10006"},
      {"low", "1.09994"},
      {"volume", "12"}}},
    {"INSTRMT",
     139,
     "2;;;;0.13;-0.16;;;;USD/JPY;USD;1;3;0.01;2;0;0;4;T;;;1;;;;1;;0;0;0;0;0;0;O;;;1000",
     {{"offerId", "2"},
      {"rollB", "0.13"},
      {"rollS", "-0.16"},
      {"currency", "USD/JPY"},
      {"contractCurrency", "USD"},
      {"contractSize", "1"},
      {"fractionDigits", "3"},
      {"pip", "0.01"},
      {"defaultSortOrder", "2"},
      {"subscriptionType", "0"},
      {"instrumentType", "1"},
      {"contractMultiplier", "1"},
      {"tradingStatusFlag", "O"},
      {"instrBaseUnitSize", "1000"}}},
    {"LEVERAGE",
     138,
     "1;1;0.0045;0.00225;0.0045",
     {{"profileId", "1"},
      {"offerId", "1"},
      {"usedMargin", "0.0045"},
      {"usedMarginAware", "0.00225"},
      {"usedMarginEntry", "0.0045"}}},
};

}  // namespace vectors
