// Switches for traces, one for each topic ("Build", "Import", "Update", "Error", "Scope"), and texts that
// name features in them. A topic is on when the environment has FM_DEBUG_<TOPIC>, or after ForceDebug until
// RazDebug.
#pragma once

#include "ZORLists.h"

class ZOREFunctionalDebugServicesAdpt {
 public:
  static ZORBoolean Debug(const char* topic);
  static void ForceDebug(const char* topic);
  static void RazDebug(const char* topic);

  // Tells name and number of the feature, with level 1 also those of its fathers.
  static ZORUnicodeString DumpOBJ(ZORBaseUnknown* object, int level);
  static ZORUnicodeString DumpOBJ(const ZORListValZORBaseUnknown_var& objects, const ZORUnicodeString& title);
};
