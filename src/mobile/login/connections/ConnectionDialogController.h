// Edits the label, the name and the address of one stored connection, or adds one. Its other fields stay as they
// are.
#pragma once

#include <memory>
#include <string>

#include "base/Record.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class ConnectionDialogController final : public ui::DialogControllerBase, private ApplicationAccess {
public:
    // Set it before the page is shown. Without a key the page adds a connection.
    void setConnectionKey(std::string key) { mKey = std::move(key); }

protected:
    void initialize() override;
    void onOK() override;

private:
    std::shared_ptr<base::Record> copyOfConnection() const;

    std::string mKey;
};

}  // namespace mobile
