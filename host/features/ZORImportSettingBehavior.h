// Whether an import command wants its imports to follow their sources.
#pragma once

enum ZORImportSettingBehavior {
  ZORImportSettingBehavior_UserSetting = -1,
  ZORImportSettingBehavior_NoLink = 0,
  ZORImportSettingBehavior_KeepLink = 1,
};
