#pragma once

#include "engine/run/RunStart.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

#include <string>

namespace engine {
class WebTransfer;
}

namespace ZM::Account {

class ZMAccountUIPanel;

/// The parts of a letter that a phone's notification shows.
struct PostNotification {
  std::string to, subject;
};
ENGINE_DESCRIBE(PostNotification, (), (to, subject))

/// Shows a text message or an e-mail, as a phone's system would. It stays for half a minute, or until the page below it
/// is closed.
class PostNote : public engine::Component {
 public:
  engine::Ref<engine::Button> note;  // opens the letter
  engine::Ref<engine::Text> from, message;

  void Show(const std::string& letterAddress);

 private:
  engine::Routine SlideInAndOut();
  bool isRead = false;
};
ENGINE_DESCRIBE(PostNote, (engine::Component), (note, from, message))

/// Shows the messages that the local backend has sent, because no phone will.
class PostNotes : public engine::Owner {
 public:
  PostNotes();

 private:
  void HandleAnswer(const engine::WebTransfer& answer);
  void ShowLetter(const std::string& number, const PostNotification& letter);
  void HandlePage(const ZMAccountUIPanel& page);
  PostNote& NewNote();

  engine::Ref<PostNote> shown;
  bool hasExplained = false;
};

struct PostNotesStart : engine::RunStart {
  void OnFirstSceneLoaded() override;
};
ENGINE_DESCRIBE(PostNotesStart, (engine::RunStart), ())

}  // namespace ZM::Account
