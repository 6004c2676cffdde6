// The base of controllers that show rows of a model table: all of them in a list, or a single one.
#pragma once

#include "mobile/screens/IFXMobileController.h"
#include "ui/contracts/BaseController.h"

namespace mobile {

class RowViewControllerBase : public ui::BaseController, public virtual IFXMobileController {};

}  // namespace mobile
