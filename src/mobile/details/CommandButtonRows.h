// Where the command buttons of a page stand: in rows that span the whole width.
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
    // So many in each row. None where they are too wide for that, or don't count all buttons.
    static CommandButtonRows counted(const std::vector<double>& widths, double room, double gap,
                                     const std::vector<std::size_t>& counts);

private:
    void addRow(const std::vector<double>& widths, double room, double gap);
};

}  // namespace mobile
