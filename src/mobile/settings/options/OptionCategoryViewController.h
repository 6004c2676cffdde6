// A page that edits the visible options of one category. Edits are written when the trader leaves it with Back;
// a confirmed reset is written at once.
#pragma once

#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class OptionCategoryView;

class OptionCategoryViewController final : public TitledChildViewController {
public:
    void setCategoryId(std::string_view id) { mCategoryId = id; }  // before the page is shown

    void initialize() override;
    void finalize() override;

protected:
    void apply() override;

private:
    OptionCategoryView& page() const;
    void confirmReset();

    std::string mCategoryId;
    base::Subscription mReset;
};

}  // namespace mobile
