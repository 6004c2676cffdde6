// The view of a ChooseSessionDialogController: the sessions by their names.
#pragma once

#include "mobile/login/attempt/LoginPopup.h"
#include "stage/controls/List.h"

namespace mobile {

class ChooseSessionPopup final : public LoginPopup {
public:
    ChooseSessionPopup();

    const std::shared_ptr<stage::List> connectionsList;
};

}  // namespace mobile
