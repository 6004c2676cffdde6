#include <gtest/gtest.h>

#include "stage/TestStage.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/SafeScroller.h"
#include "ui/controls/views/ActionButtonsLayout.h"
#include "ui/controls/views/DialogActionGroup.h"
#include "ui/controls/views/PhoneDialogLayout.h"

namespace {

using namespace stage;

TEST(PhoneDialogLayoutTest, KeepsTheButtonsAtTheBottomOverTheContent) {
    TestStage stage;
    auto page = make<Group>();
    page->setLayout(std::make_shared<ui::PhoneDialogLayout>());
    page->setWidth(320);
    page->setHeight(480);
    auto content = make<Group>(), header = make<Group>();
    content->setId("content");
    header->setId("header");
    header->setHeight(40);
    auto actions = make<ui::DialogActionGroup>();
    actions->setId("actionGroup");
    actions->setDataProvider({{"FXCancelButton", "BtnCancel"}, {"FXOKButton", "BtnSubmit"}});
    for (auto& part : std::vector<std::shared_ptr<Component>>{content, header, actions}) page->addChild(part);
    stage.show(page);
    EXPECT_EQ(content->position(), (Point{0, 40}));
    EXPECT_EQ(content->height(), 440);
    EXPECT_EQ(actions->y() + actions->height(), 480);
    const auto cancel = actions->getButton("FXCancelButton"), submit = actions->getButton("FXOKButton");
    EXPECT_EQ(cancel->width(), submit->width());
    EXPECT_GT(submit->x(), cancel->x());
    EXPECT_EQ(actions->getButton("other"), nullptr);
}

TEST(FXEditBoxTest, EnterEndsTyping) {
    TestStage stage;
    auto box = stage.show(make<ui::FXEditBox>());
    box->setFocus();
    EXPECT_TRUE(box->isFocused());
    stage->key({.key = Key::enter});
    EXPECT_FALSE(box->isFocused());
}

TEST(ActionButtonsLayoutTest, UsesAColumnOnceTheButtonsDidNotFit) {
    TestStage stage;
    auto row = make<Group>();
    row->setLayout(std::make_shared<ui::ActionButtonsLayout>());
    std::vector<std::shared_ptr<Button>> buttons;
    for (int i = 0; i < 2; ++i) {
        buttons.push_back(make<Button>());
        buttons.back()->setWidth(100);
        row->addChild(buttons.back());
    }
    row->setWidth(250);
    stage.show(row);
    EXPECT_EQ(buttons[0]->y(), buttons[1]->y());
    row->setMaxWidth(150);
    stage.settle();
    EXPECT_EQ(buttons[0]->x(), buttons[1]->x());
    EXPECT_GT(row->height(), 2 * buttons[0]->height());
    row->setMaxWidth(320);
    stage.settle();
    EXPECT_EQ(buttons[0]->x(), buttons[1]->x());
}

TEST(SafeScrollerTest, BringsTheFocusedFieldIntoView) {
    TestStage stage;
    auto fields = make<Group>();
    auto last = make<ui::FXEditBox>();
    last->setPosition({0, 600});
    fields->addChild(last);
    auto scroller = make<ui::SafeScroller>();
    scroller->setViewport(fields);
    scroller->setWidth(320);
    scroller->setHeight(300);
    stage.show(scroller);
    last->setFocus();
    EXPECT_EQ(fields->verticalScrollPosition(), 600 + last->height() - 300);
    last->setFocus();
    stage->focus().setFocus(nullptr);
    fields->setVerticalScrollPosition(610);
    last->setFocus();
    EXPECT_EQ(fields->verticalScrollPosition(), 600);
}

TEST(SafeScrollerTest, BringsTheFocusedFieldAboveTheButtonsOfItsPage) {
    TestStage stage;
    auto fields = make<Group>();
    auto field = make<ui::FXEditBox>(), below = make<ui::FXEditBox>();
    field->setPosition({0, 430});
    below->setPosition({0, 600});
    fields->addChild(field);
    fields->addChild(below);
    auto scroller = make<ui::SafeScroller>();
    scroller->setId("content");
    scroller->setViewport(fields);
    auto actions = make<ui::DialogActionGroup>();
    actions->setId("actionGroup");
    actions->setDataProvider({{"FXOKButton", "BtnSubmit"}});
    auto page = make<Group>();
    page->setLayout(std::make_shared<ui::PhoneDialogLayout>());
    page->setWidth(320);
    page->setHeight(480);
    page->addChild(scroller);
    page->addChild(actions);
    stage.show(page);
    field->setFocus();
    EXPECT_EQ(field->localToGlobal({0, field->height()}).y, actions->y());
}

}  // namespace
