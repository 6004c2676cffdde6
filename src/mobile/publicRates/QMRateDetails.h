// The row of a symbol before login: the public feed knows no rollover, margin or pip cost.
#pragma once

namespace mobile {

class RowDetailsController;

// For the controller of a symbol's row, after its view has been set and before it is initialized.
void replaceCostsByLoginNote(RowDetailsController& controller);

}  // namespace mobile
