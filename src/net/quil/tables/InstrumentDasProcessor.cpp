#include "net/quil/tables/InstrumentDasProcessor.h"

#include <utility>

#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/ITableGroupManager.h"
#include "model/tables/TableGroup.h"

namespace net::quil {

namespace {

template <class Use>
void forOffersOfAllGroups(const model::FXDataModel& model, Use use) {
    const auto groups = model.tableGroupManager().detailedGroups();  // listeners may add and remove some
    use(*model.offers());
    for (const auto& group : groups) {
        if (auto* offers = group->offers()) use(*offers);
    }
}

}  // namespace

// To the offers it is one update, so that they get their conversion chains together.
void InstrumentDasProcessor::startAnswer() {
    TableDasProcessor::startAnswer();
    mIsReadingAll = true;
    forOffersOfAllGroups(dataModel(), [](auto& offers) { offers.onBeforeServerUpdate(); });
}

void InstrumentDasProcessor::endText() {
    TableDasProcessor::endText();
    if (std::exchange(mIsReadingAll, false))
        forOffersOfAllGroups(dataModel(), [](auto& offers) { offers.onAfterServerUpdate(); });
}

void InstrumentDasProcessor::apply(DasOperation operation, const DasRecord& record) {
    TableDasProcessor::apply(operation, record);
    static_cast<model::OffersTable&>(table()).setHadInstrumentUpdate(true);
}

void InstrumentDasProcessor::write(model::Row& row, const DasRecord& record) {
    const auto offer = model::asOffer(row.shared_from_this());
    const bool hadSymbol = !offer->currency().empty();
    TableDasProcessor::write(row, record);
    // A new one is initialized when it joins its table.
    if (!hadSymbol && offer->isInTable()) static_cast<model::OffersTable&>(offer->table()).initOffer(offer);
}

}  // namespace net::quil
