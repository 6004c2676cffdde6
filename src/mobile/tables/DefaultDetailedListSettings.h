// The settings of a row that is shown outside a list. The caller sets its texts, layout and styles; what is not set
// stays empty.
#pragma once

#include <memory>
#include <span>
#include <string_view>

#include "ui/lists/IDetailedListSettings.h"
#include "ui/lists/TextStyleRegistry.h"

namespace mobile {

struct RowDetail;

class DefaultDetailedListSettings : public ui::IDetailedListSettings {
public:
    explicit DefaultDetailedListSettings(const stage::Component& view);  // whose styles the texts take
    ~DefaultDetailedListSettings() override;

    const std::vector<ui::ListItemDetail>& details() const override { return mDetails; }
    void setDetails(std::vector<ui::ListItemDetail> details) { mDetails = std::move(details); }
    ui::IListItemLayout* itemLayout() const override { return mItemLayout.get(); }
    const std::shared_ptr<ui::IListItemLayout>& sharedItemLayout() const { return mItemLayout; }
    void setItemLayout(std::shared_ptr<ui::IListItemLayout> layout) { mItemLayout = std::move(layout); }
    const ui::ItemStyleFunction& itemStyleFunction() const override { return mItemStyle; }
    void setItemStyleFunction(ui::ItemStyleFunction function) { mItemStyle = std::move(function); }
    ui::IListItemLabelFormatter* labelFormatter() const override { return mFormatter.get(); }
    void setLabelFormatter(std::shared_ptr<ui::IListItemLabelFormatter> formatter) {
        mFormatter = std::move(formatter);
    }
    ui::IFXController* controller() const override { return mController; }
    void setController(ui::IFXController* controller) { mController = controller; }

    // Sets texts and styles: those of the row in its list, and its details by the table of this kind of row.
    void setTexts(std::vector<ui::ListItemDetail> inList, ui::ItemStyleFunction styleInList,
                  std::span<const RowDetail> details);

    std::shared_ptr<stage::Bitmap> createNormalSkin() override { return nullptr; }
    std::shared_ptr<stage::Bitmap> createOddSkin() override { return nullptr; }
    std::shared_ptr<stage::Bitmap> createEvenSkin() override { return nullptr; }
    std::shared_ptr<stage::Bitmap> createSelectedSkin() override { return nullptr; }

    std::any& rendererCache() override { return mRendererCache; }
    ui::TextStyleRegistry& styleRegistry() override { return mStyleRegistry; }
    bool isItemUpdateDisabled() const override { return false; }

private:
    ui::TextStyleRegistry mStyleRegistry;
    std::vector<ui::ListItemDetail> mDetails;
    std::shared_ptr<ui::IListItemLayout> mItemLayout;
    ui::ItemStyleFunction mItemStyle;
    std::shared_ptr<ui::IListItemLabelFormatter> mFormatter;
    ui::IFXController* mController = nullptr;
    std::any mRendererCache;
};

}  // namespace mobile
