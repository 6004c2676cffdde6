// Hides the columns that belong to features which are hidden from the user.
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "model/access/IFeatureAccessController.h"
#include "model/tables/IColumnFilter.h"

namespace model {

class AccessBasedColumnFilter : public IColumnFilter {
public:
    explicit AccessBasedColumnFilter(std::shared_ptr<IFeatureAccessController> access)
        : mAccess(std::move(access)) {}

    // Not cached. A feature that is only disabled keeps its column.
    bool isVisible(std::string_view column) const override;
    // The first binding of a column decides.
    void bindColumnToFeature(std::string_view column, Feature feature) { mBindings.emplace_back(column, feature); }

protected:
    const IFeatureAccessController& accessController() const { return *mAccess; }

private:
    std::shared_ptr<IFeatureAccessController> mAccess;
    std::vector<std::pair<std::string, Feature>> mBindings;
};

}  // namespace model
