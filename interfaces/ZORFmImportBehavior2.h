// More options of a functional import, beside those of ZORFmImportBehavior.
#pragma once

enum ZORFmImportBehavior2 : unsigned int {
  ZORFmImportBehavior2_Default = 1,
  ZORFmImportBehavior2_AuthorizedImportColorsBySetting = 2,  // no effect
  ZORFmImportBehavior2_ForceImportColors = 4,                // no effect
  // When the import is made, its own results don't get the colours of the source.
  ZORFmImportBehavior2_ForceNoImportColors = 8,
  ZORFmImportBehavior2_ZORBack_Qal_Vyx = 16,  // no effect
  ZORFmImportBehavior2_ZORBack_Qal_Qal = 32,  // no effect
};
