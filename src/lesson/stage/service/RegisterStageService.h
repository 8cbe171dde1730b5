#pragma once


namespace ZM::LK::Core {

/// The stage itself: its hosts, board, backgrounds, effects and hints.
void RegisterStageService();

}  // namespace ZM::LK::Core
