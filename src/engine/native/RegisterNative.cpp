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
  ScriptCommands::Add({"answer", "CHOICE", "answers the device's next dialog with this choice", AnswerDialog});
  ScriptCommands::Add({"link", "ADDRESS", "opens a link from outside", FollowLink});
  ScriptCommands::Add({"dialogs", "", "from here on, the device's dialogs are shown and must be tapped", ShowDialogs});
}
