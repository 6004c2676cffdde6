// The controller of a page that is left by its Back button or the device's back key, and applies its edits then.
#pragma once

#include "mobile/pages/ViewControllerBase.h"

namespace mobile {

class TitledChildViewController : public ViewControllerBase {
public:
    using ViewControllerBase::ViewControllerBase;

    void initialize() override;
    void finalize() override;

protected:
    virtual void apply() {}
    virtual bool canClose() { return true; }
    virtual void back();
    virtual void onBackKey() { back(); }

private:
    base::Subscription mBackClick, mBackKey;
    bool mLeaving = false;
};

}  // namespace mobile
