/*
 * Builds a dialog from a message, a check box and a row of buttons, and turns a click into a
 * DialogResultEvent. The view neither closes itself nor stores the choice; the controller that
 * subscribes to the event does both and reads the box at that moment. The buttons come from
 * setButtons, which also notes the one that refuses, and the back key looks at that note when it
 * is pressed.
 */
#include "mobile/shell/OptionalMessagePopup.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/Stage.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/controls/FXButton.h"

namespace mobile {

namespace {

std::string usualCaption(ui::FXDialogResult button) {
    using Id = config::ViewResourceId;
    // A result other than OK, Cancel and YES gets the caption of No, so a further kind of button
    // needs a text of its own in setButtons.
    const auto id = button == ui::FXDialogResult::OK       ? Id::BtnOK
                    : button == ui::FXDialogResult::Cancel ? Id::BtnCancel
                    : button == ui::FXDialogResult::YES    ? Id::BtnYes
                                                           : Id::BtnNo;
    return base::localizedText(id);
}

}  // namespace

OptionalMessagePopup::OptionalMessagePopup()
    : doNotShowCheck(stage::make<ui::FXCheckBox>()),
      mMessage(stage::make<stage::Label>()),
      mButtons(stage::make<stage::Group>()) {
    addStyleType("OptionalMessagePopup");
    setTitle(base::localizedText(
        config::ViewResourceId::TitleConfirmation));  // its skin makes room for what is there first
    declareMember("doNotShowCheck", doNotShowCheck.get());
    doNotShowCheck->setLabel(base::localizedText(config::ViewResourceId::LbDontShowAgain));
    mMessage->setStyleName("alertText");
    mMessage->setMaxDisplayedLines(0);
    mMessage->setPercentWidth(100);

    auto content = stage::make<stage::Group>();
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(measures().labelTopGap * 2);
    rows->setPadding(measures().labelRightGap * 2);
    content->setLayout(std::move(rows));
    content->addChild(mMessage);
    content->addChild(doNotShowCheck);
    setContent(content);

    auto row = std::make_shared<stage::HorizontalLayout>();
    row->setGap(measures().columnGap);
    // Twice the label gap, but at least the value for the screen's density. A gap of 5 gives 10,
    // which all three values exceed; a gap of 12 gives 24 and wins over them.
    const double side = std::max(measures().labelRightGap * 2, stage::byDensity(11.0, 13.0, 23.0));
    const double gap = stage::byDensity(6, 9, 12);  // to the line above the buttons
    row->setPadding({side, gap, side, gap});
    row->setVerticalAlign(stage::Align::center);
    mButtons->setLayout(std::move(row));
    setActionContent(mButtons);

    // The back key changes no option. A question with Yes and No only is closed without an answer.
    keep(subscribe(stage::backPressed, [this](base::Event&) {
        // Cleared before the dispatch, because the controller reads the box while it handles the
        // event.
        doNotShowCheck->setSelected(false);
        // With a refusal button nothing is sent from here: PopupHost listens for the same key and
        // asks for a refusal, and a second answer must not follow.
        if (!mRefusal) dispatch(DialogResultEvent(ui::FXDialogResult::Cancel));
    }));
}

void OptionalMessagePopup::setMessage(std::string message) { mMessage->setText(std::move(message)); }

void OptionalMessagePopup::setButtons(const std::vector<ui::FXDialogResult>& buttons,
                                      std::map<ui::FXDialogResult, std::string> texts,
                                      std::optional<ui::FXDialogResult> primary) {
    mButtons->removeChildren();
    for (const auto result : buttons) {
        auto button = stage::make<ui::FXButton>();
        const auto own = texts.find(result);
        button->setLabel(own == texts.end() ? usualCaption(result) : own->second);
        // Without a primary result the comparison is false for each button, and all get the plain
        // style.
        button->setStyleName(result == primary ? "popupPrimary" : "popupButton");
        button->setPercentWidth(100);
        // The button keeps its own subscription, so the click handler goes when the button does.
        button->keep(
            button->subscribe(stage::click, [this, result](base::Event&) { dispatch(DialogResultEvent(result)); }));
        // The row owns the button and this is only a pointer to it. A lone OK is its own refusal,
        // while a pair of Yes and No sets none here.
        if (result == ui::FXDialogResult::Cancel || buttons.size() == 1) mRefusal = button.get();
        mButtons->addChild(std::move(button));
    }
}

}  // namespace mobile
