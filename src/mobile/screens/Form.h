// The fields of a dialog without its frame, so that the phone's page and the tablet's popup show the same ones. The
// view that shows a form declares the form's controls as its own members.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "stage/Group.h"

namespace mobile {

class Form : public stage::Group {
public:
    using Part = std::shared_ptr<stage::Component>;
    struct Member {
        std::string id;
        Component* component;
    };

    const std::string& title() const { return mTitle; }
    const std::vector<Member>& members() const { return mMembers; }

protected:
    void setTitleText(std::string_view textId);

    // Creates a control under the id that the dialog's controller asks for. The caller adds it to the form.
    template <class Control>
    std::shared_ptr<Control> control(std::string_view id) {
        auto made = stage::make<Control>();
        made->setId(std::string(id));
        expose(id, *made);
        return made;
    }
    Part checkBox(std::string_view id, std::string_view textId);
    void expose(std::string_view id, Component& component) { mMembers.push_back({std::string(id), &component}); }

private:
    std::string mTitle;
    std::vector<Member> mMembers;
};

}  // namespace mobile
