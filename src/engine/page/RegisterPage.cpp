#include "engine/page/RegisterPage.h"

#include "engine/fields/RegisterClass.h"
#include "engine/page/PageWords.h"
#include "engine/page/WebPage.h"

namespace engine {

void RegisterPage() {
  RegisterClass<WebPage>();
  AddPageWords();
}

}  // namespace engine
