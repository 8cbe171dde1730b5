#include "engine/fields/RegisterClass.h"
#include "engine/page/PageCommands.h"
#include "engine/page/WebPage.h"

void RegisterPage() {
  using namespace engine;
  RegisterClass<WebPage>();
  AddPageCommands();
}
