#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace ZM::Base {

/// The window that lists the log and runs commands. Its class is in a higher layer and is found through its
/// registration.
class IZMDeveloperConsole : public engine::Owner {
 public:
  engine::Event<bool> OnVisibilityChanged;  // of its window

  /// Loads the console, with a button that opens its window.
  virtual void Load() {}
  virtual void Unload() {}
  virtual bool IsLoaded() const { return false; }
  virtual bool IsVisible() const { return false; }
  virtual bool IsMaximized() const { return false; }
};
ENGINE_DESCRIBE(IZMDeveloperConsole, (engine::Owner), ())

/// The console commands of a module. Register one class for each module.
class IZMConsoleCommands : public engine::Owner {
 public:
  struct Command {
    std::string name, description;
    void (*run)();
  };
  virtual std::vector<Command> Commands() const = 0;
};
ENGINE_DESCRIBE(IZMConsoleCommands, (engine::Owner), ())

/// The framework's access to the developer console, which exists only in test mode.
struct ZMConsole {
  class IZMConsoleListener {
   public:
    virtual ~IZMConsoleListener() = default;
    virtual void HandleOnConsoleToggled(bool isVisible) = 0;
  };

  /// Showing the console never opens its window.
  static void Toggle(bool isVisible);
  static bool IsVisible();
  static bool IsVisibleAndMaximized();

  /// The listener that was registered last is called first.
  static void RegisterListener(IZMConsoleListener& listener);
  static void UnregisterListener(const IZMConsoleListener& listener);
};

}  // namespace ZM::Base
