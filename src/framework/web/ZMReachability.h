#pragma once

namespace ZM::Base {

/// Whether the user lets the application use mobile data. Only some devices tell.
struct ZMReachability {
  enum class ZMCellularDataState { Unknown, Restricted, Unrestricted };

  static void Initialize() {}
  static ZMCellularDataState GetCellularDataState() { return ZMCellularDataState::Unknown; }
};

}  // namespace ZM::Base
