#pragma once

#include "account/panels/ZMAccountUIGenericPopup.h"

namespace ZM::Account {

class Visit;

/// Opens a popup with these buttons for a step. The back key activates the last of them.
void OpenPopup(Visit& visit, const ZMAccountUIGenericPopupConfig& config);
/// The same with "OK" and "Cancel".
void AskParent(Visit& visit, ZMAccountUIGenericPopupConfig question, engine::Callback<> confirmed,
               engine::Callback<> canceled = {});
/// After a sign-in or a log-out: while this device's storage can't be written, a parent who is signed in is told that
/// the next start won't know of it.
void FinishSignIn();
/// While the desktop's credential store keeps the token of a signed-in family to itself, a parent is asked to unlock
/// it.
void AskForLockedToken();
/// The backend has refused the family's token with this code, and the family is about to be signed out.
void TellEndOfSignIn(int code);
/// After a log-out: calls back once this device holds nothing of the family any more. While its storage can't be
/// written a parent is asked to free some space, and may give up: false.
void FinishLogOut(const engine::Callback<bool>& ended);
/// After a deletion: signs the family out, and says that its account is gone.
void SayFarewell(Visit& visit, engine::Callback<> confirmed);
/// A popup that stays over the next page, and closes by itself.
void OpenPopupForNextPage(const ZMAccountUIGenericPopupConfig& config);

}  // namespace ZM::Account
