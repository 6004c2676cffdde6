// A stage with the look of this folder, and the smallest things that a detailed list is configured with.
#pragma once

#include "base/Record.h"
#include "stage/TestStage.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/lists/IListItemLabelFormatter.h"
#include "ui/lists/IListItemLayout.h"
#include "ui/lists/StyleableTextLabel.h"
#include "ui/skins/UiStyles.h"

namespace ui {

inline base::ItemRef item(std::initializer_list<base::Record::Field> fields) {
    return std::make_shared<base::Record>(base::Record(fields));
}

struct FieldFormatter final : IListItemLabelFormatter {
    void cacheValues(const base::ItemRef&) override { ++rows; }
    std::string format(const base::ItemRef& item, const ListItemDetail& detail) override {
        return item->get(detail.dataField).toText();
    }

    int rows = 0;
};

// Labels side by side, 60 apart; rows 40 high.
struct SideBySide final : IListItemLayout {
    void layoutHeaderLabels(const StyleableTextLabels& labels, double) override { place(labels); }
    void layoutFooterLabels(const StyleableTextLabels& labels, double) override { place(labels); }
    void layoutLabels(IDetailedListItemRenderer& row, bool fullLayout) override {
        full += fullLayout;
        for (int id = 0; auto* label = row.getLabel(id); ++id) label->setX(60 * id);
    }
    base::Size measureItem(IDetailedListItemRenderer&) override { return {0, 40}; }
    static void place(const StyleableTextLabels& labels) {
        for (std::size_t i = 0; i < labels.size(); ++i) labels[i]->setX(60 * static_cast<double>(i));
    }

    int full = 0;
};

struct ListFixture : testing::Test {
    ListFixture() {
        addUiStyles(stage.styles);
        for (const char* image :
             {"lists/row", "lists/selected-2", "lists/header-28", "lists/footer-28", "lists/group"})
            stage.images[image] = {8, 8};
        stage.images["lists/header-28"] = stage.images["lists/footer-28"] = {8, 28};
    }
    std::shared_ptr<DetailedList> makeList(std::size_t rows) {
        auto list = stage::make<DetailedList>();
        list->setDetails({{0, "name"}, {1, "price"}});
        list->setItemLayout(layout);
        list->setLabelFormatter(formatter);
        for (std::size_t i = 0; i < rows; ++i)
            data->add(item({{"name", "row " + std::to_string(i)}, {"price", 10.5}}));
        list->setDataProvider(data);
        list->setWidth(300);
        list->setHeight(200);
        return list;
    }
    static std::string textOf(DetailedList& list, std::size_t row, int field) {
        auto* shown = dynamic_cast<DetailedListItemRenderer*>(list.rendererAt(row));
        auto* label = shown ? shown->getLabel(field) : nullptr;
        return label ? label->text() : "";
    }

    stage::TestStage stage;
    std::shared_ptr<base::ObservableList> data = std::make_shared<base::ObservableList>();
    std::shared_ptr<SideBySide> layout = std::make_shared<SideBySide>();
    std::shared_ptr<FieldFormatter> formatter = std::make_shared<FieldFormatter>();
};

}  // namespace ui
