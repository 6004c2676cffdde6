/*
 * Edits a chart element through a set of pages without touching the element until the settings are
 * applied. The element's settings are shown on the pages at creation; each later edit raises an
 * event that records the page's validity and recomputes which buttons are enabled. Whenever values
 * are needed, they are collected from the pages into a new settings object, so the pages hold the
 * only copy of unsaved edits. The element and the canvas must be set before the children are
 * created, because both are dereferenced there.
 */
#include "mobile/chart/dialogs/ElementPropertiesDialog.h"

#include <algorithm>
#include <stdexcept>

#include "base/Lifetime.h"
#include "chart/elements/ChartElement.h"
#include "chart/elements/ICustomizableChartElement.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/elements/settings/IChartElementSettings.h"
#include "chart/host/ChartsCommonResourceId.h"
#include "chart/host/ChartsDialogResourceId.h"
#include "config/texts/DialogResourceId.h"
#include "mobile/chart/dialogs/AlertFactory.h"
#include "mobile/chart/dialogs/DialogParts.h"
#include "mobile/chart/dialogs/SelectableButton.h"
#include "mobile/chart/dialogs/TabNavigatorEx.h"

namespace mobile {

// mValid is sized from mPages, which works because mPages is declared first in the class. Pages
// count as valid until an event says otherwise, since showing settings raises none.
ElementPropertiesDialog::ElementPropertiesDialog(Pages pages, std::string titleNew, std::string titleEdit)
    : mPages(std::move(pages)),
      mValid(mPages.size(), true),
      mTitleNew(std::move(titleNew)),
      mTitleEdit(std::move(titleEdit)) {
    setStyleName("chartDialogs");
    dialogParts::fillRow(content(), {createTabs(), createButtons()}, stage::Align::stretch);
}

void ElementPropertiesDialog::setElement(std::shared_ptr<chart::ChartElement> element) {
    // A null element fails the cast too and throws. The raw pointer refers to the object that
    // mElement owns, so the two must be replaced together.
    mCustomizable = dynamic_cast<chart::ICustomizableChartElement*>(element.get());
    if (!mCustomizable) throw std::invalid_argument("Only customizable elements are supported");
    mElement = std::move(element);
}

void ElementPropertiesDialog::setCanvas(chart::IElementCanvas& canvas) { mArea = canvas.elementArea(); }

// ---- controls

std::shared_ptr<stage::Component> ElementPropertiesDialog::createTabs() {
    const auto tabs = stage::make<TabNavigatorEx>();
    tabs->setPercentWidth(100);
    for (std::size_t index = 0; index < mPages.size(); ++index) {
        tabs->addTab(mPages[index]->label(), mPages[index]);
        // The captured index ties each page to its own slot in mValid, so the page list must keep
        // its order and size. One invalid page is enough to block OK, whichever tab is in front.
        keep(mPages[index]->subscribe(SettingsChangeEvent::EVENT_SETTINGS_CHANGE,
                                      [this, index](SettingsChangeEvent& event) {
                                          mValid[index] = event.isValid;
                                          updateButtons();
                                      }));
    }
    return tabs;
}

template <class ButtonClass>
std::shared_ptr<ButtonClass> ElementPropertiesDialog::createButton(std::string_view id, std::string label,
                                                                   std::function<void()> action) {
    auto button = makeMember<ButtonClass>(id);
    button->setStyleName("lButton");
    button->setLabel(std::move(label));
    keep(button->subscribe(stage::click, [action = std::move(action)](base::Event&) { action(); }));
    return button;
}

std::shared_ptr<stage::Component> ElementPropertiesDialog::createButtons() {
    using chart::ChartsBundle;
    using Question = chart::ChartsCommonResourceId;
    using Text = config::DialogResourceId;
    // Set default and Reset only ask a question here; their work is passed on as a member function
    // and runs after a Yes.
    mSetDefaultButton = createButton<stage::Button>(
        "setDefaultButton", ChartsBundle::text(chart::ChartsDialogResourceId::BtnSetDefault),
        [this] { confirm(Question::MsgOverlayConfirmDefault, &ElementPropertiesDialog::saveDefaults); });
    mResetButton = createButton<stage::Button>(
        "resetButton", ChartsBundle::text(chart::ChartsDialogResourceId::BtnReset),
        [this] { confirm(Question::MsgOverlayConfirmReset, &ElementPropertiesDialog::reset); });
    mApplyButton =
        createButton<stage::Button>("applyButton", base::localizedText(Text::BtnApply), [this] { apply(); });
    // OK applies before it closes, so it needs no earlier Apply. For an element being created this
    // is the only way to take over the settings, as Apply stays disabled then.
    acceptButton = createButton<SelectableButton>("okButton", base::localizedText(Text::BtnOk), [this] {
        apply();
        endDialog(DialogResult::OK);
    });
    cancelButton = createButton<SelectableButton>("cancelButton", base::localizedText(Text::BtnCancel),
                                                  [this] { endDialog(DialogResult::Cancel); });
    const auto spacer = stage::make<Component>();
    spacer->setPercentHeight(100);
    const auto column = stage::make<stage::Group>();
    dialogParts::fillColumn(*column,
                            {mSetDefaultButton, mResetButton, spacer, mApplyButton, acceptButton, cancelButton});
    return column;
}

void ElementPropertiesDialog::createChildren() {
    Dialog::createChildren();
    setTitle(mCreation ? mTitleNew : mTitleEdit);
    // Each page must know its element before it is given settings. The buttons come last, because
    // their state is read back from what all pages show.
    for (const auto& page : mPages) {
        page->assignElement(*mElement, *mArea.get());
        page->setSettings(*mCustomizable->settings());
    }
    updateButtons();
}

// ---- settings

ElementPropertiesDialog::Settings ElementPropertiesDialog::pageSettings() const {
    // Every page writes its own part into the same object, so with overlapping parts the later
    // page would win.
    auto settings = mCustomizable->createSettings();
    for (const auto& page : mPages) page->getSettings(*settings);
    return settings;
}

void ElementPropertiesDialog::updateButtons() {
    const bool valid = std::ranges::all_of(mValid, [](bool each) { return each; });
    // Three separate copies are needed because loading defaults overwrites an object in place. A
    // button is enabled only if pressing it would make a difference: with pages that show exactly
    // the element's settings, Apply is off, while Reset may still be on if those settings differ
    // from the factory ones.
    const auto shown = pageSettings(), withDefaults = pageSettings(), withFactoryDefaults = pageSettings();
    withDefaults->loadDefaults();
    withFactoryDefaults->loadFactoryDefaults();
    acceptButton->setEnabled(valid);
    mApplyButton->setEnabled(valid && !mCreation && !mCustomizable->settings()->compare(*shown));
    mSetDefaultButton->setEnabled(valid && !shown->compare(*withDefaults));
    mResetButton->setEnabled(!shown->compare(*withFactoryDefaults));
}

void ElementPropertiesDialog::confirm(std::string_view questionId, void (ElementPropertiesDialog::*action)()) {
    // The answer arrives later, when the dialog may be destroyed or off the stage. The guard
    // covers the first case and the stage check the second. The buttons are updated afterwards
    // because filling pages in code raises no event.
    const auto answered = base::guarded(this, [this, action](ui::AlertResult::Flags answer) {
        if (answer != ui::AlertResult::YES || !stage()) return;
        (this->*action)();
        updateButtons();
    });
    AlertFactory::confirmation(*stage(), {.text = chart::ChartsBundle::text(questionId), .closeHandler = answered});
}

void ElementPropertiesDialog::saveDefaults() { pageSettings()->saveDefaults(); }

// Changes only what the pages show; the element keeps its settings until Apply or OK.
void ElementPropertiesDialog::reset() {
    const auto settings = pageSettings();
    settings->loadFactoryDefaults();
    for (const auto& page : mPages) page->setSettings(*settings);
}

void ElementPropertiesDialog::apply() {
    mCustomizable->setSettings(pageSettings());
    // An element without an area is not on a chart yet, so there is nothing to redraw.
    if (mElement->area()) mElement->draw();
    mApplyButton->setEnabled(false);
}

}  // namespace mobile
