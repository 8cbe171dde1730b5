#include "content/ContentWorld.h"

#include "common/log/ZMLogger.h"
#include "engine/assets/Template.h"
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/ui/Button.h"
#include "framework/ZMBase.h"

ContentWorld::ContentWorld() { Restart(); }

ContentWorld::~ContentWorld() { world.reset(); }

void ContentWorld::Restart() {
  world.reset();
  world.emplace();
}

LK::Core::LKDataManager& ContentWorld::LoadCatalogue() {
  const auto text = engine::Files::ReadText("content/catalogue/templates/Inkleaf/Data/LKDataManager.json");
  return engine::Template::Parse(text.value(), "LKDataManager")->Make().Need<LK::Core::LKDataManager>();
}

void ContentWorld::UseBackend(const std::string& address) {
  engine::Application::SetBackend(address);
  ZM::Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.regionsEndpoints = {{"Global", address}};
  ZM::ZMLogger::Enable<ContentWorld>();
}

bool ContentWorld::RunUntil(const std::function<bool()>& holds, double seconds) {
  for (double played = 0; !holds() && played < seconds; played += 0.02) world->Run(0.02, 0.02);
  return holds();
}

void ContentWorld::Press(std::string_view path) {
  for (engine::Button* button : world->FindAll<engine::Button>()) {
    if (EndsWithPath(button->Object(), path)) return button->onClick();
  }
  FAIL() << "no button " << path;
}
