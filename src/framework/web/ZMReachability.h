#pragma once

namespace ZM::Base {

/// Whether the user allows the application to use mobile data. Only some devices provide this.
struct ZMReachability {
  enum class ZMCellularDataState { Unknown, Restricted, Unrestricted };

  static void Initialize() {}
  static ZMCellularDataState GetCellularDataState() { return ZMCellularDataState::Unknown; }
};

}  // namespace ZM::Base
