/*
 * Builds the controls of a property dialog from a sheet. The constructor makes a page for the
 * levels if the sheet has them and one page for each tab, stacks them in one group, and adds a bar
 * of tabs when there is more than one. A change of tab just switches which page is visible, so the
 * controls of the other pages keep what they hold. Controls are made under the ids of the sheet,
 * and `control` looks them up by these ids. No setting is read or written here.
 */
#include "mobile/chart/properties/PropertyForm.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "base/StringUtils.h"
#include "base/Utf8.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/selectors/LineSampleComboBox.h"
#include "mobile/chart/selectors/NumberValueItemRenderer.h"
#include "stage/controls/ButtonBar.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/controls/SafeScroller.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXColorPicker.h"
#include "ui/controls/views/DialogPaddings.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

namespace {

// Counts characters, not bytes, so a label with multi-byte letters is not weighed too heavily.
// "Select all" gives 6, and an empty text gives 0.
double longestWord(std::string_view text) {
    std::size_t longest = 0;
    for (const auto word : base::StringUtils::split(text, ' '))
        longest = std::max(longest, base::characterCount(word));
    return static_cast<double>(longest);
}

double formGap() { return ui::DialogPaddings::inst().pagePadding; }

template <class Layout>
std::shared_ptr<stage::Group> formGroup(double gap, base::Insets padding = {}) {
    auto layout = std::make_shared<Layout>();
    layout->setGap(gap);
    layout->setPadding(padding);
    auto group = stage::make<stage::Group>();
    group->setLayout(std::move(layout));
    group->setPercentWidth(100);
    return group;
}

std::shared_ptr<stage::Component> formLabel(std::string text, std::string styleName) {
    auto label = stage::make<ui::FXLabel>(std::move(text));
    label->setStyleName(std::move(styleName));
    label->setPercentWidth(100);
    return label;
}

std::shared_ptr<stage::Component> formSeparator() {
    auto separator = stage::make<ui::HorizontalSeparator>();
    separator->setPercentWidth(100);
    return separator;
}

}  // namespace

// `mMargin` and `mPages` are set in the initializer list because the page builders and `addPage`
// use them. Without margins `mMargin` is 0, but the gaps that come straight from `formGap` remain.
PropertyForm::PropertyForm(const PropertySheet& sheet, bool withMargins)
    : mMargin(withMargins ? formGap() : 0), mPages(makeMember<stage::Group>("dialogTabs")) {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(0);
    layout->setPadding({0, mMargin, 0, 0});
    setLayout(std::move(layout));

    // `addPage` extends this list and the page group together, so the tab at an index belongs to
    // the page at the same index.
    std::vector<std::string_view> captionIds;
    const auto addPage = [&](std::string_view captionId, const ComponentRef& page) {
        captionIds.push_back(captionId);
        page->setPercentWidth(100);
        page->setPercentHeight(100);
        mPages->addChild(page);
    };
    // The levels come before the sheet's own tabs, so with them the first tab of the sheet has
    // index 1.
    if (sheet.levels) addPage(config::ViewResourceId::LbLevels, makeLevelsPage());
    for (const auto& tab : sheet.tabs) addPage(tab.captionId, makeFieldsPage(tab));
    showPage(0);

    // A form with one page gets no bar, which is why a sheet may leave the caption of its sole tab
    // empty.
    if (captionIds.size() > 1) addChild(makeTabsBar(captionIds));
    mPages->setPercentWidth(100);
    mPages->setPercentHeight(100);
    addChild(mPages);
}

// Counts `index` down while it walks over the pages: with 1 and three pages it compares 1, 0 and
// -1 with 0, so the second page is shown. An index of -1 hides them all.
void PropertyForm::showPage(int index) {
    for (const auto& page : mPages->children()) page->setVisible(index-- == 0);
}

PropertyForm::ComponentRef PropertyForm::makeTabsBar(const std::vector<std::string_view>& captionIds) {
    const auto tabs = std::make_shared<base::ObservableList>();
    for (const auto id : captionIds)
        tabs->add(std::make_shared<base::Record>(base::Record{{"label", base::localizedText(id)}}));
    const auto bar = makeMember<stage::ButtonBar>("tabsBar");
    bar->setStyleName("iconsButtonBar");
    bar->setRequireSelection(true);
    bar->setDataProvider(tabs);
    bar->setPercentWidth(100);
    // The bar is captured by reference, since a shared pointer inside its own handler would keep
    // the bar alive. The subscription lives as long as the form whose `this` it uses.
    mTabChange =
        bar->subscribe(stage::change, [this, &tabsBar = *bar](base::Event&) { showPage(tabsBar.selectedIndex()); });

    const auto row = formGroup<stage::HorizontalLayout>(0, {mMargin, 0, mMargin, formGap()});
    row->addChild(bar);
    return row;
}

// Makes an empty list of levels above a row of five buttons. Filling the list and reacting to the
// buttons is left to whoever looks them up by the ids in `editor::Levels`.
PropertyForm::ComponentRef PropertyForm::makeLevelsPage() {
    using editor::Levels;
    using Text = config::ViewResourceId;
    constexpr std::pair<std::string_view, std::string_view> buttons[] = {
        {Levels::selectAll, Text::BtnSelectAll},
        {Levels::clearAll, Text::BtnClearSelection},
        {Levels::add, Text::BtnAdd},
        {Levels::edit, Text::BtnEdit},
        {Levels::remove, "BtnRemoveLevel"}};

    const auto list = makeMember<ui::CheckedList>(Levels::list);
    list->setCheckBySelection(false);
    list->setItemRenderer(stage::factory<NumberValueItemRenderer>());
    list->setPercentWidth(100);
    list->setPercentHeight(100);
    list->setHeight(0);  // it takes the room that there is, however many levels it has

    const auto row =
        formGroup<stage::HorizontalLayout>(stage::byDensity(4, 7, 9), {mMargin, formGap(), mMargin, mMargin});
    for (const auto& [id, textId] : buttons) {
        const auto button = makeMember<ui::FXButton>(id);
        button->setLabel(base::localizedText(textId));
        button->setStyleName("levelButton");
        // The edit button is measured for the longer of its own label and the apply text, so its
        // share has room for either of them.
        const double other = id == Levels::edit ? longestWord(base::localizedText(Text::BtnEditApply)) : 0;
        const double longest = std::max(longestWord(button->label()), other);
        // The numbers serve as weights, as their sum is far above 100: longest words of 6 and 3
        // characters give 700 and 400. The added 1 keeps a button with an empty label from getting
        // no share.
        button->setPercentWidth(100 * (longest + 1));  // their shares of a narrow row
        // Lets a button become narrower than its label would ask for. Otherwise long labels could
        // push the row beyond the page.
        button->setMinWidth(0);
        row->addChild(button);
    }

    const auto page = formGroup<stage::VerticalLayout>(0);
    page->addChild(formSeparator());
    page->addChild(list);
    page->addChild(row);
    return page;
}

PropertyForm::ComponentRef PropertyForm::makeFieldsPage(const PropertySheet::Tab& tab) {
    const auto column = formGroup<stage::VerticalLayout>(formGap(), {mMargin, 0, mMargin, mMargin});
    for (const auto& section : tab.sections) {
        // Compares addresses, not contents, so each section but the first gets a line above it,
        // even if two sections are alike.
        if (&section != &tab.sections.front()) column->addChild(formSeparator());
        if (!section.headingId.empty()) {
            column->addChild(formLabel(base::localizedText(section.headingId, {std::string(section.headingValue)}),
                                       "propertyHeading"));
        }
        // Takes the fields in pairs. Three fields give the rows (0, 1) and (2, empty); the empty
        // group holds the second column, so the last field does not stretch over the full width.
        for (std::size_t first = 0; first < section.fields.size(); first += 2) {
            const auto row = formGroup<stage::HorizontalLayout>(stage::byDensity(15, 22, 30));
            row->addChild(makeCell(section.fields[first]));
            const bool hasSecond = first + 1 < section.fields.size();
            row->addChild(hasSecond ? makeCell(section.fields[first + 1]) : formGroup<stage::VerticalLayout>(0));
            column->addChild(row);
        }
    }
    // The column sits in a scroller, so fields that do not fit the height of the page can still be
    // reached.
    const auto scroller = stage::make<ui::SafeScroller>();
    scroller->setViewport(column);
    return scroller;
}

PropertyForm::ComponentRef PropertyForm::makeCell(const PropertySheet::Field& field) {
    // A colour picker keeps its own width and stands a little apart from its caption. The other
    // controls fill their cell.
    const bool isColour = std::holds_alternative<editor::Colour>(field.editor);
    const auto cell = formGroup<stage::VerticalLayout>(isColour ? stage::byDensity(4, 7, 9) : 0);
    cell->setMinWidth(0);  // both columns are equally wide
    const auto caption = base::localizedText(field.captionId);
    const auto control = makeControl(field);
    // A check box carries the caption itself, so its cell gets no label above. The class of the
    // control decides this, not the kind of editor.
    if (auto* check = dynamic_cast<ui::FXCheckBox*>(control.get()))
        check->setLabel(caption);
    else
        cell->addChild(formLabel(caption, "formCaption"));
    if (auto* combo = dynamic_cast<ui::FXComboBox*>(control.get())) combo->setCaption(caption);
    if (!isColour) control->setPercentWidth(100);
    control->setMinWidth(0);
    cell->addChild(control);
    return cell;
}

// The alternative held by the field picks the control class through its `Control` alias. A new
// kind of editor therefore needs that alias, and the full class must be included here.
PropertyForm::ComponentRef PropertyForm::makeControl(const PropertySheet::Field& field) {
    return std::visit(
        [&]<class Editor>(const Editor&) -> ComponentRef { return makeMember<typename Editor::Control>(field.id); },
        field.editor);
}

}  // namespace mobile
