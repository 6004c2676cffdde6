#include "mobile/push/NotificationsForm.h"

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {

NotificationsForm::NotificationsForm() : FormColumn(base::DeviceClass::current().isPhone()) {
    using Text = config::ViewResourceId;
    setTitleText(Text::TitlePushNotifications);
    addField(config::DialogResourceId::LbAccount, control<ui::FXComboBox>("accountCombo"));
    addChild(checkBox("tradingNotifs", Text::AllowNotificationsShowing));
    addField(Text::TradingRelatedNotifications, checkBox("marketExecNotifs", Text::MarketOrdersNotifications));
    addChild(checkBox("condExecNotifs", Text::ConditionalOrdersNotifications));
    addChild(checkBox("mcNotifs", Text::MarginCallNotifications));

    auto disclaimer = stage::make<stage::Label>(base::localizedText(Text::NotificationsDisclaimer));
    disclaimer->setStyleName("formCaption");
    disclaimer->setMaxDisplayedLines(0);
    addChild(std::move(disclaimer));
}

}  // namespace mobile
