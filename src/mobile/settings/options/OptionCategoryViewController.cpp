/*
 * Connects one options category to its page. On initialize it looks up the category's visible
 * options, gives them to the view and listens to the Reset button; apply passes the edits on, and
 * a confirmed reset restores the defaults. The category id must be set before initialize, since
 * both the title and the lookup use it.
 */
#include "mobile/settings/options/OptionCategoryViewController.h"

#include "base/Lifetime.h"
#include "config/options/Options.h"
#include "config/texts/MessagesResourceId.h"
#include "mobile/settings/options/OptionCategoryView.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

std::vector<const config::OptionDescriptor*> visibleOptionsOf(std::string_view categoryId) {
    std::vector<const config::OptionDescriptor*> options;
    const auto* group = config::Options::optionsInfo().getGroupByName(OptionGroupId::Mobile);
    // A missing group or category gives null, which the loop condition tests, so the page is then
    // empty.
    const auto* category = group ? group->getCategoryByName(categoryId) : nullptr;
    for (std::size_t i = 0; category && i < category->optionCount(); ++i) {
        if (category->getOption(i)->isVisible()) options.push_back(category->getOption(i));
    }
    return options;
}

}  // namespace

OptionCategoryView& OptionCategoryViewController::page() const {
    // Needs a live view of exactly this kind: the cast to a reference throws std::bad_cast for
    // another type.
    return dynamic_cast<OptionCategoryView&>(*view());
}

void OptionCategoryViewController::initialize() {
    TitledChildViewController::initialize();
    setTitle(base::localizedText("OL" + mCategoryId));
    const auto& session = application().session();
    page().setOptions(visibleOptionsOf(mCategoryId),
                      session ? session->dataModel().properties().accountCurrency() : "");
    mReset = page().resetButton->subscribe(stage::click, [this](base::Event&) { confirmReset(); });
}

void OptionCategoryViewController::finalize() {
    // Ended before the base class finalizes, so that a click can't ask for a reset on a page being
    // taken down.
    mReset.end();
    TitledChildViewController::finalize();
}

void OptionCategoryViewController::apply() { page().applyValues(); }

void OptionCategoryViewController::confirmReset() {
    // The answer comes in a callback, by which time the page may have been closed. That is why the
    // view is tested again before page() dereferences it.
    MobileAlertFactory::ask(base::localizedText(config::MessagesResourceId::MsgRestoreDefaults), {.page = view()},
                            base::guarded(this, [this](ui::AlertResult::Flags pressed) {
                                if (pressed == ui::AlertResult::YES && view()) page().resetValues();
                            }));
}

}  // namespace mobile
