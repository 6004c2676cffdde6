// Shows who is logged in, and to which connection.
#pragma once

#include "stage/Group.h"
#include "stage/text/Label.h"

namespace mobile {

class SettingsStatusBar final : public stage::Group {
public:
    SettingsStatusBar();

    void setLoginName(std::string name) { mLogin->setText(std::move(name)); }
    void setConnectionName(std::string name) { mConnection->setText(std::move(name)); }

protected:
    void updateDisplayList(double width, double height) override;

private:
    std::shared_ptr<stage::Label> addField(std::string_view captionId);  // returns the label of the value

    std::shared_ptr<stage::Label> mLogin, mConnection;
};

}  // namespace mobile
