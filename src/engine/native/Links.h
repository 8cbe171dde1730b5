#pragma once

#include "engine/base/Callback.h"

#include <string>

namespace engine {

/// Links from outside, such as inkleaf://Garden?flower=3: the one that the application was started with, and those that
/// later starts hand over to it.
class Links : public Owner {
 public:
  static Links& Get();
  ~Links() override;

  /// There is one listener. It hears at once of the last link that came before it.
  void Listen(Callback<const std::string&> listener);
  void Arrive(std::string link);

  /// From now on this run takes the links of other starts with the same data folder.
  void OpenMailbox();
  /// False where no application runs that would take it.
  static bool HandOver(const std::string& link);

 private:
  void ReadMailbox();

  Callback<const std::string&> listener;
  std::string waiting;
  int mailbox = -1;
};

}  // namespace engine
