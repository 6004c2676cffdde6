// The sounds that a host offers for alerts.
#pragma once

#include <cstddef>
#include <string>

namespace chart {

struct SoundInfo {
    const std::string id;
    const std::string name;   // shown to the trader
    const std::string sound;  // the name of the resource to play
};

class ISoundCollection {
public:
    virtual ~ISoundCollection() = default;

    virtual std::size_t length() const = 0;
    virtual const SoundInfo& getSound(std::size_t index) const = 0;
};

}  // namespace chart
