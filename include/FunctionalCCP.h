// How functional elements answer the host when they are copied, pasted, cut or deleted. Each of the host's
// steps asks first whether the element may take part, then goes on by what the format means: "as
// specification", or "as result", with or without link. Results that are pasted become functional imports.
//
// The host asks a copied element for its boundary, then for its copy in the clipboard, and then that copy to
// take over its links; pasted, the clipboard copy is asked for its copy in the part, and that one the same.
// So Create runs on sources, Update on copies.
//
// Applications derive from the adapters made of this: ZORECutAndPastableFMAdpt,
// ZORECutAndPastableFuncSpecAdpt, ZORECutAndPastableFuncSetAdpt and ZORECutAndPastableMainFuncSetAdpt.
#pragma once

#include "FMCCP_Format.h"
#include "Features.h"
#include "ObjectCCP_SPEC.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORMfBodyCCP.h"

class ZORError;
class ZORIContainer;
class ZORPathElement;

// `HostBase` is the host's class that takes these steps by itself.
template <class HostBase>
class FunctionalCCP : public HostBase {
 public:
  int BoundaryExtract(Features& boundary, const Features* selection, const ZORFormat* format) override;
  int BoundaryRemove(Features& boundary, const Features* selection, const ZORFormat* format) override;
  int Create(ZORBaseUnknown_Associations& associations, const ZORFormat* format) override;
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets) override;

  // --- The same steps by format. By default the host's own, with what the library adds for every element ---

  virtual int BoundaryExtract_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format);
  virtual int BoundaryRemove_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format);
  virtual int Create_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format);
  virtual int Update_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                            Features* targets);
  // The last part of a paste; S_OK by default.
  virtual HRESULT FinalTreatement_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                         Features* targets);
  virtual int BoundaryExtract_AsResult(Features& boundary, const Features* selection, const ZORFormat* format,
                                       bool withLink);
  virtual int BoundaryRemove_AsResult(Features& boundary, const Features* selection, const ZORFormat* format,
                                      bool withLink);
  virtual int Create_AsResult(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                              bool withLink);
  virtual int Update_AsResult(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                              Features* targets, bool withLink);

  // --- What may take part ---

  // By default only "as specification". What isn't authorised stays out of a copy with all that it holds; the
  // other steps are left to the host.
  virtual bool AuthorizedPasteFormat(FMCCP_Format format);
  // As above, but as result only when the applications also allow imports of this element.
  virtual HRESULT AuthorizedFormat(FMCCP_Format format, bool& authorized);
  // `going` holds what the designer selected; without selection, what was found to go along so far. S_FALSE
  // with a warning tells the designer of a refusal.
  virtual HRESULT CanBeCopiedElement(const Features& going, FMCCP_Format format, bool& can, ZORError** error);
  virtual HRESULT CanBeDeletedElement(const Features& going, FMCCP_Format format, bool& can,
                                      ZORError** error);

  // --- Where the element came from and goes; see TrevalonCCPServices. An application that keeps no such data
  // answers E_NOTIMPL ---

  virtual HRESULT SetDataForPasteIfNecessary(ZORBaseUnknown_Associations& associations);
  virtual HRESULT SetDataForPasteIfNecessary(ZORPathElement* source, ZORPathElement* target);
  virtual HRESULT GetDataForPasteIfNecessary(ZORPathElement** source, ZORPathElement** target);
  virtual HRESULT SwapDataForPasteIfNecessary(ZORBaseUnknown_Associations& associations);
  virtual HRESULT RazDataForPasteIfNecessary(bool force);

  // --- For derived classes; all on this element ---

  // Raises an error when it can't be told.
  bool IsClipboardSource();
  bool IsTessaplex();
  // Where the designer selected what is copied; with a reference, null when there is no way to it.
  ZORPathElement* GetSelectionPath(const ZORISpecObject_var& source);
  HRESULT SetSourcePathWithPathSelection(ZORBaseUnknown_Associations& associations);
  HRESULT SetTargetPathWithPathSelection(ZORBaseUnknown_Associations& associations);
  // The functional element that the targets lead to, or that of the template under way. S_FALSE without
  // targets, or when its body can't take this element in.
  HRESULT RetrievePasteDestination(Features* targets, ZORISpecObject** destination,
                                   ZORMbiPositionForInsertion& position);
  // The import that stands for this element where it is pasted as result.
  HRESULT CreateFunctionalCCPResult(ZORPathElement* source, ZORPathElement* target, ZORIContainer* container,
                                    bool withLink, ZORISpecObject** body, ZORISpecObject** import);
  HRESULT AddAssociation(ZORBaseUnknown_Associations& associations, ZORBaseUnknown* copy);
  // Makes this element an instance of another reference.
  HRESULT ChangeSpecRef(const ZORBaseUnknown_var& reference);

 protected:
  // Registers a copy that has come to its place. One that the host couldn't take back is refused.
  void RegisterCopy();
  // Ends a step, and tells whether all went well: warnings are shown, an error is raised once the data for
  // the paste are gone. S_FALSE without any cause is a success.
  bool EndStep(HRESULT code, ZORError* cause = nullptr);
};

extern template class FunctionalCCP<ObjectCCP_SPEC>;
extern template class FunctionalCCP<ZORMfBodyCCP>;
