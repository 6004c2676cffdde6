#include "base/ObservableList.h"
#include "base/Record.h"
#include "gallery/Page.h"
#include "ui/controls/MobileComboBox.h"

namespace gallery {

namespace {

using stage::make;

std::shared_ptr<base::ObservableList> entries(std::initializer_list<std::vector<base::Record::Field>> records) {
    auto list = std::make_shared<base::ObservableList>();
    for (const auto& fields : records) list->add(std::make_shared<base::Record>(fields));
    return list;
}

std::shared_ptr<ui::MobileComboBox> combo(std::shared_ptr<base::ObservableList> items, std::string caption) {
    auto result = make<ui::MobileComboBox>();
    result->setCaption(std::move(caption));
    result->setItems(std::move(items));
    result->setSelectedItem(result->items()->at(0));
    result->setPercentWidth(100);
    return result;
}

void addCombos(stage::Group& column) {
    const auto types = entries({{{"label", "Market range"}}, {{"label", "At market"}}, {{"label", "Entry"}}});
    const auto amounts = entries({{{"label", "50K"}}, {{"label", "100K"}}, {{"label", "250K"}}, {{"label", "1M"}}});
    auto lists = row(30);
    lists->addChild(combo(types, "Order type"));
    auto off = combo(types, "Order type");
    off->setEnabled(false);
    lists->addChild(off);
    column.addChild(lists);

    auto fields = row(30);
    auto amount = combo(amounts, "Amount");
    amount->setEditable(true);
    fields->addChild(amount);
    auto edited = combo(amounts, "Amount");
    edited->setEditable(true);
    edited->setDisplayFocus(true);
    fields->addChild(edited);
    column.addChild(fields);
}

}  // namespace

void addControlSections(Sections& sections) { sections.push_back({"Combo boxes", addCombos}); }

}  // namespace gallery
