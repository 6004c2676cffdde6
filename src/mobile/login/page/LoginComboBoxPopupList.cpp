/*
 * Adds one button to the popup list of a combo box and puts a question behind it: only a yes sends
 * EVENT_CLEAR to the combo box that opened the list. Nothing is deleted here, as the login page
 * listens for that event and does the clearing.
 */
#include "mobile/login/page/LoginComboBoxPopupList.h"

#include "base/LocalizedText.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "ui/controls/pickers/ComboBoxActionEvent.h"

namespace mobile {

namespace {
constexpr std::string_view clearButton = "clearButton";
}

LoginComboBoxPopupList::LoginComboBoxPopupList()
    : mAction(subscribe(ui::ComboBoxActionEvent::ACTION, [this](ui::ComboBoxActionEvent& event) {
          if (event.buttonId == clearButton) confirmClear();
      })) {}

std::vector<ui::ComboBoxPopupList::ActionButton> LoginComboBoxPopupList::actionButtons() const {
    return {{std::string(clearButton), base::localizedText(config::ViewResourceId::BtnClear), "popupButton"}};
}

void LoginComboBoxPopupList::confirmClear() {
    if (!target()) return;
    // The list may have been destroyed when the answer comes.
    const auto owner = target()->ownerControl()->shared_from_this();
    // The list closes before the question appears. From then on the answer needs only owner, which
    // the callback keeps alive.
    target()->closeList();
    MobileAlertFactory().confirmation(base::localizedText(config::MessagesResourceId::MsgConfirmClearUserName),
                                      [owner](auto answer) {
                                          if (answer == ui::AlertResult::YES)
                                              owner->dispatch(base::Event(EVENT_CLEAR));
                                      });
}

}  // namespace mobile
