/*
 * Shares text through the clipboard, shows a note and then sends the outcome to the object named
 * in Initialize, which therefore has to be called first. Lists of files take the same path as
 * text.
 */
#include "common/native/NativeSharing.h"

#include "engine/native/Desktop.h"
#include "engine/run/InLanguage.h"
#include "engine/window/Clipboard.h"

#include <fmt/ranges.h>

namespace Inkleaf {

using namespace engine;

NativeSharing::NativeSharing() {
  Offer("ZMBaseNativeSharingAndroid_Initialize", &NativeSharing::Initialize);
  Offer("ZMBaseNativeSharingAndroid_Share", &NativeSharing::Share);
  Offer("ZMBaseNativeSharingAndroid_ShareFiles", &NativeSharing::ShareFiles);
}

void NativeSharing::Initialize(const std::string& answerObject, const std::string& onComplete,
                               const std::string& onFailed) {
  object = answerObject, complete = onComplete, failed = onFailed;
}

void NativeSharing::Share(const std::string& text) {
  // Returns before the clipboard is touched, so its earlier content stays.
  if (text.empty()) return Send(object, failed, "there is nothing to share");
  Clipboard::SetText(text);
  Desktop::ShowNote(Application::DisplayName(),
                    InLanguage("Copied. Paste it where you want to share it.", "已复制，粘贴到想分享的地方吧。"));
  Send(object, complete, "copied");
}

std::string NativeSharing::ShareFiles(const std::vector<std::string>& paths) {
  // The paths "a" and "b" become two lines of one text. An empty list gives empty text, which
  // Share reports as failed.
  Share(fmt::format("{}", fmt::join(paths, "\n")));
  return {};
}

}  // namespace Inkleaf
