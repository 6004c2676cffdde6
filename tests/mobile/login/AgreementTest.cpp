#include <gtest/gtest.h>

#include "config/options/Options.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/controls/FXButton.h"

namespace {

using namespace mobile;

TEST(Agreement, IsShownBeforeTheFirstLoginOfAVersion) {
    ClientOnPhone phone;
    phone.start();
    ASSERT_EQ(phone.webViews.pages.size(), 1u);
    EXPECT_NE(phone.webViews.pages[0]->html.find("background-color: #0a0d12"), std::string::npos);
    EXPECT_NE(phone.webViews.pages[0]->html.find("User agreement"), std::string::npos);
    phone.back();
    auto& accept = phone.control<ui::FXButton>("okButton");
    EXPECT_FALSE(accept.enabled());
    phone.tap(phone.visibleText("LbAcceptEULA"_text));
    phone.tap(phone.visibleText("LbAcceptEULA"_text));
    EXPECT_FALSE(accept.enabled());
    phone.tap(phone.visibleText("LbAcceptEULA"_text));
    phone.tap(accept);
    EXPECT_NE(phone.webViews.pages[0]->html.find("<h2>Risk</h2>"), std::string::npos);

    phone.restart();  // half of it counts for nothing
    phone.start();
    phone.acceptAgreement();
    EXPECT_TRUE(phone.findText("BtnLogin"_text));
    EXPECT_TRUE(phone.webViews.pages.empty());

    phone.restart();
    phone.start();
    EXPECT_TRUE(phone.findText("BtnLogin"_text));
    config::Options::setValue("version", "0.9");
    TradingApplication::instance().startLogin();
    phone.settle();
    EXPECT_FALSE(phone.findText("BtnLogin"_text));
}

TEST(Agreement, OpensLinksOutsideAndAsksBeforeAnOptOut) {
    ClientOnPhone phone;
    phone.start();
    phone.webViews.pages[0]->follow("https://broker.example/terms");
    EXPECT_EQ(phone.device.opened, std::vector<std::string>{"https://broker.example/terms"});
    for (const auto& answer : {"BtnNo"_text, "BtnYes"_text}) {
        EXPECT_FALSE(config::Options::getBoolean("googleOptOut"));
        phone.webViews.pages[0]->follow("https://broker.example/opt-out?google");
        phone.settle();
        EXPECT_TRUE(phone.webViews.pages.empty());  // it would hide the question
        ASSERT_TRUE(phone.findText(answer));
        phone.tap(phone.visibleText(answer));
        phone.settle();
        ASSERT_EQ(phone.webViews.pages.size(), 1u);
    }
    EXPECT_TRUE(config::Options::getBoolean("googleOptOut"));
    EXPECT_FALSE(config::Options::getBoolean("facebookOptOut"));
    EXPECT_EQ(phone.device.opened.size(), 1u);
    phone.acceptAgreement();
}

TEST(Agreement, CanBeReadAgain) {
    ClientOnPhone phone;
    phone.startWithSession();
    TradingApplication::instance().viewFactory().make(Screen::settingsEula);
    phone.advance(1000);
    ASSERT_EQ(phone.webViews.pages.size(), 1u);
    EXPECT_TRUE(phone.findText("TitleEULA"_text));  // in the action bar
    EXPECT_FALSE(phone.findText("BtnAccept"_text));
    phone.back();
    phone.advance(1000);
    EXPECT_TRUE(phone.webViews.pages.empty());
    EXPECT_TRUE(phone.findText("EUR/USD"));
}

}  // namespace
