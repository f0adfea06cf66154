// Copying, pasting and deleting functional bodies and main functional sets, with their combining shapes.
#pragma once

#include "ZORECutAndPastableFMAdpt.h"

class ZORECutAndPastableMainFuncSetAdpt : public ZORECutAndPastableFMAdpt {
 public:
  int Create_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format) override;
  // Refuses to paste a functional body into a user-defined feature, unless the body was copied from inside a
  // specification.
  int Update_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                    Features* targets) override;
  int BoundaryRemove_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format) override;
  HRESULT FinalTreatement_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                 Features* targets) override;
  // Pasting a body as result makes an import. For a solid, this is only allowed when the applications allow
  // imports. For other bodies, AuthorizedFormat asks the applications.
  bool AuthorizedPasteFormat(FMCCP_Format format) override;

  // Called when the body is copied, but not when a copy in the clipboard is pasted. Makes features that the
  // copy needs, but that aren't copied with the body, such as a tool for its result; answers how many.
  virtual int CreateAssociations_AsSpec(ZORBaseUnknown_Associations& associations);

 protected:
  // Lets the specifications of the body add themselves, with what belongs to them, to the boundary: the list
  // of all that is copied.
  void ExtractSpecifications(Features& boundary, const ZORFormat* format);
};
