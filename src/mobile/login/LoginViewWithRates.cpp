/*
 * Builds the phone's login page in code: logo, form, progress group and footer, sized by a row of
 * measures chosen by screen density. add() makes a control, declares it under its id and puts it
 * into a group; the variant with a text id also leaves a writer in mTexts. The constructor runs
 * these writers at its end, and again whenever the ResourceManager reports a change, which is how
 * a new language reaches the page.
 */
#include "mobile/login/LoginViewWithRates.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "base/ports/Device.h"
#include "config/ApplicationConfig.h"
#include "config/Version.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/login/LoginComboBoxPopupList.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Bitmap.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/GridContainer.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/controls/ProgressBar.h"
#include "ui/controls/SafeScroller.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

using config::ViewResourceId;

// The sizes do not follow the density by one factor: for 160, 240 and 320, groupWidth is 260, 350
// and 521, while groupTop is 17, 0 and 35.
struct LoginViewWithRates::Measures {
    int density;
    double groupWidth, top, groupTop, rowGap, rowLeft, logoBottom, progressWidth;
    const char* logo;
};

// Looks for an exact match, so a density of 240 gives a groupWidth of 350, and one that is not
// listed falls back to the row for 160.
const LoginViewWithRates::Measures& LoginViewWithRates::measuresOfScreen() {
    static constexpr Measures rows[] = {{160, 260, 20, 17, 10, 10, 15, 135, "login/logo@40"},
                                        {240, 350, 30, 0, 15, 15, 30, 270, "login/logo@60"},
                                        {320, 521, 40, 35, 20, 20, 30, 270, "login/logo@80"}};
    const auto* row = std::ranges::find(rows, config::ApplicationConfig::stylesDPI(), &Measures::density);
    return row == std::end(rows) ? rows[0] : *row;
}

namespace {

// formLayout() takes it off again as a negative left padding, so that the text of a caption and
// not its box lines up with the edge.
constexpr double labelInset = 2;  // between its edge and its text

// Centring keeps the logo and the form, which have a fixed width, in the middle of a wider screen.
std::shared_ptr<stage::VerticalLayout> column(double gap, base::Insets padding = {}) {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(gap);
    layout->setPadding(padding);
    layout->setHorizontalAlign(stage::Align::center);
    return layout;
}

}  // namespace

LoginViewWithRates::LoginViewWithRates() {
    addStyleType("LoginView");
    setLogoVisible(false);

    auto form = stage::make<ui::GridContainer>();
    form->setWidth(mMeasures.groupWidth);
    fillForm(*form);

    // A little above the middle of the screen; what appears beneath it moves nothing.
    auto above = stage::make<stage::Group>(), below = stage::make<stage::Group>();
    // Keeps some room over the logo when the page is too tall to leave any height to share.
    above->setMinHeight(mMeasures.top);
    below->setLayout(column(0));
    below->addChild(makeProgress());
    // The two share the height that logo and form leave over: of 200, 80 go above and 120 below.
    for (const auto& [room, percent] : {std::pair(above, 40), std::pair(below, 60)}) {
        room->setPercentWidth(100);
        room->setPercentHeight(percent);
    }
    auto page = stage::make<stage::Group>();
    page->setLayout(column(0));
    // The braced list needs a single element type, hence the cast of the form to stage::Group.
    for (const auto& part : {above, makeLogo(), std::static_pointer_cast<stage::Group>(form), below})
        page->addChild(part);
    auto scroller = stage::make<ui::SafeScroller>();
    scroller->setViewport(page);
    scroller->setPercentWidth(100);
    scroller->setPercentHeight(100);

    setLayout(column(0));
    addElement(scroller);
    // The footer stands outside the scroller, so it keeps its place while the form scrolls.
    addElement(makeFooter());
    // Has to follow the making of all parts, since they fill mTexts.
    writeTexts();
    keep(base::ResourceManager::instance().subscribe(base::ResourceManager::change,
                                                     [this](base::Event&) { writeTexts(); }));
}

void LoginViewWithRates::onBack() {
    auto& application = TradingApplication::instance();
    // Saved first, since quit() ends the application.
    application.options().save();
    application.ports().device.quit(0);
}

void LoginViewWithRates::writeTexts() {
    for (const auto& write : mTexts) write();
}

// The group holds the control after addChild(), so callers may drop the returned pointer or use it
// to set a style in the same statement.
template <class Control>
std::shared_ptr<Control> LoginViewWithRates::add(stage::Group& group, std::string_view id) {
    auto control = stage::make<Control>();
    control->setId(std::string(id));
    declareMember(id, control.get());
    group.addChild(control);
    return control;
}

template <class Control>
std::shared_ptr<Control> LoginViewWithRates::add(stage::Group& group, std::string_view id,
                                                 std::string_view textId) {
    auto control = add<Control>(group, id);
    // The writer holds a bare pointer because the group owns the control. It keeps `textId` as a
    // view, so the characters behind it must live as long as mTexts.
    mTexts.push_back([control = control.get(), textId] {
        // Buttons, and whatever derives from them, take their text as a label. The choice falls at
        // compile time, so a control needs just the one setter that applies to it.
        if constexpr (std::is_base_of_v<stage::Button, Control>)
            control->setLabel(base::localizedText(textId));
        else
            control->setText(base::localizedText(textId));
    });
    return control;
}

// ---- the form

std::shared_ptr<stage::Group> LoginViewWithRates::makeLogo() {
    auto row = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setPadding({0, 0, 0, mMeasures.logoBottom});
    row->setLayout(std::move(layout));
    row->setWidth(mMeasures.groupWidth);
    add<stage::Bitmap>(*row, "imageLogo")->setImage({mMeasures.logo, nullptr});
    return row;
}

void LoginViewWithRates::fillForm(ui::GridContainer& form) {
    for (const auto& [id, text] :
         {std::pair("connectionLabel", ViewResourceId::LbConnection),
          std::pair("loginLabel", ViewResourceId::LbLogin), std::pair("passwordLabel", ViewResourceId::LbPassword),
          std::pair("languageLabel", ViewResourceId::LbLanguage)}) {
        add<ui::FXLabel>(form, id, text)->setStyleName("fieldCaption");
    }
    add<ui::FXComboBox>(form, "connectionsCombo");
    add<ui::FXButton>(form, "editConnectionsButton")->setStyleName("editButton");
    auto login = add<ui::FXComboBox>(form, "loginEdit");
    // Lets the trader type a name that is not in the list.
    login->setEditable(true);
    login->setPopupFactory(stage::factory<LoginComboBoxPopupList>());
    add<ui::FXEditBox>(form, "passwordEdit")->setDisplayAsPassword(true);
    add<ui::FXCheckBox>(form, "savePasswordCheck", ViewResourceId::LbSavePassword);
    add<ui::FXComboBox>(form, "languagesCombo");
    add<ui::FXButton>(form, "loginButton", ViewResourceId::BtnLogin)->setStyleName("primary");
    // The layout finds the controls by id, so the order of adding places nothing, but each id in
    // formLayout() must match one added above.
    form.setConstraints(formLayout());
}

// With the edit button the grid has three columns: fields span 2 and the login button 3. Without
// it there are two, and the spans are 1 and 2. The connections box stays in one column either way,
// which leaves the last one to the edit button.
ui::GridLayoutInfo LoginViewWithRates::formLayout() const {
    const bool editable = TradingApplication::instance().viewFactory().has(Screen::editConnections);
    const int span = editable ? 2 : 1;
    const auto caption = [this](const char* id) {
        // Insets run left, top, right, bottom. A rowLeft of 20 puts 25 between caption and field.
        return ui::GridItemLayout{.componentId = id, .padding = {-labelInset, 0, mMeasures.rowLeft * 1.25, 0}};
    };
    const auto field = [span](const char* id) { return ui::GridItemLayout{.componentId = id, .colSpan = span}; };
    const auto whole = [span](const char* id, base::Insets padding) {
        return ui::GridItemLayout{.componentId = id, .colSpan = span + 1, .padding = padding};
    };
    auto savePassword = field("savePasswordCheck");  // higher than it looks
    // Negative padding draws the neighbours closer: with a rowGap of 10 it takes 6 off above and 2
    // off below, leaving 4 and 8.
    savePassword.padding = {0, -0.6 * mMeasures.rowGap, 0, -0.2 * mMeasures.rowGap};
    ui::GridRowLayout connection{
        .items = {caption("connectionLabel"), {.componentId = "connectionsCombo", .percentWidth = 100}},
        .percentWidth = 100};
    if (editable)
        connection.items.push_back(
            {.componentId = "editConnectionsButton", .padding = {mMeasures.rowLeft, 0, 0, 0}});
    // The empty item in the fourth row fills the caption column, so that the check box stands
    // beneath the password field.
    return {.verticalGap = mMeasures.rowGap,
            .padding = {0, mMeasures.groupTop, 0, 0},
            .rows = {connection,
                     {.items = {caption("loginLabel"), field("loginEdit")}},
                     {.items = {caption("passwordLabel"), field("passwordEdit")}},
                     {.items = {{}, savePassword}},
                     {.items = {caption("languageLabel"), field("languagesCombo")}},
                     {.items = {whole("loginButton", {0, mMeasures.rowGap, 0, 0})}}}};
}

// ---- beneath it

std::shared_ptr<stage::Group> LoginViewWithRates::makeProgress() {
    auto progress = stage::make<stage::Group>();
    progress->setId("progressGroup");
    // Declared as well as its parts, so that the group can be reached as a whole.
    declareMember("progressGroup", progress.get());
    // With a rowGap of 20 the status and the bar are 10 apart, and 20 lies above them.
    progress->setLayout(column(mMeasures.rowGap / 2, {0, mMeasures.rowGap, 0, 0}));
    add<ui::FXLabel>(*progress, "statusLabel")->setStyleName("fieldCaption");
    auto row = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(mMeasures.rowGap);
    layout->setVerticalAlign(stage::Align::center);
    row->setLayout(std::move(layout));
    add<ui::ProgressBar>(*row, "connectionProgressBar")->setWidth(mMeasures.progressWidth);
    add<ui::FXButton>(*row, ui::ControlId::CancelButton, ViewResourceId::BtnCancel)->setStyleName("cancelLogin");
    progress->addChild(std::move(row));
    return progress;
}

std::shared_ptr<stage::Group> LoginViewWithRates::makeFooter() {
    auto footer = stage::make<stage::Group>();
    footer->setLayout(column(mMeasures.rowGap, {0, 0, 0, mMeasures.rowGap}));
    footer->setPercentWidth(100);
    auto line = stage::make<ui::ImageSeparator>();
    line->setPercentWidth(100);
    footer->addChild(line);

    auto buttons = stage::make<stage::Group>();
    buttons->setId("demoAccountGroup");
    declareMember("demoAccountGroup", buttons.get());
    auto row = std::make_shared<stage::HorizontalLayout>();
    row->setGap(mMeasures.rowGap);
    buttons->setLayout(std::move(row));
    // As wide as the form, and the two buttons share it equally.
    buttons->setWidth(mMeasures.groupWidth);
    add<ui::FXButton>(*buttons, "buttonSignUp", ViewResourceId::BtnDemoAccount)->setPercentWidth(100);
    add<ui::FXButton>(*buttons, "ratesButton", ViewResourceId::BtnLiveRates)->setPercentWidth(100);
    footer->addChild(std::move(buttons));

    auto version = add<ui::FXLabel>(*footer, "labelVersion");
    version->setStyleName("message");
    version->setWidth(mMeasures.groupWidth);
    // Does not go through add() with a text id, because this text takes the version as an
    // argument.
    mTexts.push_back([version = version.get()] {
        version->setText(base::localizedText(ViewResourceId::LbVersion, {config::Version::text()}));
    });
    return footer;
}

}  // namespace mobile::phone
