#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Event.h"

#include <string>

namespace engine {

/// Links from outside, such as inkleaf://Garden?flower=3: the one that the application was started with, and those that
/// later starts hand over to it. Two runs never share a data folder, for each would write over what the other has
/// saved.
class Links : public Owner {
 public:
  engine::Event<> onCalled;  // a later start has contacted this run: bring the window to the front

  static Links& Get();
  ~Links() override;

  /// There is one listener. If a link came before it, it gets the last one at once.
  void Listen(Callback<const std::string&> listener);
  void Arrive(std::string link);

  /// Starts receiving the links that later starts with the same data folder pass on.
  void OpenMailbox();
  /// Contacts the run that uses this data folder and passes on the link, if there is one. Returns false if there is
  /// no such run, or if it ends within so many seconds without answering.
  static bool HandOver(const std::string& link, double patience);

 private:
  void ReadMailbox();

  Callback<const std::string&> listener;
  std::string waiting;
  int mailbox = -1;
};

}  // namespace engine
