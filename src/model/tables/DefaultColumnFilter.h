// Hides the columns that the server hides for a kind of user. Column names are case-insensitive.
#pragma once

#include <memory>
#include <set>
#include <string>

#include "model/tables/IColumnFilter.h"

namespace model {

class Table;
class TradingProperties;

class DefaultColumnFilter final : public IColumnFilter {
public:
    // From the properties as they are now: "HC", the letter of the user kind ("T", "C" or "D"), the server's name
    // of the table and of the column; "Y" hides it.
    static std::shared_ptr<DefaultColumnFilter> createFromProperties(std::string_view kindLetter,
                                                                     const Table& table,
                                                                     const TradingProperties& properties);

    bool isVisible(std::string_view column) const override;
    void setHidden(std::string_view column, bool hidden = true);

private:
    std::set<std::string, std::less<>> mHidden;  // in lower case
};

}  // namespace model
