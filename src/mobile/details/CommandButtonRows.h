// Arranges the command buttons of a page in rows that span the whole width.
#pragma once

#include <cstddef>
#include <vector>

namespace mobile {

struct CommandButtonRows {
    struct Place {
        std::size_t row;
        double x, width;
    };
    std::vector<Place> places;  // in the order of the buttons
    std::size_t rowCount = 0;

    // Each row takes as many as fit into the room.
    static CommandButtonRows flowing(const std::vector<double>& widths, double room, double gap);
    // With the given number of buttons in each row. Empty if they do not fit, or the numbers do not add up to all
    // buttons.
    static CommandButtonRows counted(const std::vector<double>& widths, double room, double gap,
                                     const std::vector<std::size_t>& counts);

private:
    void addRow(const std::vector<double>& widths, double room, double gap);
};

}  // namespace mobile
