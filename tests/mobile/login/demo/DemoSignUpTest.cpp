#include <chrono>
#include <string>
#include <string_view>

#include <gmock/gmock.h>

#include "base/ResourceManager.h"
#include "config/RuntimeConfig.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/login/demo/DemoChoices.h"
#include "mobile/login/demo/DemoRegistration.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {
namespace {

using testing::ElementsAre, testing::EndsWith, testing::HasSubstr;

class DemoSignUp : public TraderOnPhone {
protected:
    DemoSignUp() {
        start();
        acceptAgreement();
        advance(1000);
        tapControl("buttonSignUp");
    }
    void fillIn(std::string_view country, std::string_view email = "ann@example.org") {
        enter("editFirstName", "Ann");
        enter("editFamilyName", "Lee");
        enter("editEmail", email);
        tapControl("countryCombo");
        tapText(country);
        advance(1000);
    }
    void submit() {
        tap(control("buttonSubmit"));
        advance(2000);
    }
    std::string lastForm() const {
        std::string form;
        for (const auto& exchange : http.exchanges) {
            if (exchange->request.url.ends_with("/service/")) form = exchange->request.body;
        }
        return form;
    }
};

TEST_F(DemoSignUp, TheNewLoginWorksAtThePracticeBroker) {
    EXPECT_FALSE(control("buttonSubmit").enabled()) << "no country yet";
    fillIn("Germany");
    submit();
    EXPECT_EQ(control<ui::FXEditBox>("textLogin").text(), broker.book().accounts().back().login);
    tap(control("buttonLogin"));
    advance(4000);
    EXPECT_EQ(figure("LbAccount"_text), broker.book().accounts().back().name);
}

TEST_F(DemoSignUp, ARefusalSaysWhyAndKeepsWhatWasTyped) {
    fillIn("Germany", "nonsense");
    submit();
    EXPECT_TRUE(sees("Please enter a valid email address."));
    tapText("BtnOk"_text);
    EXPECT_EQ(control<ui::FXEditBox>("editFirstName").text(), "Ann");
    enter("editEmail", "ann@example.org");
    submit();
    EXPECT_TRUE(find<stage::Component>("buttonLogin"));
    tapText("BtnCancel"_text);
    EXPECT_TRUE(find<stage::Component>("passwordEdit"));
}

TEST_F(DemoSignUp, ConsentsAndAccountTypesFollowTheCountry) {
    const struct {
        std::string_view country, type, consents;
    } cases[] = {{"United Kingdom", "UK-GBP", "material=no&demo.consent_sms=no"},
                 {"Australia", "AU-AUD", "material=yes&demo.consent_sms=yes"},
                 {"Hong Kong", "", "material=yes&demo.consent_sms=no"}};
    for (const auto& each : cases) {
        fillIn(each.country, "refused");
        submit();
        EXPECT_THAT(lastForm(), testing::AllOf(HasSubstr("&rb=" + std::string(each.type)),
                                               EndsWith(std::string(each.consents))));
        tapText("BtnOk"_text);
    }
}

TEST_F(DemoSignUp, ThePreferredCountryLeadsTheTopFiveAndTheRestIsSorted) {
    base::ResourceManager::instance().setLocaleChain({"it_IT", "en_US"});
    const auto countries = DemoChoices::countries(TradingApplication::instance().ports().resources,
                                                  TradingApplication::instance().appRuntimeConfig());
    Texts labels;
    for (const auto& country : countries->items()) labels.push_back(country->get("label").toText());
    EXPECT_THAT(Texts(labels.begin(), labels.begin() + 6),
                ElementsAre("Italia", "Regno Unito", "Germania", "Francia", "Australia", "Hong Kong"));
    EXPECT_EQ(labels[6].front(), 'A');
}

TEST_F(DemoSignUp, CountriesAreSortedAsTheirLanguageDoes) {
    const std::pair<std::string, Texts> cases[] = {
        {"de_DE", {"Ägypten", "Belgien", "Norwegen", "Österreich", "Polen"}},
        {"tr_TR", {"Hollanda", "İrlanda", "Japonya", "Singapur", "Şili"}},
        {"zh_CN", {"阿曼", "巴林", "巴西", "美国", "中国"}},
        {"zh_TW", {"中國", "巴西", "日本", "美國", "盧森堡"}}};
    for (const auto& [locale, expected] : cases) {
        base::ResourceManager::instance().setLocaleChain({locale, "en_US"});
        const auto countries = DemoChoices::countries(TradingApplication::instance().ports().resources,
                                                      TradingApplication::instance().appRuntimeConfig());
        Texts labels;
        for (const auto& country : countries->items()) labels.push_back(country->get("label").toText());
        std::erase_if(labels, [&](auto& label) { return std::ranges::count(expected, label) == 0; });
        EXPECT_EQ(labels, expected);
    }
}

TEST(DemoRegistrationRequest, PostsTheFormAndReadsEveryKindOfReply) {
    const std::string unreadable = "2 Failed to parse response from YELT API";
    const struct {
        int status;
        std::string body, outcome;
    } cases[] = {
        {200, "<r><username>u</username><password>p</password></r>", "u p"},
        {200,
         "<r><errors><error><description>a</description></error><error><description>b</description></error></"
         "errors></r>",
         "2 a\nb"},
        {200, "<html>Moved</html>", unreadable},
        {200, "", unreadable},
        {503, "<r/>", "1 HTTP status 503"},
    };
    for (const auto& each : cases) {
        const base::Context context;
        base::ResourceManager::instance().setLocaleChain({"en_US"});
        base::SimulatedLoop loop;
        base::HttpRequest sent;
        base::FakeHttpClient http(loop, [&](auto exchange) {
            sent = exchange->request;
            exchange->answer(base::HttpResponse{each.status, {}, each.body});
        });
        DemoRegistration registration(http);
        std::string outcome;
        registration.keep(registration.subscribe(
            DemoRegistrationEvent::COMPLETE, [&](auto& event) { outcome += event.login + " " + event.password; }));
        registration.keep(registration.subscribe(DemoRegistrationEvent::FAILED, [&](auto& event) {
            outcome += std::to_string(event.errorCode) + " " + event.error;
        }));

        const DemoRegistration::Application application{"D1", "R1",    "Zoë &", "O=K", "a@b",
                                                        "+1", "japan", true,    false};
        ASSERT_TRUE(registration.createAccount("https://broker/", application));
        EXPECT_FALSE(registration.createAccount("https://broker/", application));
        loop.advance(std::chrono::seconds(1));
        EXPECT_EQ(outcome, each.outcome);
        EXPECT_FALSE(sent.cookies);
        EXPECT_EQ(sent.body,
                  "DB=D1&format=xml&rb=R1&locale=en_US&elqFormName=R1&elqSiteID=203&demo.firstname=Zo%C3%AB%20%26&"
                  "demo.lastname=O%3DK"
                  "&demo.email_address=a%40b&demo.phone=%2B1&demo.country=japan&demo.email_me_training_material="
                  "yes&demo.consent_sms=no");
    }
}

}  // namespace
}  // namespace mobile
