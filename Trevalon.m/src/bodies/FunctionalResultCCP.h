// Copy and paste of functional results and sub results. A copy that comes without father gets its place from
// the derived class; the host then takes over its links.
#pragma once

#include "ZORMf3DGeometricalElementCCP.h"

class FunctionalResultCCP : public ZORMf3DGeometricalElementCCP {
 public:
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
             ZORListValZORBaseUnknown_var* targets) override;

 protected:
  // Give the copy its place in the clipboard, and in the part; by default the host does.
  virtual void PlaceInClipboard(const ZORBaseUnknown_Associations&) {}
  virtual void PlaceInPart(ZORBaseUnknown_Associations&) {}
};
