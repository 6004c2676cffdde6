#include <gtest/gtest.h>

#include "base/Record.h"
#include "config/options/Options.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/pages/SingleSelectionListViewController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/OptionalMessagePopupController.h"
#include "mobile/shell/TradingApplication.h"

namespace {

using namespace mobile;

TEST(MessageBoxes, AnswerOnceAndLockWhatLiesBeneath) {
    ClientOnPhone phone;
    phone.start();
    phone.acceptAgreement();
    std::vector<ui::AlertResult::Flags> pressed;
    auto& application = TradingApplication::instance();
    ASSERT_TRUE(MobileAlertFactory::show("Really?", {.buttons = ui::AlertResult::YES | ui::AlertResult::NO,
                                                     .closed = [&](auto button) { pressed.push_back(button); }}));
    phone.settle();
    EXPECT_FALSE(application.view().enabled());
    ASSERT_TRUE(phone.findText("Really?"));
    phone.tap(phone.visibleText("BtnNo"_text));
    phone.settle();
    EXPECT_EQ(pressed, std::vector{ui::AlertResult::NO});
    EXPECT_FALSE(phone.findText("Really?"));
    EXPECT_TRUE(application.view().enabled());

    MobileAlertFactory().confirmation("One?");
    MobileAlertFactory().confirmation("Two?");
    application.closePopups();
    EXPECT_TRUE(application.view().enabled());
}

TEST(MessageBoxes, DoNotFlashBeforeTheyFadeIn) {
    ClientOnPhone phone;
    phone.start();
    phone.acceptAgreement();
    TradingApplication::instance().view().callLater([] { MobileAlertFactory::show("Opened within a frame"); });
    phone.frame();
    ASSERT_EQ(phone->popups().popups().size(), 1u);
    EXPECT_EQ(phone->popups().popups()[0]->alpha(), 0);
}

TEST(OptionalMessages, CanBeSwitchedOff) {
    ClientOnPhone phone;
    phone.start();
    phone.acceptAgreement();
    auto popup = TradingApplication::instance().viewFactory().confirmationExtra();
    popup->message = "A newer version is there";
    popup->optionId = "notifyOfUpdates";
    popup->buttons = {ui::FXDialogResult::OK, ui::FXDialogResult::Cancel};
    TradingApplication::instance().viewFactory().showDialog(popup);
    phone.settle();
    phone.tap(phone.visibleText("LbDontShowAgain"_text));
    phone.tap(phone.visibleText("BtnCancel"_text));
    EXPECT_EQ(popup->result(), ui::FXDialogResult::Cancel);
    EXPECT_FALSE(config::Options::getBoolean("notifyOfUpdates"));
}

TEST(SelectionPage, ReportsTheSelectionAndStaysOpen) {
    ClientOnPhone phone;
    phone.start();
    auto items = std::make_shared<base::ObservableList>();
    for (const char* name : {"Small", "Large"})
        items->add(std::make_shared<base::Record>(base::Record{{"label", name}}));
    auto page = TradingApplication::instance().viewFactory().listSelection();
    page->setViewTitle("Size");
    page->setDataProvider(items);
    page->setSelectedItem(items->at(0));
    std::vector<base::ItemRef> picked;
    page->keep(page->subscribe(stage::change, [&](base::Event&) { picked.push_back(page->selectedItem()); }));
    phone.settle();
    ASSERT_TRUE(phone.findText("Size"));
    phone.tap(phone.visibleText("Large"));
    phone.settle();
    EXPECT_EQ(picked, std::vector{items->at(1)});
    ASSERT_TRUE(phone.findText("Size"));
    phone.tap(phone.visibleText("BtnBack"_text));
    phone.settle();
    EXPECT_FALSE(phone.findText("Size"));
}

}  // namespace
