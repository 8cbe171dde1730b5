#include "wechat/referral/NativeMediaPicker.h"

#include "common/native/NativeGallery.h"
#include "engine/files/Files.h"
#include "engine/native/NativeDialogs.h"
#include "engine/run/InLanguage.h"
#include "engine/scene/World.h"
#include "engine/stage/Photographer.h"

#include <boost/algorithm/string/case_conv.hpp>

#include <algorithm>

namespace Inkleaf {

namespace fs = std::filesystem;

namespace {

constexpr std::size_t kListed = 5;

std::vector<fs::path> NewestPictures() {
  std::vector<std::pair<fs::file_time_type, fs::path>> found;
  std::error_code error;
  for (const auto& entry : fs::directory_iterator(NativeGallery::Folder(), error)) {
    const std::string ending = boost::to_lower_copy(entry.path().extension().string());  // cameras write ".JPG"
    if (ending == ".png" || ending == ".jpg" || ending == ".jpeg") {
      found.emplace_back(entry.last_write_time(error), entry.path());
    }
  }
  std::ranges::sort(found, std::greater());
  std::vector<fs::path> pictures;
  for (const auto& [time, path] : found) {
    if (pictures.size() < kListed) pictures.push_back(path);
  }
  return pictures;
}

/// Saves the window's contents to a file and returns its path.
std::string Photograph(const char* name) {
  const fs::path file = engine::Files::DataFolder() / name;
  engine::World::Get().Part<engine::Photographer>().TakeInto(fs::absolute(file));
  return file;
}

}  // namespace

NativeMediaPicker::NativeMediaPicker() {
  Offer("PickPicture", &NativeMediaPicker::PickPicture);
  Offer("TakePicture", &NativeMediaPicker::TakePicture);
}

void NativeMediaPicker::PickPicture(engine::NativeAnswer answer) {
  const std::vector<fs::path> pictures = NewestPictures();
  engine::NativeDialog dialog{.title = engine::InLanguage("Pictures (simulated)", "照片（模拟）"), .sheet = true};
  for (const fs::path& picture : pictures) dialog.choices.push_back(picture.filename());
  dialog.choices.insert(dialog.choices.end(),
                        {engine::InLanguage("A sample", "示例图片"), engine::InLanguage("Back", "返回")});
  engine::NativeDialogs::Instance().Ask(dialog, Bind(this, [pictures, answer](int choice) {
                                          const auto chosen = static_cast<std::size_t>(choice);
                                          Answer(answer, chosen < pictures.size()    ? pictures[chosen].string()
                                                         : chosen == pictures.size() ? Photograph("sample.png")
                                                                                     : "");
                                        }));
}

void NativeMediaPicker::TakePicture(int, engine::NativeAnswer answer) { Answer(answer, Photograph("camera.png")); }

}  // namespace Inkleaf
