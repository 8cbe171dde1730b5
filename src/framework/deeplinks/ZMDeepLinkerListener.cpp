/*
 * Looks for a stored link whenever the focus changes, gained or lost, and raises an event if there
 * is one and the framework is not on screen.
 */
#include "framework/deeplinks/ZMDeepLinkerListener.h"

#include "common/log/ZMLogger.h"
#include "engine/files/Preferences.h"
#include "framework/ZMBase.h"
#include "framework/deeplinks/ZMDeepLinker.h"

namespace ZM::Base {

void ZMDeepLinkerListener::OnFocus(bool) {
  const bool hasData = ZMDeepLinker::HasAccessPointData();
  ZMLogger::Log("<color=orange>ZMDeepLinkerListener</color>",
                fmt::format(" has access point data: {}", hasData ? "True" : "False"));
  // Nothing is removed here, so a link skipped now can still be found later.
  if (!hasData || ZMBase::IsOnScreen()) return;
  ZMLogger::Log("ZMDeepLinkerListener",
                "Has access point data: True || " + engine::Preferences::Text(ZMDeepLinker::AccessPointKey));
  OnFindAccessPointParameterData();
}

}  // namespace ZM::Base
