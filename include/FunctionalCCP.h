// How functional elements answer the host when they are copied, pasted, cut or deleted. In each of the host's
// steps, the element first tells whether it may take part. Two formats matter here: "as specification"
// makes an element like the source, "as result" makes an import of the source, with or without link.
//
// A copy takes three steps: the host asks the element what goes along with it (BoundaryExtract), has it make
// its copy in the clipboard (Create), and has this copy note where it comes from (Update). A paste repeats
// Create and Update: the copy in the clipboard makes a new copy in the part, and the new copy takes over the
// links. So Create runs on sources, Update on copies.
//
// Applications derive from the adapters made of this, such as ZORECutAndPastableFuncSpecAdpt.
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

  // --- The same steps by format ---

  virtual int BoundaryExtract_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format);
  virtual int BoundaryRemove_AsSpec(Features& boundary, const Features* selection, const ZORFormat* format);
  virtual int Create_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format);
  virtual int Update_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                            Features* targets);
  // Ends a paste as specification, on the new copy in the part. Functional sets skip this step, but main sets
  // don't.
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

  // Whether the element may be copied in this format. If not, it is at most copied along with what holds it,
  // by the host's own steps.
  virtual bool AuthorizedPasteFormat(FMCCP_Format format);
  // Whether AuthorizedPasteFormat accepts the format. For a copy as result, the applications must also allow
  // imports of this element.
  virtual HRESULT AuthorizedFormat(FMCCP_Format format, bool& authorized);
  // Whether the element may be copied. `going` lists what is selected or, without selection, what was found
  // to go along so far. For a specification that only comes along with its functional body, it lists this
  // body. To tell the designer why not, return S_FALSE with a warning in `error`.
  virtual HRESULT CanBeCopiedElement(const Features& going, FMCCP_Format format, bool& can, ZORError** error);
  // Whether the element may be cut or deleted. `going` and `error` mean the same as in CanBeCopiedElement.
  virtual HRESULT CanBeDeletedElement(const Features& going, FMCCP_Format format, bool& can,
                                      ZORError** error);

  // --- Data that an element keeps from copy to paste: the paths to its source and to its target. An
  // application whose elements keep no such data answers E_NOTIMPL ---

  virtual HRESULT SetDataForPasteIfNecessary(ZORBaseUnknown_Associations& associations);
  virtual HRESULT SetDataForPasteIfNecessary(ZORPathElement* source, ZORPathElement* target);
  virtual HRESULT GetDataForPasteIfNecessary(ZORPathElement** source, ZORPathElement** target);
  virtual HRESULT SwapDataForPasteIfNecessary(ZORBaseUnknown_Associations& associations);
  // Removes the data that the element keeps for a paste. Without `force`, an element in the clipboard keeps
  // them for the next paste.
  virtual HRESULT RazDataForPasteIfNecessary(bool force);

  // --- For derived classes ---

  // Whether the element lies in the clipboard. Raises an error when that can't be told.
  bool IsClipboardSource();
  // Whether the content of a template is being copied from the element's part or into it, without a feature
  // that holds this content.
  bool IsTessaplex();
  // Finds a path that leads to the source or through it. It may begin at the assembly in which the designer
  // selected the source. The answer may be null. The caller releases the path.
  ZORPathElement* GetSelectionPath(const ZORISpecObject_var& source);
  HRESULT SetSourcePathWithPathSelection(ZORBaseUnknown_Associations& associations);
  HRESULT SetTargetPathWithPathSelection(ZORBaseUnknown_Associations& associations);
  // Finds the functional element where the copy goes. While IsTessaplex holds, this is the place for the next
  // feature of the template. Otherwise `targets` lead to the element. S_FALSE when `targets` is needed
  // but null, or when the functional body of the element can't take the copy in.
  HRESULT RetrievePasteDestination(Features* targets, ZORISpecObject** destination,
                                   ZORMbiPositionForInsertion& position);
  // Makes an import of what `source` leads to, in the place that `target` leads to. `body` gets the
  // functional body that was made for the import, if any.
  HRESULT CreateFunctionalCCPResult(ZORPathElement* source, ZORPathElement* target, ZORIContainer* container,
                                    bool withLink, ZORISpecObject** body, ZORISpecObject** import);
  HRESULT AddAssociation(ZORBaseUnknown_Associations& associations, ZORBaseUnknown* copy);
  // Makes this element an instance of another model, `reference`. In this host it always fails.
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
