// Screens and queued notices may hold a row longer than the session lasts, and go on reading it.
#include "model/ModelFixture.h"
#include "model/tables/Table.h"

namespace model {

class KeptRowsTest : public ModelFixture {};

TEST_F(KeptRowsTest, canBeReadWhenTheModelHasGone) {
    std::vector<RowRef> kept;
    {
        // A second model beside the fixture's, on the same loop, so that it can end at the brace
        // below while the kept rows live on.
        FXDataModel session(loop);
        for (auto& table : session.mainGroup().tables()) {
            auto row = table->createRow();
            if (!row) continue;
            for (auto [name, value] : {std::pair<std::string_view, base::Value>{"currency", "EUR/USD"},
                                       {"offerId", 1},
                                       {"accountId", "A"},
                                       {"tradeId", "T"},
                                       {"lot", 1000}}) {
                row->setObject(name, value);
            }
            table->addRow(row);
            kept.push_back(row);
        }
    }
    // Without this, a session that made no rows would pass the loops below unnoticed.
    ASSERT_GT(kept.size(), 6u);
    for (auto& row : kept) {
        for (auto& field : row->fields().all()) {
            SCOPED_TRACE(std::string(typeName(row->table().type())) + " " + std::string(field.name));
            // The text is dropped: being able to read it, and to reach table() above, is the whole
            // check.
            row->getString(field.name);
        }
    }
}

}  // namespace model
