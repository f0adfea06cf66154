// Copying, pasting and deleting functional bodies and main functional sets, with their combining shapes and
// results.
#pragma once

#include "ZORECutAndPastableFMAdpt.h"

class ZORECutAndPastableMainFuncSetAdpt : public ZORECutAndPastableFMAdpt {
 public:
  int Create_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format) override;
  // Refuses to put a body into a template, unless the body was copied from inside a specification.
  int Update_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                    Features* targets) override;
  int BoundaryRemove_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format) override;
  HRESULT FinalTreatement_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                 Features* targets) override;
  // Allows a copy as result when the applications allow imports, or when the body is no solid.
  bool AuthorizedPasteFormat(FMCCP_Format format) override;

  // Makes copies of what must come along without being copied itself; answers how many.
  virtual int CreateAssociations_AsSpec(ZORBaseUnknown_Associations& associations);

 protected:
  // Adds each specification in the body, with what belongs to it, to the boundary: the list of all that is
  // copied.
  void ExtractSpecifications(Features& boundary, const ZORFormat* format);
};
