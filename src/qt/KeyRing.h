// The secrets of this program in the desktop's key ring. Each call may open a window of the desktop, which asks its
// user for a password.
#pragma once

#include <functional>
#include <string>

namespace qt {

class KeyRing {
public:
    enum class Answer {
        done,
        missing,  // nothing has this name
        refused   // by its owner, or by a fault
    };
    using Read = std::function<void(Answer, const std::string& secret)>;
    using Done = std::function<void(bool)>;

    virtual ~KeyRing() = default;

    // Call it first. False if the desktop has no key ring. Asks nothing.
    virtual bool find() = 0;

    // The callbacks run later: the user may leave the question open for minutes.
    virtual void read(const std::string& name, Read answer) = 0;
    virtual void write(const std::string& name, const std::string& secret, Done done) = 0;

    std::function<void()> onUnlocked;  // for any program
};

}  // namespace qt
