#include "mobile/deposits/pages/DepositsDialogControllerBase.h"

#include "base/NumberText.h"
#include "base/ObservableList.h"
#include "ui/lists/PagerControl.h"

namespace mobile {

void DepositsDialogControllerBase::showSteps(const std::array<Step::State, 3>& states) {
    const auto steps = std::make_shared<base::ObservableList>();
    for (const auto state : states) steps->add(std::make_shared<Step>(base::toText(steps->length() + 1), state));
    viewMember<ui::PagerControl>("pagerControl")->setDataProvider(steps);
}

}  // namespace mobile
