/*
 * Registers the console's classes with the engine, so that code such as
 * DeveloperConsole::AddCommands can make them by their interface.
 */
#include "engine/fields/RegisterClass.h"
#include "qa/console/DeveloperConsole.h"
#include "qa/console/FPSReadOut.h"
#include "qa/console/ZMBaseConsoleCommands.h"
#include "qa/console/ZMBaseTestModeListener.h"

void RegisterConsole() {
  using namespace ZM::Base;
  engine::RegisterClasses<DeveloperConsole, ZMBaseConsoleCommands, ZMBaseTestModeListener>();
  engine::RegisterClasses<ZMCommon::ZMZumoDebugConsole, ZMCommon::FPSReadOut>();
}
