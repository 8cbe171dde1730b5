#pragma once

namespace Inkleaf {

/// The diagnostics entry of the parents' centre. The centre takes no entries yet.
struct ZMDiagnostics {
  static void Initialize() {}
};

}  // namespace Inkleaf
