// Tells the knowledge browser how to name a feature. This host has no such browser.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORIJofCustomNaming : public ZORInterface<ZORIJofCustomNaming> {
 public:
  // Whether the browser takes the answers below in place of its own.
  virtual int IsCustomNamed() = 0;
  virtual int CanRename() = 0;
  virtual int IsPublished() = 0;
  virtual ZORUnicodeString GetCustomName() = 0;
  virtual ZORBaseUnknown_var GetNamedObject() = 0;
};

using ZORIJofCustomNaming_var = ZORHandle<ZORIJofCustomNaming>;
