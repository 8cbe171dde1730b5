#pragma once

#include "account/panels/ZMAccountUIGenericPopup.h"

namespace ZM::Account {

class Visit;

/// Opens a popup with these buttons for a step. The back key presses the last of them.
void OpenPopup(Visit& visit, const ZMAccountUIGenericPopupConfig& config);
/// One that lies over whatever comes next, and goes by itself.
void OpenPopupForNextPage(const ZMAccountUIGenericPopupConfig& config);

}  // namespace ZM::Account
