#include "net/vorn/TableMessages.h"

#include <algorithm>

#include "base/NumberText.h"
#include "model/account/LeverageProfileTable.h"
#include "model/tables/TableGroup.h"
#include "net/session/RowLimit.h"
#include "net/session/remote/PartialClose.h"

namespace net::vorn {

struct TableMessages::Kind {
    std::string_view element;
    model::TableType table;
    std::string_view keyAttribute, keyField;
    bool repeatsKeys = false;  // a leverage profile has a row per instrument, a ticket one per partial close
};

namespace {

model::FXDataModel::RowTest testOf(const base::XmlNode& element) {
    if (element.name() == "CloseTradeMsg")
        return isPartialClose(base::lenientInt(element.attribute("Lots")), element.attribute("CloseTime"));
    if (element.name() == "AccountPropertiesMsg" && element.hasAttribute("OfferId")) {
        return [offerId = base::lenientInt(element.attribute("OfferId"))](const model::Row& row) {
            return row.getInt("offerId") == offerId;
        };
    }
    return {};
}

}  // namespace

const TableMessages::Kind* TableMessages::kindOf(std::string_view name) {
    using enum model::TableType;
    static constexpr Kind kinds[] = {
        {"AccountMsg", Accounts, "AccountId", "accountId"},
        {"OrderMsg", Orders, "OrderId", "orderId"},
        {"TradeMsg", OpenPositions, "Ticket", "tradeId"},
        {"CloseTradeMsg", ClosedPositions, "Ticket", "tradeId", true},
        {"MailMsg", Messages, "Id", "messageId"},
        {"AccountPropertiesMsg", LeverageProfiles, "ALPID", "profileId", true},
        {"PairMsg", Offers, "BRIXASymId", "offerId"},
    };
    const auto found = std::ranges::find(kinds, name, &Kind::element);
    return found == std::end(kinds) ? nullptr : found;
}

void TableMessages::apply(const base::XmlNode& element) {
    const auto* kind = kindOf(element.name());
    if (!kind) return;
    const auto& operation = element.attribute("Op");
    if (operation == "I") {
        insert(*kind, element);
    } else if (operation == "U" || operation.empty()) {
        update(*kind, element);
    } else if (operation == "D") {
        remove(*kind, element);
    }
}

void TableMessages::insertAll(const base::XmlNode& parent, std::string_view child, std::string_view message) {
    for (const auto& element : parent.elements(child)) insert(*kindOf(message), *element);
}

// A second insert of a row updates it, so that no position is counted twice.
void TableMessages::insert(const Kind& kind, const base::XmlNode& element) {
    auto& table = *mModel.mainGroup().getTable(kind.table);
    const auto& key = element.attribute(kind.keyAttribute);
    const bool isNew =
        kind.repeatsKeys || key.empty() || mKnownKeys[kind.table].addIfNew(table, kind.keyField, key);
    if (!isNew && update(kind, element)) return;
    if (!admitRow(table)) return;
    if (const auto row = table.createRow(); table.fillRow(element, row)) mModel.insertRow(row);
}

bool TableMessages::update(const Kind& kind, const base::XmlNode& element) {
    if (kind.table == model::TableType::LeverageProfiles) {
        const bool isKnown = hasProfile(element);
        if (isKnown)
            insert(kind, element);  // only a new row brings the offers its margins; it replaces the old one
        return isKnown;
    }
    return mModel.changeRow(
        kind.table, kind.keyField, element.attribute(kind.keyAttribute),
        [&element](model::Row& row) { row.table().fillRow(element, row.shared_from_this()); }, testOf(element));
}

void TableMessages::remove(const Kind& kind, const base::XmlNode& element) {
    // Without the check, `deleteRow` would take the profile's row of another instrument.
    if (kind.table == model::TableType::LeverageProfiles && element.hasAttribute("OfferId") && !hasProfile(element))
        return;
    mModel.deleteRow(kind.table, kind.keyField, element.attribute(kind.keyAttribute), testOf(element));
}

bool TableMessages::hasProfile(const base::XmlNode& element) const {
    const auto& profiles = *mModel.mainGroup().get<model::LeverageProfileTable>();
    return profiles.findProfile(element.attribute("ALPID"), base::lenientInt(element.attribute("OfferId"))) !=
           nullptr;
}

}  // namespace net::vorn
