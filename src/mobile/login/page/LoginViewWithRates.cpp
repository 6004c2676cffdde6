/*
 * Builds the login forms of phone and tablet from the same controls, arranged by two different
 * grid layouts. Each constructor hands the sizes for the screen's density to the base class, lets
 * fillForm put the controls into a new grid, gives that grid its layout, and passes it to
 * buildPage. The layouts refer to controls by their ids, so an id here must match one that
 * fillForm gives.
 */
#include "mobile/login/page/LoginViewWithRates.h"

#include "stage/styles/ByDevice.h"
#include "ui/controls/GridContainer.h"

namespace mobile {

namespace {

// Used as a negative left padding, which moves the label out so that its text, not its edge, lines
// up with the form.
constexpr double captionInset = 2;  // between a label's edge and its text

// The connection list, and the button of the connection editor.
void addConnectionCells(ui::GridRowLayout& row, double gap) {
    row.percentWidth = 100;
    row.items.push_back({.componentId = "connectionsCombo", .percentWidth = 100});
    row.items.push_back({.componentId = "editConnectionsButton", .padding = {gap, 0, 0, 0}});
}

ui::GridLayoutInfo captionsBeside(double gap) {
    const auto caption = [gap](const char* id) {
        return ui::GridItemLayout{.componentId = id, .padding = {-captionInset, 0, gap * 1.25, 0}};
    };
    // The connection row has three cells: caption, list and button. A field in the other rows
    // therefore spans the last two.
    const auto field = [](const char* id, base::Insets padding = {}) {
        return ui::GridItemLayout{.componentId = id, .colSpan = 2, .padding = padding};
    };
    ui::GridRowLayout connection{.items = {caption("connectionLabel")}};
    addConnectionCells(connection, gap);
    // With a row gap of 10, the check box gets -6 above and -2 below, which draws it closer to its
    // neighbours, and the login button gets 10 more above. The empty first cell keeps the check
    // box in the field column.
    return {
        .verticalGap = gap,
        .padding = {0, stage::byDensity(17.0, 0.0, 35.0), 0, 0},
        .rows = {
            connection,
            {.items = {caption("loginLabel"), field("loginEdit")}},
            {.items = {caption("passwordLabel"), field("passwordEdit")}},
            {.items = {{}, field("savePasswordCheck", {0, -0.6 * gap, 0, -0.2 * gap})}},  // higher than it looks
            {.items = {caption("languageLabel"), field("languagesCombo")}},
            {.items = {{.componentId = "loginButton", .colSpan = 3, .padding = {0, gap, 0, 0}}}}}};
}

ui::GridLayoutInfo captionsAbove(double gap) {
    const auto whole = [](const char* id, base::Insets padding = {}) {
        return ui::GridRowLayout{.items = {{.componentId = id, .colSpan = 2, .padding = padding}}};
    };
    // The grid's own gap is zero here, so that a caption sits right on its field. The distance
    // between groups comes from this top padding instead.
    const base::Insets caption{-captionInset, gap, 0, 0};
    ui::GridRowLayout connection;
    addConnectionCells(connection, gap);
    return {.verticalGap = 0,
            .rows = {whole("connectionLabel", {-captionInset, 0, 0, 0}), connection, whole("loginLabel", caption),
                     whole("loginEdit"), whole("passwordLabel", caption), whole("passwordEdit"),
                     whole("savePasswordCheck", {0, gap / 2, 0, 0}), whole("languageLabel", caption),
                     whole("languagesCombo"), whole("loginButton", {0, 2 * gap, 0, 0})}};
}

}  // namespace

phone::LoginViewWithRates::LoginViewWithRates()
    : LoginView(stage::byDensity<Sizes>({260, 20, 10, 15, "login/logo@40", 135},
                                        {350, 30, 15, 30, "login/logo@60", 270},
                                        {521, 40, 20, 30, "login/logo@80", 270})) {
    auto form = stage::make<ui::GridContainer>();
    fillForm(*form);
    form->setConstraints(captionsBeside(mSizes.rowGap));
    // Must stay last: the move leaves `form` empty.
    buildPage(std::move(form));
}

tablet::LoginViewWithRates::LoginViewWithRates()
    : LoginView(stage::byDensity<Sizes>({270, 20, 10, 35, "login/logo@60"}, {270, 20, 10, 35, "login/logo@60"},
                                        {540, 40, 20, 70, "login/logo@120"})) {
    auto form = stage::make<ui::GridContainer>();
    fillForm(*form);
    form->setConstraints(captionsAbove(mSizes.rowGap));
    buildPage(std::move(form));
}

}  // namespace mobile
