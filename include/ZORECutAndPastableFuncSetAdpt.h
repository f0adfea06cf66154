// Copying, pasting and deleting functional sets: a pasted one goes where the designer chose, and its
// specifications join the functional body there.
#pragma once

#include "FunctionalCCP.h"

class ZORECutAndPastableFuncSetAdpt : public FunctionalCCP<ZORMfBodyCCP> {
 public:
  int BoundaryExtract_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format) override;
  int BoundaryRemove_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format) override;
  int Update_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                    Features* targets) override;
  // Whether the set can be deleted, as its ZORICCPable decides.
  HRESULT CanBeDeletedElement(const Features& going, FMCCP_Format format, bool& can,
                              ZORError** error) override;
  // Pasting the set as result makes an import. So this is only allowed when the set may be imported.
  bool AuthorizedPasteFormat(FMCCP_Format format) override;
  HRESULT AuthorizedFormat(FMCCP_Format format, bool& authorized) override;

  // Notes on the copy which type of combining shape the set comes from.
  virtual HRESULT AddPropertyCFSType(ZORBaseUnknown_Associations& associations);
  // The functional body or set that takes the pasted set in, and the position there; -1: last.
  virtual HRESULT GetValidTargetDestination(ZORBaseUnknown_Associations& associations, Features* targets,
                                            ZORPathElement* source, ZORBaseUnknown** destination,
                                            ZORBoolean& setFromPath, ZORBoolean& rootSet, int& position);

 private:
  HRESULT Place(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets,
                int& updated);
  HRESULT UpdateTessaplex(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                          Features* targets, int& updated);
  HRESULT PlaceInTessaplex(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                           Features* targets, int& updated);
};
