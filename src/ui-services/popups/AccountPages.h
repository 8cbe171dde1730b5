#pragma once

#include "engine/base/Callback.h"
#include "engine/routine/Routine.h"

namespace Inkleaf {

/// Opens the account's pages, also after a start without a connection.
struct AccountPages {
  /// The callback opens them through the account module. While that is offline it only connects again. So a ring covers
  /// the screen until it has, and then the callback is called once more; without a connection a popup says so.
  static engine::Routine Open(engine::Callback<> open);
};

}  // namespace Inkleaf
