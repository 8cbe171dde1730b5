#pragma once

namespace Inkleaf {

/// The testers' tools in test mode. There are none yet.
struct QASupportManager {
  static void Instantiate() {}
};

}  // namespace Inkleaf
