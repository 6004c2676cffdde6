#include "mobile/login/demo/DemoRegistrationView.h"

#include <string>
#include <utility>
#include <vector>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/FormColumn.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/SoftKeyboard.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/SafeScroller.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/controls/views/DialogActionGroup.h"
#include "ui/controls/views/PhoneDialogLayout.h"

namespace mobile {

using config::ViewResourceId;

std::shared_ptr<FormColumn> DemoRegistrationViewBase::addForm(bool withSmsConsent) {
    setTitle(base::localizedText("TitleDemoRegistration"));
    setLayout(std::make_shared<ui::PhoneDialogLayout>());
    auto form = stage::make<FormColumn>();
    form->addField("LbFirstGivenName", makeMember<ui::FXEditBox>("editFirstName"));
    form->addField("LbFamilyName", makeMember<ui::FXEditBox>("editFamilyName"));
    const auto email = makeMember<ui::FXEditBox>("editEmail");
    stage::useEmailKeyboard(*email);
    form->addField("LbEmail", email);
    form->addField("LbPhone", makeMember<ui::FXEditBox>("editPhone"));
    form->addField("LbCountry", makeMember<ui::FXComboBox>("countryCombo"));
    form->addField("LbAccountType", makeMember<ui::FXComboBox>("accountTypeCombo"));
    form->addChild(makeConsent("checkAds", "sendPromoLabel"));
    if (withSmsConsent) form->addChild(makeConsent("checkMsg", "sendMSGLabel"));
    form->addChild(makeNewAccount());

    auto scroller = makeMember<ui::SafeScroller>("viewScroller");
    scroller->setId("content");
    scroller->setViewport(form);
    addElement(std::move(scroller));
    return form;
}

// The text stands beside the box instead of being its label, because it must wrap. A tap on it counts all the same.
std::shared_ptr<stage::Component> DemoRegistrationViewBase::makeConsent(std::string_view checkId,
                                                                        std::string_view labelId) {
    const auto check = makeMember<ui::FXCheckBox>(checkId);
    const auto label = makeMember<ui::FXLabel>(labelId);
    check->setMinWidth(stage::byDensity(28, 42, 56));
    label->setStyleName("formCaption");
    label->setMaxDisplayedLines(0);
    label->setPercentWidth(100);
    label->keep(label->subscribe(stage::click, [check = check.get()](base::Event&) {
        if (check->visible() && check->enabled()) check->setSelected(!check->selected());
    }));

    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(-stage::byDensity(8, 11, 14));  // as near to the box as the label of a check box
    layout->setVerticalAlign(stage::Align::center);
    auto row = stage::make<stage::Group>();
    row->setLayout(std::move(layout));
    row->addChild(check);
    row->addChild(label);
    return row;
}

std::shared_ptr<stage::Component> DemoRegistrationViewBase::makeNewAccount() {
    auto group = stage::make<FormColumn>(false);
    declareMember("groupRegistration", group.get());
    auto note = stage::make<stage::Label>(base::localizedText(ViewResourceId::LbRegistrationInfo));
    note->setMaxDisplayedLines(0);
    group->addChild(std::move(note));
    for (const auto& [id, captionId] :
         {std::pair("textLogin", ViewResourceId::LbLogin), std::pair("textPassword", ViewResourceId::LbPassword)}) {
        auto field = makeMember<ui::FXEditBox>(id);
        field->setEditable(false);
        group->addField(captionId, std::move(field));
    }
    auto savePassword = makeMember<ui::FXCheckBox>("savePasswordCheck");
    savePassword->setLabel(base::localizedText(ViewResourceId::LbSavePassword));
    group->addChild(std::move(savePassword));
    return group;
}

phone::DemoRegistrationView::DemoRegistrationView() {
    addForm(true);
    const std::vector<ui::DialogActionGroup::Item> items{
        {"buttonCancel", std::string(ViewResourceId::BtnCancel)},
        {"buttonSubmit", std::string(ViewResourceId::BtnSubmit), "primary"},
        {"buttonLogin", std::string(ViewResourceId::BtnLogin), "primary"}};
    auto buttons = makeMember<ui::DialogActionGroup>("actionGroup");
    buttons->setDataProvider(items);
    for (const auto& item : items) declareMember(item.id, buttons->getButton(item.id).get());
    addElement(std::move(buttons));
}

tablet::DemoRegistrationView::DemoRegistrationView() {
    const auto form = addForm(false);
    for (const auto& [id, textId] : {std::pair("buttonSubmit", ViewResourceId::BtnSubmit),
                                     std::pair("buttonLogin", ViewResourceId::BtnLogin)}) {
        auto button = makeMember<ui::FXButton>(id);
        button->setLabel(base::localizedText(textId));
        button->setStyleName("primary");
        form->addChild(std::move(button));
    }
}

}  // namespace mobile
