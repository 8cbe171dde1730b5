#pragma once

#include "engine/fields/Describe.h"

namespace ZM::Base {

/// The languages of the framework's texts. Their names are also those of files.
enum class ZMBaseLanguage {
  ChineseSimplified = 1,
  ChineseTraditional,
  Danish,
  Dutch,
  English,
  EnglishAU,
  EnglishGB,
  Finnish,
  French,
  German,
  Indonesian,
  Italian,
  Japanese,
  Korean,
  Norwegian,
  Polish,
  Portuguese,
  Russian,
  Spanish,
  Swedish,
  Thai,
  Turkish
};
ENGINE_DESCRIBE_ENUM(ZMBaseLanguage, ChineseSimplified, ChineseTraditional, Danish, Dutch, English, EnglishAU,
                     EnglishGB, Finnish, French, German, Indonesian, Italian, Japanese, Korean, Norwegian, Polish,
                     Portuguese, Russian, Spanish, Swedish, Thai, Turkish)

}  // namespace ZM::Base
