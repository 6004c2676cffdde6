// Takes the records of one server table, from answers that hold the whole of it and from updates.
#pragma once

#include <string_view>

#include "net/quil/tables/DasRecord.h"

namespace net::quil {

class TableDasProcessorBase {
public:
    virtual ~TableDasProcessorBase() = default;

    virtual std::string_view tableId() const = 0;      // what names it in updates
    virtual bool canProcess(int commandId) const = 0;  // whether the answers of that command hold its records

    // An answer is applied at once, whatever the table's status; each of its records is an insert.
    virtual void startAnswer() {}
    virtual void processAnswer(const DasRecord& record) = 0;
    virtual void processUpdate(DasOperation operation, const DasRecord& record) = 0;
    virtual void endText() {}  // after the last record of an answer or a poll

    virtual void finalize() {}  // drops the queued updates
};

}  // namespace net::quil
