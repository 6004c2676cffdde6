// The steps of a trader who edits drawings, on top of a fixture that shows a chart.
#pragma once

#include <gmock/gmock.h>

#include <map>

#include "base/XmlNode.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/ICustomizableChartElement.h"
#include "driver/DirectChart.h"
#include "driver/DrawingSteps.h"
#include "mobile/chart/properties/ElementDialogs.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "stage/controls/List.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {

using Tools = driver::DrawingTools;

// Adds drawing steps to any fixture that offers a client and taps. A test draws with draw(), opens
// a drawing with openDialog() or openList(), changes it through chooseAnother(), tapRow() or
// tick(), and reads the result back from the chart with drawings(), names(), settingsOf() and
// stored(). The base class depends on the template argument, so its members are found only through
// this-> or a qualified name.
template <class Fixture>
class DrawingsTrader : public Fixture {
protected:
    ChartViewController& chartPage() const { return driver::DirectChart::controller(**this); }

    // Time has to pass after the tap before the result is read, so the wait is part of the step
    // and callers can check at once.
    void finishWith(std::string_view buttonId) {
        this->tapControl(buttonId);
        this->advance(1000);
    }
    void submit() { finishWith("FXOKButton"); }
    void draw(const driver::DrawingTool& tool) {
        driver::drawWith(*this, tool);
        submit();
    }
    void openList() { driver::openDrawingList(*this); }
    // Without a tap, which would have to find the drawing.
    void openDialog(std::size_t index = 0) {
        chartPage().saveElements();
        // at() throws when there is no drawing at this index, so a test stops here instead of
        // opening a dialog for nothing.
        showElementProperties(drawings().at(index), chartPage().control(), chartPage().elementsConfig(), false);
        this->advance(1000);
    }

    // On the chart, oldest first.
    std::vector<chart::ElementRef> drawings() const {
        auto all = chartPage().control().elementsManager().getAllElements();
        // Elements that cannot be customized are dropped from the local list, so an index counts
        // drawings only. The list is built anew on each call: once drawing 0 is deleted, the
        // former drawing 1 answers to index 0.
        std::erase_if(all, [](auto& each) { return !dynamic_cast<chart::ICustomizableChartElement*>(each.get()); });
        return all;
    }
    std::vector<std::string> names() const {
        std::vector<std::string> all;
        for (const auto& each : drawings()) all.push_back(each->getName());
        return all;
    }
    template <class Settings = chart::IChartElementSettings>
    Settings& settingsOf(std::size_t index = 0) const {
        // Both casts are to references, so asking for the wrong kind of settings throws
        // std::bad_cast rather than giving null.
        return dynamic_cast<Settings&>(
            *dynamic_cast<chart::ICustomizableChartElement&>(*drawings().at(index)).settings());
    }
    // All that is stored of a drawing, by attribute.
    std::map<std::string, std::string> stored(std::size_t index = 0) const {
        const auto node = base::XmlNode::element("drawing");
        settingsOf(index).saveToXml(*node);
        std::map<std::string, std::string> values{{"name", drawings().at(index)->getName()}};
        for (const auto& [name, value] : node->attributes()) values[name] = value;
        // Levels are a child node and not an attribute, so the loop above misses them; their text
        // goes in as one more value to let a plain map comparison cover them.
        if (const auto levels = node->child("levels")) values["levels"] = levels->toText();
        return values;
    }

    template <class T>
    std::vector<T*> all(stage::DisplayObject& parent) const {
        // The pointers are borrowed from the tree under the parent, so use them before a tap can
        // close the popup they belong to.
        std::vector<T*> found;
        this->collect(parent, found);
        return found;
    }
    // Taps the row above the selected one in the open list, or the second row.
    void chooseAnother(std::string_view comboId) {
        this->tapControl(comboId);
        auto& list = *all<stage::List>(*all<ui::ComboBoxPopupList>(**this).at(0)).at(0);
        const int selected = list.selectedIndex();
        // The result always differs from the selection: from 3 it goes to 2, from 0 to 1, and with
        // nothing selected (-1) also to 1. Two calls that start at row 0 therefore end at row 0
        // again.
        this->tap(list.rendererAt(static_cast<std::size_t>(selected > 0 ? selected - 1 : 1))->component());
        this->advance(500);
    }
    stage::Component& rowOf(std::string_view listId, std::size_t index) const {
        return this->template control<stage::List>(listId).rendererAt(index)->component();
    }
    void tapRow(std::string_view listId, std::size_t index) {
        // The point is counted from the row's own corner. At 200 it lies well to the right of the
        // place at 20 that tick() uses, so the row opens instead of being ticked.
        this->tap(rowOf(listId, index).localToGlobal(stage::Point{200, 20}));
        this->advance(1000);
    }
    void tick(std::string_view listId, std::size_t index) {
        this->tap(rowOf(listId, index).localToGlobal(stage::Point{20, 20}));
        this->advance(500);
    }
};

}  // namespace mobile
