// How functional elements answer the host when they are copied, pasted, cut or deleted. Each of the host's
// steps asks first whether the element may take part, then goes on by what the format means: "as
// specification", or "as result", with or without link. Results that are pasted become functional imports.
//
// A copy takes three steps: the host asks the element what goes along with it (BoundaryExtract), has it make
// its copy in the clipboard (Create), and has this copy note where it comes from (Update). A paste takes the
// last two again: the copy in the clipboard makes the one in the part, which takes over the links. So Create
// runs on sources, Update on copies.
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

  // --- The same steps by format. By default the host's own, but a copy as result becomes an import ---

  virtual int BoundaryExtract_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format);
  virtual int BoundaryRemove_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format);
  virtual int Create_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format);
  virtual int Update_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                            Features* targets);
  // Ends a paste as specification, on the new copy in the part. By default it does nothing.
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

  // Whether the element may be copied in this format; by default only "as specification". In a format that is
  // refused, the element stays out of the copy with all that it holds, and Create and Update are left to the
  // host.
  virtual bool AuthorizedPasteFormat(FMCCP_Format format);
  // The question that the steps ask: AuthorizedPasteFormat and, for a copy as result, also whether the
  // applications allow imports of this element.
  virtual HRESULT AuthorizedFormat(FMCCP_Format format, bool& authorized);
  // Whether the element may be copied. `going` lists what the designer selected or, without selection, what
  // was found to go along so far. To tell the designer why not, return S_FALSE with a warning in `error`.
  virtual HRESULT CanBeCopiedElement(const Features& going, FMCCP_Format format, bool& can, ZORError** error);
  // Whether the element may be cut or deleted; `going` and `error` as above.
  virtual HRESULT CanBeDeletedElement(const Features& going, FMCCP_Format format, bool& can,
                                      ZORError** error);

  // --- Where the element came from and goes; see TrevalonCCPServices. An application that keeps no such data
  // answers E_NOTIMPL ---

  virtual HRESULT SetDataForPasteIfNecessary(ZORBaseUnknown_Associations& associations);
  virtual HRESULT SetDataForPasteIfNecessary(ZORPathElement* source, ZORPathElement* target);
  virtual HRESULT GetDataForPasteIfNecessary(ZORPathElement** source, ZORPathElement** target);
  virtual HRESULT SwapDataForPasteIfNecessary(ZORBaseUnknown_Associations& associations);
  // Removes the data. Without `force`, an element in the clipboard keeps its data for the next paste.
  virtual HRESULT RazDataForPasteIfNecessary(bool force);

  // --- For derived classes; all on this element ---

  // Whether the element lies in the clipboard. Raises an error when that can't be told.
  bool IsClipboardSource();
  // Whether a template is giving its features to the element's part at the moment.
  bool IsTessaplex();
  // Finds the path to the source: from the assembly, if the designer selected the source there, else from its
  // part. Null when no path is found. The caller releases the path.
  ZORPathElement* GetSelectionPath(const ZORISpecObject_var& source);
  HRESULT SetSourcePathWithPathSelection(ZORBaseUnknown_Associations& associations);
  HRESULT SetTargetPathWithPathSelection(ZORBaseUnknown_Associations& associations);
  // Finds the functional element where the copy goes. `targets` lead to it; while a template gives its
  // features to the part, it is the place for the next of these features. S_FALSE without targets, or when
  // the body of that element can't take the copy in.
  HRESULT RetrievePasteDestination(Features* targets, ZORISpecObject** destination,
                                   ZORMbiPositionForInsertion& position);
  // Makes an import of this element where the element is pasted as result. `body` gets the functional body
  // that was made for the import, if any.
  HRESULT CreateFunctionalCCPResult(ZORPathElement* source, ZORPathElement* target, ZORIContainer* container,
                                    bool withLink, ZORISpecObject** body, ZORISpecObject** import);
  HRESULT AddAssociation(ZORBaseUnknown_Associations& associations, ZORBaseUnknown* copy);
  // Makes this element an instance of another reference.
  HRESULT ChangeSpecRef(const ZORBaseUnknown_var& reference);

 protected:
  // Registers this copy with the host, which takes it back when the paste fails. Raises an error when the
  // host refuses.
  void RegisterCopy();
  // Ends a step and tells whether it went well. A warning is shown to the designer; an error is raised after
  // the data for the paste were removed. S_FALSE without any cause counts as a success.
  bool EndStep(HRESULT code, ZORError* cause = nullptr);
};

extern template class FunctionalCCP<ObjectCCP_SPEC>;
extern template class FunctionalCCP<ZORMfBodyCCP>;
