// Copying, pasting and deleting functional specifications. A pasted one finds its functional body, or has one
// made, and contributes to it.
//
// What a specification is built on, its favourites, comes along or is replaced by what the designer selects
// where it is pasted: the options that GetDefaultCCPBehavior answers tell which. An application whose
// specifications have favourites names them through ZORIMechanicalCCP.
#pragma once

#include "ZORECutAndPastableFMAdpt.h"

class ZORIBRepAccess;
class ZORIMfBRep;

class ZORECutAndPastableFuncSpecBaseAdpt : public ZORECutAndPastableFMAdpt {
 public:
  // Each list holds what was found: favourites of the source, what was selected for them, their copies, and
  // the selected cell with its point.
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

  // Tells what becomes of the favourites, as bits of FM_CCP.
  virtual unsigned int GetDefaultCCPBehavior();
  // Makes a BRep feature of the cell that the designer picked, in place of the favourite one. Default
  // E_NOTIMPL.
  virtual HRESULT FeaturizeYourSelectedObject(ZORIBRepAccess* selected, ZORIMfBRep* favorite,
                                              ZORIMfBRep** made);
  // Sees to it that colours and referenced favourite sketches come along.
  virtual HRESULT ManageFavoriteSpecificationsInBoundaryExtract(Features& boundary, const Features* selection,
                                                                const ZORFormat* format);
  // The first is called before the copy is linked, the second when the links can't be prepared. They are for
  // applications that keep links of their own. Default E_NOTIMPL.
  virtual HRESULT ManageLinkBeforeUpdate(const Features& selectedCell);
  virtual HRESULT ManageLinkOnError();
  // Called before and after the host's update, and at the end. These three, and the two above, are left out
  // when the feature that holds the source was copied along.
  virtual HRESULT ManageFavoriteSpecificationsBeforeUpdate(ZORBaseUnknown_Associations& associations,
                                                           const ZORFormat* format, Features* targets,
                                                           Favorites& favorites);
  virtual HRESULT ManageFavoriteSpecificationsAfterUpdate(const Favorites& favorites);
  virtual HRESULT FinalCCPManagement(const Favorites& favorites);

 private:
  int UpdateInClipboard(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                        Features* targets);
  // The steps of a paste. `updated` gets the answer of the host's update, where 0 means a failure. With
  // favourites, 1 is added to this answer.
  HRESULT PasteHere(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets,
                    int& updated);
  // Lets the host link the copy. With favourites, this needs a step before and one after.
  HRESULT Link(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets,
               int& updated, bool withFavorites, Favorites& favorites);
  // Replaces the favourite selection by one of the cell that was picked.
  HRESULT KeepSelectedCell(Favorites& favorites);
};
