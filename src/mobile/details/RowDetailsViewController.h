// The controller of a page about one row: it shows the row and its updates, offers the commands that the trader may
// give for it, and can switch to another row of the same table.
//
//     auto details = std::make_shared<TradeDetailsPhoneViewController>();
//     details->setEnvironment(environment());
//     details->setRow(position);
//     navigator.push(stage::viewClass<TradeDetailsPhoneView>(), details);
//
// Each table has a subclass, which defines how its rows look and which commands they have.
#pragma once

#include "mobile/details/CommandButton.h"
#include "mobile/details/DetailsChart.h"
#include "mobile/pages/ViewControllerBase.h"
#include "mobile/screens/IFXItemViewController.h"
#include "mobile/screens/Screen.h"
#include "model/rows/IRowsCollectionListener.h"

namespace model {
enum class Feature;
class ITableView;
}  // namespace model

namespace mobile {

class RowDetailsController;
class RowDetailsLayoutController;
class RowDetailsView;
struct ChartContainerCommandEvent;

class RowDetailsViewController : public ViewControllerBase,
                                 public virtual IFXItemViewController,
                                 public model::IRowsCollectionListener {
public:
    using ViewControllerBase::ViewControllerBase;

    const model::RowRef& row() const { return mRow; }
    void setRow(model::RowRef row) { mRow = std::move(row); }  // before the page is shown
    void selectRow(model::RowRef row);                         // of the same table, while it is shown
    base::ItemRef item() const override { return mRow; }
    void setItem(base::ItemRef item) override { mRow = std::dynamic_pointer_cast<model::Row>(item); }

    // The table view of the list beside the page; null if the page covers the list.
    const std::shared_ptr<model::ITableView>& listTableView() const { return mListTableView; }
    void setListTableView(std::shared_ptr<model::ITableView> view) { mListTableView = std::move(view); }
    // The table's shared view, while the page is shown.
    const std::shared_ptr<model::ITableView>& tableView() const { return mTableView; }
    RowDetailsView& detailsView() const;  // while it is bound
    DetailsChart& chart() { return mChart; }
    virtual bool canChangeStopLimit(bool /*isStop*/) const { return false; }  // of the row, now

    void initialize() override;
    void onInitializeComplete() override;
    void loadSettings() override;
    void activate() override;
    void finalize() override;
    void update() { updateContent(); }
    void leave();  // closes the page, if it is on top

    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef& row) override {
        if (row == mRow) updateContent();
    }
    void onRowRemoved(const model::RowRef&) override {}

protected:
    using CommandButtons = std::vector<CommandButton>;

    virtual std::shared_ptr<RowDetailsController> createController() = 0;  // with its view set
    virtual std::shared_ptr<RowDetailsLayoutController> createLayoutController() { return nullptr; }
    virtual CommandButtons buildControlButtons() { return {}; }     // called again for each row
    virtual void setupRowContent() {}                               // such as the title
    virtual void executeCommand(std::string_view /*commandId*/) {}  // opens a dialog
    virtual void updateContent() {}                                 // the row has changed

    void activateView() override { mChart.activateView(); }
    void giveCommand(std::string_view commandId);  // by a tap, on a button or elsewhere

    void setControlButtonText(std::string_view id, std::string text) const;
    bool isFeatureEnabled(model::Feature feature) const;  // for the row and the selected account
    std::string formatRate(double rate) const;            // in the format of the row's instrument
    void showDialog(const std::shared_ptr<ui::IFXDialogController>& dialog);

private:
    bool isFirstToLeave();

    model::RowRef mRow;
    std::shared_ptr<model::ITableView> mListTableView, mTableView;
    std::shared_ptr<RowDetailsController> mRowController;
    std::shared_ptr<RowDetailsLayoutController> mLayoutController;
    DetailsChart mChart{*this};
    base::Subscription mCommand, mRowChange;
};

}  // namespace mobile
