#include "devtools/commands/Commands.h"
#include "devtools/playgrounds/TouchPlayground.h"
#include "devtools/playgrounds/WritingPlayground.h"
#include "devtools/rehearsal/Rehearsal.h"
#include "devtools/rehearsal/StageRehearsal.h"
#include "engine/fields/RegisterClass.h"

void RegisterDevtools() {
  using namespace Inkleaf;
  engine::RegisterClasses<Rehearsal, StageRehearsal, TouchPlayground, WritingPlayground>();
  AddAccountCommands();
  AddAccountPageCommand();
  AddColouringCommands();
  AddFilmCommands();
  AddLockCommands();
  AddOpenPageCommand();
  AddOutlinesCommand();
  AddPlayerCommands();
  AddPracticeCommands();
  AddSoundCommands();
  AddSpeechCommands();
  AddSpinCommand();
  AddStandInCommand();
  AddTestModeCommands();
  AddTraceCommand();
  AddWeChatCommands();
  AddStartCommands();  // last: it wraps some of the others
}
