// Copying, pasting and deleting functional specifications. A pasted one finds its functional body, or has one
// made, and contributes to it.
//
// The favourites of a specification are the sketches and selections that it is built on. The options that
// GetDefaultCCPBehavior answers tell which of them are copied, and which are replaced by what the designer
// selects for the paste. An application names the favourites through ZORIMechanicalCCP.
#pragma once

#include "ZORECutAndPastableFMAdpt.h"

class ZORIBRepAccess;
class ZORIMfBRep;

class ZORECutAndPastableFuncSpecBaseAdpt : public ZORECutAndPastableFMAdpt {
 public:
  // `sources` holds the favourites of the source, `copies` their copies, and `selections` what is to take
  // their place. `selectedCell` holds the cell that the designer picked, and the point on it. Each list may
  // be empty.
  struct Favorites {
    Features sources, selections, copies, selectedCell;
  };

  int Update_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                    Features* targets) override;
  int BoundaryExtract_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format) override;
  int BoundaryRemove_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format) override;
  bool AuthorizedPasteFormat(FMCCP_Format format) override;
  HRESULT CanBeCopiedElement(const Features& going, FMCCP_Format format, bool& can,
                             ZORError** error) override;
  HRESULT CanBeDeletedElement(const Features& going, FMCCP_Format format, bool& can,
                              ZORError** error) override;

  // Tells what becomes of the favourites when the specification is copied, in flags such as
  // FM_CCP_ReplaceBRep.
  virtual unsigned int GetDefaultCCPBehavior();
  // Makes a BRep feature of the cell that the designer picked, to take the place of `favorite`. Default
  // E_NOTIMPL.
  virtual HRESULT FeaturizeYourSelectedObject(ZORIBRepAccess* selected, ZORIMfBRep* favorite,
                                              ZORIMfBRep** made);
  // Makes the copy take along the colours of faces and, if GetDefaultCCPBehavior asks for it, the favourite
  // sketches that lie outside the specification.
  virtual HRESULT ManageFavoriteSpecificationsInBoundaryExtract(Features& boundary, const Features* selection,
                                                                const ZORFormat* format);
  // ManageLinkBeforeUpdate is called before the host links the copy, ManageLinkOnError when the preparation
  // for this has failed. Both are for applications that keep links of their own. Default E_NOTIMPL.
  virtual HRESULT ManageLinkBeforeUpdate(const Features& selectedCell);
  virtual HRESULT ManageLinkOnError();
  // These three handle the favourites in a paste: before the host links the copy, after that, and at the end.
  // They and the two functions above aren't called when the feature that holds the source was copied along.
  virtual HRESULT ManageFavoriteSpecificationsBeforeUpdate(ZORBaseUnknown_Associations& associations,
                                                           const ZORFormat* format, Features* targets,
                                                           Favorites& favorites);
  virtual HRESULT ManageFavoriteSpecificationsAfterUpdate(const Favorites& favorites);
  virtual HRESULT FinalCCPManagement(const Favorites& favorites);

 private:
  int UpdateInClipboard(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                        Features* targets);
  // Runs all steps of a paste. `updated` gets what the host answers when it links the copy, where 0 means a
  // failure. When favourites are handled, too, 1 is added to this answer.
  HRESULT PasteHere(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets,
                    int& updated);
  // Lets the host link the copy. `withFavorites` adds a step for favourites before this, and one after it.
  HRESULT Link(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets,
               int& updated, bool withFavorites, Favorites& favorites);
  // Has the application make a selection of the picked cell, which is to replace the favourite one.
  HRESULT KeepSelectedCell(Favorites& favorites);
};
