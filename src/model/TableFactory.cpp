#include "model/TableFactory.h"

#include "model/Table.h"

namespace model {

std::shared_ptr<Table> createTradingTable(TableType type, TableGroup&, FXDataModel&) {
    switch (type) {
        default: return nullptr;
    }
}

}  // namespace model
