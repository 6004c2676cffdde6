// A developer's aid that answers some calls of a vorn session in place of the server: the choice of a trading
// system, and changes of OCO groups. No session calls it; a test passes it the calls that its fake server receives.
#pragma once

#include <string_view>
#include <utility>

#include "base/Context.h"
#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "model/commands/ITradingRequest.h"
#include "model/tables/Table.h"
#include "net/vorn/VORNTradingSession.h"

namespace net::vorn {

class ServerSimulator {
public:
    static ServerSimulator& getInstance() { return base::Context::current().get<ServerSimulator>(); }

    // The session processes the answers inside this call.
    void generateResponse(const model::MethodCall& call, VORNTradingSession& session) {
        const auto request = call.params.empty() ? nullptr : call.params.front().object<base::XmlNode>();
        if (!request) return;
        if (request->name() == "Login") {
            listTradingSystems(*request, session);
        } else if (request->name() == "CreateOCO") {
            ++mCurrentOCOBulkId;
            for (const auto& order : request->elements("AddOrder")) moveToGroup(*order, mCurrentOCOBulkId, session);
        } else if (request->name() == "AddOrderToOCO") {
            moveToGroup(*request, base::lenientInt(request->attribute("OCOBulkId")), session);
        } else if (request->name() == "RemoveOrderFromOCO") {
            moveToGroup(*request, 0, session);
        }
    }

private:
    using Pair = std::pair<std::string_view, std::string_view>;

    static base::XmlNodeRef element(std::string_view name, std::initializer_list<Pair> attributes) {
        auto node = base::XmlNode::element(name);
        for (const auto& [key, value] : attributes) node->setAttribute(key, value);
        return node;
    }

    static void listTradingSystems(const base::XmlNode& request, VORNTradingSession& session) {
        static constexpr std::string_view systems[][4] = {{"u100r1_id", "U100R1", "USD 100K Real", "Y"},
                                                          {"u10r1_id", "U10R1", "USD 10K Real", "Y"},
                                                          {"ju100r1_id", "J100R1", "JPY 100K Real", "N"},
                                                          {"ju10r1_id", "J10R1", "JPY 10K Real", "N"}};
        const auto answer = element("LoginResp", {{"Executed", "true"},
                                                  {"Domain", session.domain()},
                                                  {"SessionId", "33411"},
                                                  {"RequestId", request.attribute("RequestId")}});
        const auto list = answer->add("TradingSystems");
        for (const auto& [id, name, description, pin] : systems) {
            list->add(element("TradingSystem",
                              {{"ID", id}, {"Name", name}, {"Description", description}, {"PinCode", pin}}));
        }
        session.onTrade(answer->toText());
    }

    static void moveToGroup(const base::XmlNode& request, int group, VORNTradingSession& session) {
        static constexpr Pair copiedFields[] = {{"OfferId", "offerId"},
                                                {"OrderId", "orderId"},
                                                {"AccountName", "accountName"},
                                                {"AccountId", "accountId"},
                                                {"TradeId", "tradeId"},
                                                {"Status", "statusCode"},
                                                {"Side", "sellBuy"},
                                                {"Stage", "stage"},
                                                {"MarketSide", "side"},
                                                {"Lots", "lot"},
                                                {"Rate", "rate"},
                                                {"TrailingRate", "trailingRate"},
                                                {"TrailingMinMove", "trailingMinMove"}};
        const auto& orderId = request.attribute("OrderId");
        session.onTrade(
            element("OrderResp",
                    {{"OrderId", orderId}, {"manualFlag", "false"}, {"RequestId", request.attribute("RequestId")}})
                ->toText());

        const auto order = session.dataModel().orders()->findRow("orderId", orderId);
        if (!order) return;
        const auto update = element("OrderMsg", {{"Op", "U"}});
        for (const auto& [attribute, field] : copiedFields)
            update->setAttribute(attribute, order->get(field).toText());
        update->setAttribute("OCOBulkId", base::toText(group));
        session.onTrade(update->toText());
    }

    int mCurrentOCOBulkId = 0;
};

}  // namespace net::vorn
