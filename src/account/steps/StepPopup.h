#pragma once

#include "account/panels/ZMAccountUIGenericPopup.h"

namespace ZM::Account {

class Visit;

/// Opens a popup with these buttons for a step. The back key presses the last of them.
void OpenPopup(Visit& visit, const ZMAccountUIGenericPopupConfig& config);
/// The same with "OK" and "Cancel".
void AskParent(Visit& visit, ZMAccountUIGenericPopupConfig question, engine::Callback<> confirmed,
               engine::Callback<> canceled = {});
/// One that lies over whatever comes next, and goes by itself.
void OpenPopupForNextPage(const ZMAccountUIGenericPopupConfig& config);

}  // namespace ZM::Account
