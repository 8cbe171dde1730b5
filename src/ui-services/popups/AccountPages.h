#pragma once

#include "engine/base/Callback.h"
#include "engine/routine/Routine.h"

namespace Inkleaf {

/// Opens the account's pages, even if the application was started offline.
struct AccountPages {
  /// `open` has to open the pages with the account module. If the module is offline, that call only starts to connect.
  /// Then this shows a loading ring until the module is connected, and calls `open` again. If that fails, a popup tells
  /// the user.
  static engine::Routine Open(engine::Callback<> open);
};

}  // namespace Inkleaf
