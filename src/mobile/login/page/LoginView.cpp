/*
 * Creates the controls of the login page and stacks a spacer, the logo, the form and the progress
 * in a scroller, with a footer beneath it. The form comes from outside with its own layout;
 * fillForm() only puts the controls into it. add() makes each control a member under its id, and
 * LoginDialogController finds the controls by these ids. Translated texts are recorded in mTexts
 * as functions, so writeTexts() can write them again when the resources change.
 */
#include "mobile/login/page/LoginView.h"

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "config/Version.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/login/page/LoginComboBoxPopupList.h"
#include "mobile/shell/ApplicationActivity.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Bitmap.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/controls/ProgressBar.h"
#include "ui/controls/SafeScroller.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {

using config::ViewResourceId;

namespace {

std::shared_ptr<stage::VerticalLayout> column(double gap, base::Insets padding = {}) {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(gap);
    layout->setPadding(padding);
    layout->setHorizontalAlign(stage::Align::center);
    return layout;
}

}  // namespace

LoginView::LoginView(const Sizes& sizes) : mSizes(sizes) {
    addStyleType("LoginView");
    // makeLogo() adds a logo of the page's own, so the inherited one is turned off.
    setLogoVisible(false);
}

void LoginView::buildPage(std::shared_ptr<stage::Group> form) {
    // Logo, form, footer buttons and version label share this width, so their edges line up.
    form->setWidth(mSizes.groupWidth);

    // A little above the middle of the screen; what appears beneath it moves nothing.
    auto above = stage::make<stage::Group>(), below = stage::make<stage::Group>();
    // Keeps some distance from the top when the content leaves little height to share.
    above->setMinHeight(mSizes.top);
    below->setLayout(column(0));
    below->addChild(makeProgress());
    // The two rooms share the height that logo and form leave: of 500, 200 go above and 300 below.
    // The progress lies inside the lower room, so showing it does not push the form up.
    for (const auto& [room, percent] : {std::pair(above, 40), std::pair(below, 60)}) {
        room->setPercentWidth(100);
        room->setPercentHeight(percent);
    }
    auto page = stage::make<stage::Group>();
    page->setLayout(column(0));
    for (const auto& part : {above, makeLogo(), form, below}) page->addChild(part);
    auto scroller = stage::make<ui::SafeScroller>();
    scroller->setViewport(page);
    scroller->setPercentWidth(100);
    scroller->setPercentHeight(100);

    setLayout(column(0));
    addElement(scroller);
    // Added beside the scroller, not inside it, so the footer stays in place while the page
    // scrolls.
    addElement(makeFooter());
    // Writes only what mTexts holds by now. A control added later would stay without text until
    // the resources change, so fillForm() has to run before this point.
    writeTexts();
    keep(base::ResourceManager::instance().subscribe(base::ResourceManager::change,
                                                     [this](base::Event&) { writeTexts(); }));
}

// Going back from this page means leaving the application, so it asks first. Any answer but YES
// changes nothing.
void LoginView::onBack() {
    MobileAlertFactory().confirmation(base::localizedText(config::MessagesResourceId::MsgConfirmQuit),
                                      [](ui::AlertResult::Flags pressed) {
                                          if (pressed == ui::AlertResult::YES)
                                              TradingApplication::instance().activity().quit(0);
                                      });
}

void LoginView::writeTexts() {
    for (const auto& write : mTexts) write();
}

template <class Control>
std::shared_ptr<Control> LoginView::add(stage::Group& group, std::string_view id) {
    auto control = makeMember<Control>(id);
    group.addChild(control);
    return control;
}

// Adds the control and records how to write its text, but does not write it yet; that is left to
// writeTexts().
template <class Control>
std::shared_ptr<Control> LoginView::add(stage::Group& group, std::string_view id, std::string_view textId) {
    auto control = add<Control>(group, id);
    // The function keeps a plain pointer and a view of the text id. The control has to live as
    // long as mTexts is used, and the id has to be a constant.
    mTexts.push_back([control = control.get(), textId] {
        // Decided at compile time, so a control needs only the setter of its own kind: buttons
        // have a label, the others a text.
        if constexpr (std::is_base_of_v<stage::Button, Control>)
            control->setLabel(base::localizedText(textId));
        else
            control->setText(base::localizedText(textId));
    });
    return control;
}

// ---- the form

std::shared_ptr<stage::Group> LoginView::makeLogo() {
    auto row = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::HorizontalLayout>();
    // The last inset is the bottom one: it sets the distance between the logo and the form.
    layout->setPadding({0, 0, 0, mSizes.logoBottom});
    row->setLayout(std::move(layout));
    row->setWidth(mSizes.groupWidth);
    add<stage::Bitmap>(*row, "imageLogo")->setImage({mSizes.logo, nullptr});
    return row;
}

// Creates the fields and captions but sets no positions. The ids have to match those that
// LoginDialogController looks up.
void LoginView::fillForm(stage::Group& form) {
    for (const auto& [id, text] :
         {std::pair("connectionLabel", ViewResourceId::LbConnection),
          std::pair("loginLabel", ViewResourceId::LbLogin), std::pair("passwordLabel", ViewResourceId::LbPassword),
          std::pair("languageLabel", ViewResourceId::LbLanguage)}) {
        add<ui::FXLabel>(form, id, text)->setStyleName("fieldCaption");
    }
    add<ui::FXComboBox>(form, "connectionsCombo");
    add<ui::FXButton>(form, "editConnectionsButton")->setStyleName("editButton");
    auto login = add<ui::FXComboBox>(form, "loginEdit");
    login->setEditable(true);
    // The clear button of this list raises EVENT_CLEAR on loginEdit, where the controller listens
    // for it.
    login->setPopupFactory(stage::factory<LoginComboBoxPopupList>());
    add<ui::FXEditBox>(form, "passwordEdit")->setDisplayAsPassword(true);
    add<ui::FXCheckBox>(form, "savePasswordCheck", ViewResourceId::LbSavePassword);
    add<ui::FXComboBox>(form, "languagesCombo");
    add<ui::FXButton>(form, "loginButton", ViewResourceId::BtnLogin)->setStyleName("primary");
}

// ---- beneath it

std::shared_ptr<stage::Group> LoginView::makeProgress() {
    auto progress = stage::make<stage::Group>();
    progress->setId("progressGroup");
    // Made known under its id, like the controls, because the controller shows and hides the whole
    // group by that name.
    declareMember("progressGroup", progress.get());
    progress->setLayout(column(mSizes.rowGap / 2, {0, mSizes.rowGap, 0, 0}));
    add<ui::FXLabel>(*progress, "statusLabel")->setStyleName("fieldCaption");
    auto row = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(mSizes.rowGap);
    layout->setVerticalAlign(stage::Align::center);
    row->setLayout(std::move(layout));
    auto bar = add<ui::ProgressBar>(*row, "connectionProgressBar");
    // With a fixed width for the bar, the row needs none of its own. Without one, the row takes
    // the width of the form and the bar fills what the gap and the cancel button leave.
    if (mSizes.progressWidth) {
        bar->setWidth(*mSizes.progressWidth);
    } else {
        row->setWidth(mSizes.groupWidth);
        bar->setPercentWidth(100);
    }
    add<ui::FXButton>(*row, ui::ControlId::CancelButton, ViewResourceId::BtnCancel)->setStyleName("cancelLogin");
    progress->addChild(std::move(row));
    return progress;
}

std::shared_ptr<stage::Group> LoginView::makeFooter() {
    auto footer = stage::make<stage::Group>();
    footer->setLayout(column(mSizes.rowGap, {0, 0, 0, mSizes.rowGap}));
    footer->setPercentWidth(100);
    auto line = stage::make<ui::ImageSeparator>();
    line->setPercentWidth(100);
    footer->addChild(line);

    auto buttons = stage::make<stage::Group>();
    buttons->setId("demoAccountGroup");
    // Sign-up and rates form one group, so the controller can hide both with one call while a
    // login runs.
    declareMember("demoAccountGroup", buttons.get());
    auto row = std::make_shared<stage::HorizontalLayout>();
    row->setGap(mSizes.rowGap);
    buttons->setLayout(std::move(row));
    buttons->setWidth(mSizes.groupWidth);
    // Both buttons ask for the full width and so get equal shares: with a groupWidth of 300 and a
    // rowGap of 10, each is 145 wide.
    add<ui::FXButton>(*buttons, "buttonSignUp", ViewResourceId::BtnDemoAccount)->setPercentWidth(100);
    add<ui::FXButton>(*buttons, "ratesButton", ViewResourceId::BtnLiveRates)->setPercentWidth(100);
    footer->addChild(std::move(buttons));

    auto version = add<ui::FXLabel>(*footer, "labelVersion");
    version->setStyleName("message");
    version->setWidth(mSizes.groupWidth);
    // This text takes the version as an argument, which add() cannot pass on, so the label records
    // its own function to follow a change of language.
    mTexts.push_back([version = version.get()] {
        version->setText(base::localizedText(ViewResourceId::LbVersion, {config::Version::text()}));
    });
    return footer;
}

}  // namespace mobile
