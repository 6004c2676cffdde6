// Filters that keep only the rows on which the user may do something. Create them before the selector lists its
// rows.
#pragma once

#include <memory>

#include "model/access/Feature.h"
#include "model/access/FeatureContext.h"
#include "model/rows/Row.h"
#include "ui/contracts/BaseController.h"

namespace model {
class IFeatureAccessController;
}

namespace ui {

class IRowSelectionController;

class SymbolPermissionFilter : public BaseController {
public:
    SymbolPermissionFilter(const std::shared_ptr<IRowSelectionController>& selector,
                           std::shared_ptr<model::IFeatureAccessController> access, model::Feature feature);
    void finalize() override;

protected:
    virtual bool isRowVisible(const model::Row& row) const;
    bool isEnabled(model::Feature feature, const model::FeatureContext& context) const;

private:
    const std::shared_ptr<model::IFeatureAccessController> mAccess;
    const model::Feature mFeature;
    base::Subscription mFilter;
};

// Waiting entry orders that may be changed.
class ChangeOrderFilter final : public SymbolPermissionFilter {
public:
    ChangeOrderFilter(const std::shared_ptr<IRowSelectionController>& orders,
                      std::shared_ptr<model::IFeatureAccessController> access)
        : SymbolPermissionFilter(orders, std::move(access), model::Feature::ChangeEntryOrder) {}

protected:
    bool isRowVisible(const model::Row& order) const override;
};

// Waiting entry orders that may get a stop or limit.
class OrderStopLimitFilter final : public SymbolPermissionFilter {
public:
    OrderStopLimitFilter(const std::shared_ptr<IRowSelectionController>& orders,
                         std::shared_ptr<model::IFeatureAccessController> access)
        : SymbolPermissionFilter(orders, std::move(access), model::Feature::CreateStopLimit) {}

protected:
    bool isRowVisible(const model::Row& order) const override;
};

}  // namespace ui
