// Brings the server's table texts into the data model: the answers of commands, and the updates that polls bring.
//
// A session creates one at each login and holds it in a shared_ptr, because a row listener may cause its release.
// Updates must be applied between the data model's `onBeforeServerUpdate` and `onAfterServerUpdate`; answers must
// not.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Record.h"

namespace model {
class FXDataModel;
}

namespace net::quil {

class DasTokenizer;
class IDasSession;
class TableDasProcessorBase;

class DasProcessor : public std::enable_shared_from_this<DasProcessor> {
public:
    // The property that holds the marker of unchanged fields.
    static constexpr std::string_view NON_CHANGED_VALUE = "NON_CHANGED_VALUE";

    DasProcessor(model::FXDataModel& model, IDasSession& session);
    ~DasProcessor();

    // Apply each answer once, the system rules first. The result holds the values that the answer of a new or an
    // accepted order names ("OrderId", "DealerIntervention"); all other answers have none.
    std::shared_ptr<base::Record> processResponse(std::int32_t commandId, std::string_view text);
    void processMessage(std::string_view text);

    void finalize();  // ignores further records, including the rest of a text being processed

private:
    TableDasProcessorBase* findTable(std::string_view id) const;
    void readUnchangedMark();
    void readServerTime(std::string_view text);
    void processUpdate(DasTokenizer& line);

    model::FXDataModel& mModel;
    IDasSession& mSession;
    std::vector<std::unique_ptr<TableDasProcessorBase>> mTables;
    std::string mUnchanged;  // the marker of an unchanged field in an update
    bool mFinalized = false;
};

}  // namespace net::quil
