#include "net/quil/tables/DasProcessor.h"

#include <algorithm>
#include <array>

#include "base/Convertor.h"
#include "base/TimeZoneManager.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/quil/tables/DasTokenizer.h"
#include "net/quil/tables/IDasSession.h"
#include "net/quil/tables/InstrumentDasProcessor.h"
#include "net/quil/tables/LeverageProfileDasProcessor.h"
#include "net/quil/tables/OfferWithDepthDasProcessor.h"
#include "net/quil/tables/SystemRulesProcessor.h"
#include "net/quil/trading/CommandId.h"

namespace net::quil {

namespace {

constexpr std::array<std::string_view, 2> createdOrderValues{"OrderId", "DealerIntervention"};

// The first fields of the first record, by these names.
template <std::size_t Count>
std::shared_ptr<base::Record> readNamedValues(std::string_view text,
                                              const std::array<std::string_view, Count>& names) {
    auto values = std::make_shared<base::Record>();
    DasTokenizer answer(text);
    answer.nextLine();
    if (!answer.nextLine()) return values;
    for (std::size_t i = 0; i < names.size() && answer.nextField(); ++i) values->set(names[i], answer.value());
    return values;
}

void readTable(std::string_view text, TableDasProcessorBase& table, const bool& isStopped) {
    DasTokenizer answer(text);
    DasRecord record;
    table.startAnswer();
    answer.nextLine();  // the header
    while (!isStopped && answer.nextLine()) {
        record.clear();
        while (answer.nextField()) record.add(answer.field(), answer.value());
        table.processAnswer(record);
    }
    table.endText();
}

std::optional<DasOperation> operationOf(std::string_view text) {
    if (text == "I") return DasOperation::Insert;
    if (text == "U") return DasOperation::Update;
    if (text == "D") return DasOperation::Delete;
    return std::nullopt;
}

}  // namespace

DasProcessor::DasProcessor(model::FXDataModel& model, IDasSession& session) : mModel(model), mSession(session) {
    const auto addRows = [&](const ServerTable& table) {
        mTables.push_back(std::make_unique<TableDasProcessor>(table, model));
    };
    // Records that waited for a table come in this order.
    mTables.push_back(std::make_unique<SystemRulesProcessor>(model.properties()));
    addRows(ServerTable::accounts);
    mTables.push_back(std::make_unique<InstrumentDasProcessor>(model));
    mTables.push_back(std::make_unique<OfferDasProcessor>(model, session));
    mTables.push_back(std::make_unique<OfferWithDepthDasProcessor>(model, session));
    mTables.push_back(std::make_unique<LeverageProfileDasProcessor>(model));
    for (const auto* table :
         {&ServerTable::orders, &ServerTable::trades, &ServerTable::closedTrades, &ServerTable::messages}) {
        addRows(*table);
    }
    readUnchangedMark();
}

DasProcessor::~DasProcessor() = default;

void DasProcessor::finalize() {
    mFinalized = true;
    for (const auto& table : mTables) table->finalize();
}

void DasProcessor::readUnchangedMark() { mUnchanged = mModel.properties().getPropertyStr(NON_CHANGED_VALUE, "!="); }

std::shared_ptr<base::Record> DasProcessor::processResponse(std::int32_t commandId, std::string_view text) {
    const auto keepAlive = weak_from_this().lock();
    if (commandId == CommandId::CreateOrder) return readNamedValues(text, createdOrderValues);
    if (commandId == CommandId::AcceptOrder) return std::make_shared<base::Record>();
    const auto table = std::ranges::find_if(mTables, [&](auto& each) { return each->canProcess(commandId); });
    if (table != mTables.end()) readTable(text, **table, mFinalized);
    if (commandId == CommandId::GetSystemRules) readUnchangedMark();
    return nullptr;
}

void DasProcessor::processMessage(std::string_view text) {
    const auto keepAlive = weak_from_this().lock();
    DasTokenizer message(text);
    message.nextLine();
    while (message.nextField()) {
        if (message.field() == 1 && message.value() != mUnchanged) readServerTime(message.value());
    }
    while (!mFinalized && message.nextLine()) processUpdate(message);
    for (const auto& table : mTables) table->endText();
}

// What is no time leaves the clock as it runs.
void DasProcessor::readServerTime(std::string_view text) {
    const auto time = base::Convertor::readDateTime(text);
    if (!time) return;
    const auto& properties = mModel.properties();
    mSession.setServerTime(properties.isServerTimeUTC() ? base::TimeZoneManager::instance().convertUTCToTimeZone(
                                                              *time, properties.serverTimeZone())
                                                        : *time);
}

// A line is the table's id, the operation, and the record.
void DasProcessor::processUpdate(DasTokenizer& line) {
    if (!line.nextField()) return;
    const auto table = findTable(line.value());
    if (!table || !line.nextField()) return;
    const auto operation = operationOf(line.value());
    if (!operation) return;
    DasRecord record;
    while (line.nextField()) {
        if (line.value() != mUnchanged) record.add(line.field() - 2, line.value());
    }
    table->processUpdate(*operation, record);
}

TableDasProcessorBase* DasProcessor::findTable(std::string_view id) const {
    const auto found = std::ranges::find_if(mTables, [id](auto& table) { return table->tableId() == id; });
    return found == mTables.end() ? nullptr : found->get();
}

}  // namespace net::quil
