#pragma once

namespace Inkleaf {

// Each adds the script commands of one subject. RegisterDevtools() calls them all.
void AddAccountCommands();
void AddAccountPageCommand();
void AddColouringCommands();
void AddFilmCommands();
void AddLockCommands();
void AddOpenPageCommand();
void AddOutlinesCommand();
void AddPlayerCommands();
void AddPracticeCommands();
void AddSoundCommands();
void AddSpeechCommands();
void AddSpinCommand();
void AddStandInCommand();
void AddStartCommands();
void AddTestModeCommands();
void AddTraceCommand();
void AddWeChatCommands();

}  // namespace Inkleaf
