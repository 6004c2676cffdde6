// A combo box whose items are LineSamples. Drive it with a StyleComboBoxController or a WidthComboBoxController.
#pragma once

#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {

class LineSampleComboBox : public ui::FXComboBox {
public:
    LineSampleComboBox();
};

}  // namespace mobile
