#include <memory>
#include <vector>

#include <gmock/gmock.h>

#include "base/Record.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/lists/EditableListViewBase.h"
#include "mobile/lists/EditableListViewControllerBase.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/controls/FXButton.h"
#include "ui/lists/EditModeEvent.h"
#include "ui/lists/EditableListController.h"

namespace mobile {
namespace {

struct FruitList final : ui::EditableListController {
    using EditableListController::EditableListController, EditableListController::removeCheckedItems;

    void initialize() override {
        EditableListController::initialize();
        auto rows = std::make_shared<base::ObservableList>();
        for (const char* name : {"Apple", "Pear", "Plum"})
            rows->add(std::make_shared<base::Record>(base::Record{{"displayName", name}, {"checked", false}}));
        list().setDataProvider(rows);
    }
};

struct FruitView final : EditableListViewBase {
    FruitView() {
        std::vector<std::shared_ptr<Component>> buttons;
        for (const char* id : {"editButton", "doneButton", "selectAllButton"}) {
            buttons.push_back(stage::make<ui::FXButton>());
            buttons.back()->setId(id);
            buttons.back()->setWidth(100);
            declareMember(id, buttons.back().get());
        }
        setActionContent(buttons);
    }
};

struct FruitPage final : EditableListViewControllerBase {
    std::shared_ptr<ui::EditableListController> createListController() override {
        return fruit = std::make_shared<FruitList>(*get<ui::CheckedList>("list"));
    }
    std::shared_ptr<FruitList> fruit;
};

class EditableList : public TraderOnPhone {
protected:
    EditableList() {
        start();
        acceptAgreement();
        auto& navigator = TradingApplication::instance().view().navigator();
        mOpened = navigator.subscribe(ui::EditModeEvent::EDIT_ITEM, [this](auto&) { ++opened; });
        mSwitched = navigator.subscribe(ui::EditModeEvent::EDIT_LIST, [this](auto&) { ++switched; });
        navigator.push(stage::viewClass<FruitView>(), page);
        settle();
    }

    const std::shared_ptr<FruitPage> page = std::make_shared<FruitPage>();
    int opened = 0, switched = 0;
    base::Subscription mOpened, mSwitched;
};

TEST_F(EditableList, ATapOpensARowOnlyOutsideEditMode) {
    tapText("Pear");
    EXPECT_EQ(opened, 1);
    tapControl("editButton");
    EXPECT_TRUE(page->fruit->isSelectionEmpty());
    tapText("Plum");
    EXPECT_TRUE(page->hasCheckedItems());
    tapControl("doneButton");
    EXPECT_TRUE(page->fruit->isSelectionEmpty());
    EXPECT_FALSE(page->hasCheckedItems());
    EXPECT_EQ(opened, 1);
    EXPECT_EQ(switched, 2);
}

TEST_F(EditableList, TickedRowsAreRemovedInListOrder) {
    tapControl("editButton");
    tapControl("selectAllButton");
    tapText("Pear");
    const auto removed = page->fruit->removeCheckedItems();
    settle();
    ASSERT_EQ(removed.size(), 2u);
    EXPECT_EQ(removed[0]->get("displayName").toText(), "Apple");
    EXPECT_THAT(visibleTexts(control("list")), testing::ElementsAre("Pear"));
}

}  // namespace
}  // namespace mobile
