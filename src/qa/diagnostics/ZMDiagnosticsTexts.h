/*
 * Holds the wording of the diagnostics mode, its translation and its log. Get looks up a text in
 * the language module with the English sentence as the key, so the module has to be loaded before
 * translations can be found; ZMDiagnostics::Launch does that at each start. The button's label
 * names the same module and so shares that load.
 */
#pragma once

#include "common/log/ColoredLogger.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"

namespace Inkleaf {

/// The texts of the diagnostics mode. The English text is the key of its translation.
struct ZMDiagnosticsLocalization {
  static constexpr const char* IconName = "Diagnose";
  // The three warnings appear in this order, paired with their buttons in
  // ZMDiagnosticService::ShowWarning. Changing a sentence here also changes its key, so its
  // translations have to change with it.
  static constexpr const char* WarningMessage1 =
      "You are about to enter Debug-mode. If this was not intended, please exit immediately.";
  static constexpr const char* WarningMessage2 =
      "The game will record your device information to help us identify the issue. We will not collect any personal "
      "information. Do you want to continue?";
  static constexpr const char* WarningMessage3 =
      "After restarting the application the Debug-mode will be enabled and visible on the screen. Please follow "
      "further instructions from customer service.";
  static constexpr const char* HeaderMessage =
      "Diagnostic mode enabled: Reproduce issue and press 'Submit' to send report.";
  // Takes the place of HeaderMessage for a moment when the bar's submit button is pressed too
  // early.
  static constexpr const char* HeaderBlockedMessage = "Please close any popups before sending report.";
  static constexpr const char* SubmitWarningMessage = "The report has been generated, do you want to submit?";
  // The space at the end is needed, as the id is appended directly.
  static constexpr const char* SubmitSucceedMessage = "The report has been uploaded successfully. Report ID: ";
  static constexpr const char* SubmitFailedMessage = "Something went wrong during the upload, please try again.";
  // Shared by the warnings, the bar, the question before sending and the popup after a failure, so
  // a new wording shows in all of them.
  static constexpr const char* CancelMessage = "Cancel";
  static constexpr const char* ContinueMessage = "Continue";
  static constexpr const char* RetryMessage = "Try again";
  static constexpr const char* CopyAndCloseMessage = "Copy report ID and close";
  static constexpr const char* EnableAndRestartMessage = "Enable and restart";
  static constexpr const char* SubmitMessage = "Submit";

  // Launch loads the module under this name and Get searches in it, so both take it from here.
  static constexpr const char* Module = "ZMDiagnostics";
  static std::string Get(const char* text) {
    return ZM::Base::ZMBaseLanguageManager::Instance().GetModuleLocalizedText(Module, text, true);
  }
};

/// Translates the label of the button in the parents' centre.
class ZMDiagnosticsMyCenterLocalization : public ZM::Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return ZMDiagnosticsLocalization::Module; }
};
ENGINE_DESCRIBE(ZMDiagnosticsMyCenterLocalization, (ZM::Base::ZMBaseLanguageTextSnippet), ())

/// Logs for the diagnostics mode.
struct ZMDiagnosticsLogger : ZM::ColoredLogger<ZMDiagnosticsLogger> {
  // The base class receives this struct as its template argument and can read both constants from
  // it.
  static constexpr std::string_view color = "red", name = "ZMDiagnostics";
};

}  // namespace Inkleaf
