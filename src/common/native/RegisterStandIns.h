#pragma once

namespace Inkleaf {

/// Puts a stand-in behind each native class that the application calls.
void RegisterStandIns();

}  // namespace Inkleaf
