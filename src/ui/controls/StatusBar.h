// The strip at the bottom of the tablet's screen: panes with a text and perhaps an icon, packed from the right, and
// a button in the room that they leave.
#pragma once

#include <string_view>
#include <vector>

#include "stage/SkinnableComponent.h"
#include "stage/controls/Button.h"

namespace stage {
class TextField;
}

namespace ui {

struct StatusBarPane {
    std::string paneId, label;
    std::shared_ptr<stage::DisplayObject> icon;
};

class StatusBar final : public stage::SkinnableComponent {
public:
    StatusBar() { addStyleType("StatusBar"); }

    const std::vector<StatusBarPane>& panes() const { return mPanes; }
    void setPanes(std::vector<StatusBarPane> panes);
    // Of the first pane with that id, if there is one.
    void setPaneLabel(std::string_view paneId, std::string label);
    void setPaneIcon(std::string_view paneId, std::shared_ptr<stage::DisplayObject> icon);

    stage::Button* actionsButton() const { return mActionsButton.get(); }
    // The panes' texts, in their order; the skin places them.
    const std::vector<std::shared_ptr<stage::TextField>>& labels() const { return mLabels; }

protected:
    void commitProperties() override;

    stage::SkinPart<stage::Button> mActionsButton{*this, "actionsButton", stage::Optional};

private:
    StatusBarPane* find(std::string_view paneId);
    void panesChanged();

    std::vector<StatusBarPane> mPanes;
    std::vector<std::shared_ptr<stage::TextField>> mLabels;
};

}  // namespace ui
