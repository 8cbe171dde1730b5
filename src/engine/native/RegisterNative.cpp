#include "engine/fields/RegisterClass.h"
#include "engine/native/Links.h"
#include "engine/native/NativeDialogView.h"
#include "engine/native/NativeDialogs.h"
#include "engine/run/ScriptCommands.h"

using namespace engine;

namespace {

Routine AnswerDialog(ScriptLine line) {
  NativeDialogs::Instance().AnswerNext(line.Text(0));
  co_return;
}

Routine ShowDialogs(ScriptLine) {
  NativeDialogs::Instance().SetPresenter(std::make_shared<DialogsOnScreen>());
  co_return;
}

Routine FollowLink(ScriptLine line) {
  Links::Get().Arrive(line.Text(0));
  co_return;
}

}  // namespace

void RegisterNative() {
  RegisterClasses<NativeDialogView>();
  ScriptCommands::Add(
      {"answer", "CHOICE", "the next dialog of the device's system is answered with this choice", AnswerDialog});
  ScriptCommands::Add({"link", "ADDRESS", "a link arrives from outside", FollowLink});
  ScriptCommands::Add(
      {"dialogs", "", "dialogs of the device's system are shown from here on, to be tapped", ShowDialogs});
}
