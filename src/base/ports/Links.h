// Opens what lies outside the application: web pages, mail, telephone, the store.
#pragma once

#include <string_view>

namespace base {

class Links {
public:
    virtual ~Links() = default;

    // False when the device has nothing for it, or the scheme is none of http, https, mailto, tel, the
    // store's and the partner's.
    virtual bool open(std::string_view url) = 0;
};

}  // namespace base
