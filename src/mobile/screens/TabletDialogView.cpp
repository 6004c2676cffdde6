/*
 * Builds the dialog as a column of title, body, hairline and button row, in which only the body
 * stretches. A subclass fills the body through `setContent`, `setScrollingContent` or `setForm`,
 * which all wrap the content in margins and replace what the body held. The wrapped content is
 * remembered, because `measure` derives the dialog's width from it.
 */
#include "mobile/screens/TabletDialogView.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "mobile/screens/Form.h"
#include "stage/Bitmap.h"
#include "stage/Stage.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/SafeScroller.h"

namespace mobile {

namespace {

constexpr double dialogBorder = 2;

std::shared_ptr<stage::VerticalLayout> paddedColumn(base::Insets padding) {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(0);
    layout->setPadding(padding);
    layout->setHorizontalAlign(stage::Align::stretch);
    return layout;
}

}  // namespace

TabletDialogView::TabletDialogView(std::string_view titleId)
    : mMargin(stage::byDensity(20, 20, 40)), mTitle(makeMember<stage::Label>("titleLabel")) {
    addStyleType("TabletDialogView");
    setLayout(paddedColumn({dialogBorder, dialogBorder, dialogBorder, dialogBorder}));
    // The border already takes 2 of the margin: with a margin of 20, `side` is 18, and the content
    // starts 20 from the outer edge.
    const double side = mMargin - dialogBorder;

    mTitle->setStyleName("tabletDialogTitle");
    if (!titleId.empty()) setTitle(base::localizedText(titleId));
    auto head = stage::make<stage::Group>();
    head->setLayout(paddedColumn({side - 2, mMargin * 0.8, side, mMargin * 0.6}));  // a label has an inset of 2
    head->addChild(mTitle);
    addElement(std::move(head));

    mBody->setLayout(paddedColumn({}));
    mBody->setPercentHeight(100);
    // Lets the body become smaller than its content asks for, so that a capped height is taken
    // from it and not from the buttons.
    mBody->setMinHeight(0);
    addElement(mBody);
    auto hairline = stage::make<stage::Bitmap>(stage::Image{"bars/line"});
    hairline->setHeight(1);
    addElement(std::move(hairline));

    auto row = std::make_shared<stage::HorizontalLayout>();
    row->setGap(mMargin / 2);
    row->setPadding({side, mMargin * 0.75, side, mMargin * 0.75});
    row->setHorizontalAlign(stage::Align::end);
    mButtons->setLayout(std::move(row));
    addElement(mButtons);
}

std::string TabletDialogView::title() const { return mTitle->text(); }
void TabletDialogView::setTitle(std::string title) { mTitle->setText(std::move(title)); }

void TabletDialogView::setBusy(bool busy) {
    TradingDialogView::setBusy(busy);
    // Has to follow the base call, so that the dialog as a whole ends enabled; inside a disabled
    // one Cancel could not be pressed.
    setEnabled(true);
}

// Null until `addButton` has added a button with the Cancel text.
stage::Button* TabletDialogView::leavingButton() const { return mCancel.get(); }

void TabletDialogView::setForm(const std::shared_ptr<Form>& form) {
    setTitle(form->title());
    for (const auto& [id, component] : form->members()) declareMember(id, component);
    setScrollingContent(form);
}

void TabletDialogView::setContent(std::shared_ptr<Component> content) {
    content->setPercentHeight(100);
    fillBody(withMargins(std::move(content)));
}

void TabletDialogView::setScrollingContent(std::shared_ptr<Component> content) {
    auto scroller = makeMember<ui::SafeScroller>("content");
    scroller->setViewport(withMargins(std::move(content)));  // inside the clip, so that focus rings are whole
    fillBody(std::move(scroller));
}

std::shared_ptr<stage::Group> TabletDialogView::withMargins(std::shared_ptr<Component> content) {
    // Kept for `measure`, which needs the minimum width of the content itself and not of the group
    // around it.
    mContent = std::move(content);
    auto group = stage::make<stage::Group>();
    group->setLayout(paddedColumn({mMargin - dialogBorder, 0, mMargin - dialogBorder, mMargin}));
    group->addChild(mContent);
    return group;
}

void TabletDialogView::fillBody(std::shared_ptr<Component> body) {
    body->setPercentHeight(100);
    body->setMinHeight(0);
    // Drops the former content, so the body holds one child at a time.
    mBody->removeChildren();
    mBody->addChild(std::move(body));
}

std::shared_ptr<ui::FXButton> TabletDialogView::addButton(std::string_view id, std::string_view textId,
                                                          std::string styleName) {
    auto button = makeMember<ui::FXButton>(id);
    button->setLabel(base::localizedText(textId));
    button->setStyleName(std::move(styleName));
    button->setPercentWidth(100);
    // Buttons share a narrow row, but none grows beyond this width.
    button->setMaxWidth(measures().buttonWidth);
    mButtons->addChild(button);
    // The text decides, not the id; a later Cancel button takes the place of an earlier one.
    if (textId == config::ViewResourceId::BtnCancel) mCancel = button;
    return button;
}

void TabletDialogView::addCancelAndSubmit(std::string_view submitTextId) {
    addButton(ui::ControlId::CancelButton, config::ViewResourceId::BtnCancel);
    addButton(ui::ControlId::OKButton, submitTextId, "primary");
}

void TabletDialogView::measure() {
    TradingDialogView::measure();
    // Without a stage there is no screen size to cap against, so the base class's result stands.
    if (!stage()) return;
    // For example, inputs of 300 and a gap of 20 give 620, and margins of 20 make it 660. On a
    // stage 600 wide the dialog gets 580.
    const double twoInputs = 2 * measures().inputWidth + measures().columnGap;
    const double contentWidth = std::max(twoInputs, mContent ? mContent->minWidth().value_or(0) : 0);
    setMeasuredSize(std::min(contentWidth + 2 * mMargin, stage()->width() - mMargin),
                    std::min(measuredHeight(), stage()->height() - mMargin));
}

}  // namespace mobile
