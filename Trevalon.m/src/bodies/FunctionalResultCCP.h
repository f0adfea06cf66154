// Base class for copy and paste of functional results and sub results. The derived class finds the place of a
// copy that has no father yet.
#pragma once

#include "ZORMf3DGeometricalElementCCP.h"

class FunctionalResultCCP : public ZORMf3DGeometricalElementCCP {
 public:
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
             ZORListValZORBaseUnknown_var* targets) override;

 protected:
  // Puts a copy without father into its place in the clipboard. By default, it gets no father there.
  virtual void PlaceInClipboard(const ZORBaseUnknown_Associations&) {}
  // Puts a copy without father into its place in a part. By default this is left to the host.
  virtual void PlaceInPart(ZORBaseUnknown_Associations&) {}
};
