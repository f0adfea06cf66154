// Debug topics ("Build", "Import", "Update", "Error", "Scope") and texts that tell features apart in traces.
// A topic is on when the variable FM_DEBUG_<topic in capitals> is defined, or while it is forced.
#pragma once

#include "ZORLists.h"

class ZOREFunctionalDebugServicesAdpt {
 public:
  static ZORBoolean Debug(const char* topic);
  static void ForceDebug(const char* topic);
  static void RazDebug(const char* topic);

  // Name and number of the feature; level 1 adds those of its fathers.
  static ZORUnicodeString DumpOBJ(ZORBaseUnknown* object, int level);
  static ZORUnicodeString DumpOBJ(const ZORListValZORBaseUnknown_var& objects, const ZORUnicodeString& title);
};
