#include "engine/native/Permissions.h"

#include "engine/native/DeviceSettings.h"
#include "engine/native/NativeDialogs.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"

#include <fmt/format.h>

#include <array>

namespace engine {
namespace {

struct Words {
  std::string_view may, allow, deny, settings, allowed, denied, done;
};
constexpr Words kEnglish{"May {} {}?", "Allow", "Don't allow", "Permissions", "allowed", "not allowed", "Done"};
constexpr Words kChinese{"允许“{}”{}吗？", "允许", "不允许", "权限", "已允许", "未允许", "完成"};

struct Kind {
  std::string_view name, english, chinese;
};
constexpr std::array kKinds{
    Kind{"android.permission.CAMERA", "use the camera", "使用相机"},
    Kind{"android.permission.RECORD_AUDIO", "use the microphone", "使用麦克风"},
    Kind{"android.permission.READ_EXTERNAL_STORAGE", "see pictures and files", "查看照片和文件"},
    Kind{"android.permission.WRITE_EXTERNAL_STORAGE", "save pictures and files", "保存照片和文件"},
};

bool InChinese() { return Application::Language() == "zh"; }
const Words& InWords() { return InChinese() ? kChinese : kEnglish; }

std::string Deed(const std::string& permission) {
  for (const Kind& kind : kKinds) {
    if (kind.name == permission) return std::string(InChinese() ? kind.chinese : kind.english);
  }
  return permission;
}

/// A desktop doesn't ask for permission before a program uses files.
int Answered(const std::string& permission) {
  return DeviceSettings::Instance().Integer(permission, permission.ends_with("_EXTERNAL_STORAGE") ? 1 : -1);
}

}  // namespace

Permissions::Permissions() {
  Offer("hasPermission", &Permissions::Has);
  Offer("canRequestPermission", &Permissions::CanRequest);
  Offer("requestPermission", &Permissions::Request);
  Offer("showAppSettings", &Permissions::ShowSettings);
}

bool Permissions::Has(const std::string& permission) const { return Answered(permission) == 1; }
bool Permissions::CanRequest(const std::string& permission) const { return Answered(permission) == -1; }

void Permissions::Set(const std::string& permission, bool allowed) {
  DeviceSettings::Instance().SetInteger(permission, allowed);
}

void Permissions::Request(const std::string& permission, NativeAnswer answer) {
  if (!CanRequest(permission)) return Answer(answer, Has(permission) ? "Authorized" : "Denied");
  const Words& words = InWords();
  NativeDialogs::Instance().Ask(
      {.title = fmt::format(fmt::runtime(words.may), Application::DisplayName(), Deed(permission)),
       .choices = {std::string(words.allow), std::string(words.deny)}},
      Bind(this, [this, permission, answer](int choice) {
        Set(permission, choice == 0);
        answer(choice == 0 ? "Authorized" : "Denied");
      }));
}

void Permissions::ShowSettings() {
  const Words& words = InWords();
  NativeDialog page{.title = Application::DisplayName() + ": " + std::string(words.settings),
                    .sheet = true,
                    .unasked = kKinds.size()};
  for (const Kind& kind : kKinds) {
    const std::string permission(kind.name);
    page.choices.push_back(fmt::format("{}: {}", Deed(permission), Has(permission) ? words.allowed : words.denied));
  }
  page.choices.emplace_back(words.done);
  NativeDialogs::Instance().Ask(std::move(page), Bind(this, [this](int choice) {
                                  if (choice >= 0 && choice < static_cast<int>(kKinds.size())) {
                                    const std::string permission(kKinds[choice].name);
                                    Set(permission, !Has(permission));
                                    return ShowSettings();
                                  }
                                  // The settings page belongs to another program, so the application is paused and
                                  // resumed.
                                  World::Get().RaisePause(true);
                                  World::Get().RaisePause(false);
                                }));
}

}  // namespace engine
