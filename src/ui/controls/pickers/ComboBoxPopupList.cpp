#include "ui/controls/pickers/ComboBoxPopupList.h"

#include <algorithm>

#include "base/Context.h"
#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "stage/BackKey.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/controls/pickers/ComboListItemRenderer.h"

namespace ui {

namespace {

// In the order of opening; those that have left the stage since don't count.
struct OpenComboLists {
    std::vector<std::weak_ptr<ComboBoxPopupList>> lists;
};

constexpr std::chrono::milliseconds timeToSeeTheChoice{100};

}  // namespace

ComboBoxPopupList::ComboBoxPopupList() {
    addStyleType("ComboBoxPopupList");
    mComplete = subscribe(stage::creationComplete, [this](base::Event&) { opened(); });
}

void ComboBoxPopupList::setTarget(IComboListTarget* target) {
    mTarget = target;
    if (mTarget || !mList) return;
    mList->setLabelFunction({});
    mList->setDataProvider(nullptr);
}

void ComboBoxPopupList::close() {
    const auto keepAlive = shared_from_this();
    setTarget(nullptr);
    mWhileOpen.clear();
    if (stage()) stage()->popups().remove(*this);
}

void ComboBoxPopupList::closeTarget() {
    if (mTarget) mTarget->closeList();
}

void ComboBoxPopupList::closeAll() {
    const auto open = base::Context::current().get<OpenComboLists>().lists;
    for (auto each = open.rbegin(); each != open.rend(); ++each) {
        if (auto list = each->lock(); list && list->stage()) list->closeTarget();
    }
}

void ComboBoxPopupList::opened() {
    auto& open = base::Context::current().get<OpenComboLists>().lists;
    std::erase_if(open, [](auto& each) { return each.expired() || !each.lock()->stage(); });
    open.push_back(std::static_pointer_cast<ComboBoxPopupList>(shared_from_this()));
    mWhileOpen += stage()->subscribe(stage::mouseDown, this, &ComboBoxPopupList::pressed);
    stage::takeBackKey(*stage(), *this, mWhileOpen, [this] { closeTarget(); });
}

void ComboBoxPopupList::pressed(stage::PointerEvent& press) {
    if (!stage() || backgroundBox().contains(globalToLocal(press.point))) return;
    press.stopAtOnce();
    closeTarget();
}

// ---- parts

void ComboBoxPopupList::partAdded(const stage::SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    if (part == mList) {
        mTap = mList->subscribe(stage::click, [this](stage::PointerEvent&) { rowTapped(); });
        if (mTarget) fillList();
    } else if (part == mCancelButton) {
        mCancelButton->setLabel(base::localizedText(config::DialogResourceId::BtnCancel));
        mCancel = mCancelButton->subscribe(stage::click, [this](stage::PointerEvent&) { closeTarget(); });
    } else if (part == mTitle && mTarget) {
        mTitle->setText(mTarget->caption());
    }
}

void ComboBoxPopupList::partRemoved(const stage::SkinPartBase& part) {
    if (part == mList) {
        mTap.end();
        mList->setLabelFunction({});
        mList->setDataProvider(nullptr);
    }
    if (part == mCancelButton) mCancel.end();
    SkinnableComponent::partRemoved(part);
}

void ComboBoxPopupList::fillList() {
    const auto items = mTarget->items();
    const int count = items ? static_cast<int>(items->length()) : 0;
    const auto renderer = mTarget->listItemRenderer();
    mList->setRequestedRowCount(std::min(count, mTarget->maxVisibleRowCount()));
    mList->setUseVirtualLayout(mTarget->useVirtualLayout());
    mList->setItemRenderer(renderer ? renderer : stage::factory<ComboListItemRenderer>());
    mList->setLabelFunction(mTarget->itemLabelFunction());
    mList->setDataProvider(items);
    mList->setSelectedItem(mTarget->selectedItem());
    if (const int selected = mList->selectedIndex(); selected >= 0) {
        mList->callLater(
            [list = mList.get(), selected] { list->ensureIndexIsVisible(static_cast<std::size_t>(selected)); });
    }
}

void ComboBoxPopupList::rowTapped() {
    if (!mTarget || !stage()) return;
    mTap.end();
    mList->setPointerChildren(false);  // what was picked stays picked
    mClosing = stage()->loop().after(timeToSeeTheChoice, [this] { closeTarget(); });
    // A row that left the list under the finger takes no choice away.
    if (const auto picked = mList->selectedItem()) mTarget->pick(picked);
}

}  // namespace ui
