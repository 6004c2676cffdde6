#include "ui/controls/views/MobileAlert.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "ui/controls/views/MobileAlertEvent.h"

namespace ui {

namespace {

struct AlertButton {
    AlertResult::Flags flag;
    std::string_view id, labelId;
};

constexpr AlertButton alertButtons[] = {
    {AlertResult::OK, MobileAlert::OK, config::DialogResourceId::BtnOk},
    {AlertResult::CANCEL, MobileAlert::CANCEL, config::DialogResourceId::BtnCancel},
    {AlertResult::YES, MobileAlert::YES, config::DialogResourceId::BtnYes},
    {AlertResult::NO, MobileAlert::NO, config::DialogResourceId::BtnNo},
};

}  // namespace

std::shared_ptr<MobileAlert> MobileAlert::create(std::string text, AlertResult::Flags buttons,
                                                 IAlertFactory::CloseHandler closeHandler,
                                                 const std::map<AlertResult::Flags, std::string>& labelIds) {
    auto alert = stage::make<MobileAlert>();
    alert->setText(std::move(text));
    std::vector<ButtonDescription> shown;
    for (auto& each : alertButtons) {
        if (!(buttons & each.flag)) continue;
        const auto other = labelIds.find(each.flag);
        const auto label =
            base::localizedText(other == labelIds.end() ? each.labelId : std::string_view(other->second));
        shown.push_back({std::string(each.id), label});
    }
    alert->setButtons(std::move(shown));
    alert->setCloseHandler(std::move(closeHandler));
    MobileAlertEvent::source().dispatch(MobileAlertEvent());
    return alert;
}

AlertResult::Flags MobileAlert::resultOf(std::string_view buttonId) {
    for (auto& each : alertButtons) {
        if (each.id == buttonId) return each.flag;
    }
    return 0;
}

stage::Button* MobileAlert::refusalButton() const {
    if (!mButtonsList) return nullptr;
    for (const auto flag : {mRefusal, AlertResult::NO, AlertResult::CANCEL}) {
        const auto row = std::ranges::find(alertButtons, flag, &AlertButton::flag);
        if (row == std::end(alertButtons)) continue;
        if (auto* button = mButtonsList->button(row->id)) return button;
    }
    return mButtons.size() == 1 ? mButtonsList->button(mButtons.front().id) : nullptr;
}

void MobileAlert::setText(std::string text) {
    mText = std::move(text);
    if (mLabel) mLabel->setText(mText);
}

void MobileAlert::setTitle(std::string title) {
    mTitle = std::move(title);
    if (mTitleDisplay) mTitleDisplay->setText(mTitle);
}

void MobileAlert::setButtons(std::vector<ButtonDescription> buttons) {
    mButtons = std::move(buttons);
    if (mButtonsList) mButtonsList->setButtons(mButtons);
}

void MobileAlert::partAdded(const stage::SkinPartBase& part) {
    TradingDialogView::partAdded(part);
    if (part == mLabel) mLabel->setText(mText);
    if (part == mTitleDisplay) mTitleDisplay->setText(mTitle);
    if (part == mButtonsList) mButtonsList->setButtons(mButtons);
}

}  // namespace ui
