// Opens what lies outside the application: web pages, mail, telephone, the store.
#pragma once

#include <string_view>

namespace base {

class Links {
public:
    virtual ~Links() = default;

    // False if the device has no handler for it, or the scheme is not http, https, mailto, tel, the store's or the
    // partner's.
    virtual bool open(std::string_view url) = 0;
};

}  // namespace base
