// The kind of a trading database; on a CFD database each instrument has its own distances and margins.
#pragma once

namespace model {

enum class DatabaseType { Forex, Main };

}  // namespace model
