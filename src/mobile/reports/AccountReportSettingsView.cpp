#include "mobile/reports/AccountReportSettingsView.h"

#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "mobile/login/FormColumn.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/SafeScroller.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

template <class Control>
std::shared_ptr<Control> AccountReportSettingsView::control(std::string_view id) {
    auto made = stage::make<Control>();
    made->setId(std::string(id));
    declareMember(id, made.get());
    return made;
}

AccountReportSettingsView::AccountReportSettingsView() {
    using Text = config::ViewResourceId;
    setTitle(base::localizedText(Text::TitleReport));
    auto form = stage::make<FormColumn>();
    const auto addDate = [&](std::string_view captionId, std::string_view pickerId, std::string_view checkId,
                             std::string_view checkTextId) {
        auto picker = control<ui::DatePicker>(pickerId);
        picker->setCaption(base::localizedText(captionId));
        form->addField(captionId, std::move(picker));
        auto check = control<ui::FXCheckBox>(checkId);
        check->setLabel(base::localizedText(checkTextId));
        form->addChild(std::move(check));
    };
    form->addField(config::DialogResourceId::LbAccount, control<ui::FXComboBox>("accountCombo"));
    form->addField(Text::LbFormatLabel, control<ui::FXComboBox>("reportFormatCombo"));
    addDate(Text::LbFrom, "fromDatePicker", "checkSinceOpen", Text::LbSinceOpen);
    addDate(Text::LbTo, "toDatePicker", "checkNow", Text::LbNow);

    auto scroller = control<ui::SafeScroller>("content");
    scroller->setViewport(std::move(form));
    addElement(std::move(scroller));
}

void AccountReportSettingsView::setBusy(bool busy) {
    PhoneActionDialogView::setBusy(busy);
    setEnabled(true);
}

}  // namespace mobile::phone
