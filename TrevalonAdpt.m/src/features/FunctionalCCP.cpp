#include "FunctionalCCP.h"

#include <ranges>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "GoingAlong.h"
#include "IsUnder.h"
#include "KeepWhere.h"
#include "OptionalStep.h"
#include "RegisterCopy.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonImportServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORFormat.h"
#include "ZORIContainer.h"
#include "ZORIEarlySpec.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrInvalidDestination.h"
#include "ZORPathElement.h"
#include "ZORSpecObjServices.h"

namespace {

using Copies = TrevalonCCPServices;

constexpr const char* NoDestination = "No suitable destination was found for the feature";

[[noreturn]] void RaiseInvalidDestination() {
  ZORError::Throw(new ZORMfErrInvalidDestination(NoDestination), __FILE__, __LINE__);
}

ZORBaseUnknown* TopOf(ZORPathElement& path) {
  path.InitToTopElement();
  return path.NextChildElement();
}

// Finds a path that leads to the source or through it. It may begin at an assembly, if the designer selected
// the source there, or something that lies above or below the source in the part. Else it begins at the part.
ZORPathElement_var SelectedPathOf(const ZORISpecObject_var& source) {
  const auto own = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(source));
  ZORBaseUnknown* const part = own ? TopOf(*own) : nullptr;
  ZORListValZORBaseUnknown_var selected;
  TrevalonBaseUIServices::GetInCSO(TrevalonBaseUIServices::GetCSO(), selected);
  for (const ZORBaseUnknown_var& selection : selected | std::views::reverse) {
    auto* const path = dynamic_cast<ZORPathElement*>(selection.Get());
    if (!path) continue;
    // This was selected in the part itself, not in an assembly. Earlier selections aren't looked at, as there
    // may be very many.
    if (TopOf(*path) == part) break;
    if (path->FindElement(source.Get())) return path;
    const ZORISpecObject_var leaf(path->SearchObject(ZORISpecObject::ClassName()));
    ZORPathElement_var merged;
    if (own && leaf && own->FindElement(leaf.Get()) &&
        Succeeded(TrevalonBaseUIServices::CreateMergedPath(own, path, &merged.Receive())))
      return merged;
  }
  return own;
}

ZORISpecObject_var SourceOf(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations) {
  return ZORISpecObject_var(associations.WasAssociatedTo(copy));
}

bool HasLastError(HRESULT code) { return ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, code); }

// Takes the element out of the boundary (the list of what is copied), with all that it holds. Answers how the
// size of the boundary has changed: by a negative number, or 0.
int LeaveOutWithContents(ZORBaseUnknown* element, Features& boundary) {
  const int sizeBefore = boundary.Size();
  KeepWhere(boundary, [&](const ZORBaseUnknown_var& each) { return !IsOrLiesIn(each, element); });
  return boundary.Size() - sizeBefore;
}

// An application that keeps no data for the paste answers E_NOTIMPL, which is no failure.
HRESULT AcceptMissingPasteData(HRESULT code) {
  if (code == E_NOTIMPL) return S_OK;
  return Failed(code) ? E_FAIL : code;
}

}  // namespace

// --- What goes along when a feature is copied or deleted ---

template <class HostBase>
int FunctionalCCP<HostBase>::BoundaryExtract(Features& boundary, const Features* selection,
                                             const ZORFormat* format) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const FMCCP_Format kind = Copies::CCP_Format(format);
  bool can = false, authorized = false;
  ZORError* refusal = nullptr;
  const HRESULT asked = CanBeCopiedElement(GoingAlong(boundary, selection), kind, can, &refusal);
  int count = 0;
  // An element that can't be copied, or not in this format, leaves the boundary with all that it holds.
  if (Succeeded(asked) && (!can || (Succeeded(AuthorizedFormat(kind, authorized)) && !authorized))) {
    count = LeaveOutWithContents(this, boundary);
  } else if (Succeeded(asked) && authorized) {
    if (kind == FMCCP_Format_AsSpec) {
      count = BoundaryExtract_AsSpec(boundary, selection, format);
    } else if (kind == FMCCP_Format_Other) {
      Copies::RemoveThisInBoundary(this, boundary);
    } else {
      count = BoundaryExtract_AsResult(boundary, selection, format, kind == FMCCP_Format_AsResultWithLink);
    }
  }
  EndStep(asked, refusal);
  return count;
}

template <class HostBase>
int FunctionalCCP<HostBase>::BoundaryRemove(Features& boundary, const Features* selection,
                                            const ZORFormat* format) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const FMCCP_Format kind = Copies::CCP_Format(format);
  bool can = false, authorized = false;
  ZORError* refusal = nullptr;
  const HRESULT asked = CanBeDeletedElement(GoingAlong(boundary, selection), kind, can, &refusal);
  int count = 0;
  if (Succeeded(asked) && !can) {
    count = Copies::RemoveThisInBoundary(this, boundary);
  } else if (Succeeded(asked) && Succeeded(AuthorizedFormat(kind, authorized))) {
    // An element that may not be copied in this format can be deleted all the same.
    if (!authorized || kind == FMCCP_Format_AsSpec) {
      count = BoundaryRemove_AsSpec(boundary, selection, format);
    } else if (kind != FMCCP_Format_Other) {
      count = BoundaryRemove_AsResult(boundary, selection, format, kind == FMCCP_Format_AsResultWithLink);
    }
  }
  EndStep(asked, refusal);
  return count;
}

template <class HostBase>
int FunctionalCCP<HostBase>::BoundaryExtract_AsSpec(Features& boundary, const Features* selection,
                                                    const ZORFormat* format) {
  return HostBase::BoundaryExtract(boundary, selection, format);
}
template <class HostBase>
int FunctionalCCP<HostBase>::BoundaryRemove_AsSpec(Features& boundary, const Features* selection,
                                                   const ZORFormat* format) {
  return HostBase::BoundaryRemove(boundary, selection, format);
}
template <class HostBase>
int FunctionalCCP<HostBase>::BoundaryExtract_AsResult(Features& boundary, const Features* selection,
                                                      const ZORFormat* format, bool) {
  return HostBase::BoundaryExtract(boundary, selection, format);
}
// In both formats, as result and as specification, the same features are deleted along with a feature.
template <class HostBase>
int FunctionalCCP<HostBase>::BoundaryRemove_AsResult(Features& boundary, const Features* selection,
                                                     const ZORFormat* format, bool) {
  return BoundaryRemove_AsSpec(boundary, selection, format);
}

// --- Copies ---

template <class HostBase>
int FunctionalCCP<HostBase>::Create(ZORBaseUnknown_Associations& associations, const ZORFormat* format) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const FMCCP_Format kind = Copies::CCP_Format(format);
  bool authorized = false;
  if (kind == FMCCP_Format_Other || Failed(AuthorizedFormat(kind, authorized))) return 0;
  // What may not be copied in this format is left to the host.
  if (!authorized) return HostBase::Create(associations, format);
  return kind == FMCCP_Format_AsSpec
             ? Create_AsSpec(associations, format)
             : Create_AsResult(associations, format, kind == FMCCP_Format_AsResultWithLink);
}

template <class HostBase>
int FunctionalCCP<HostBase>::Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                    Features* targets) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const FMCCP_Format kind = Copies::CCP_Format(format);
  bool authorized = false;
  if (kind == FMCCP_Format_Other || Failed(AuthorizedFormat(kind, authorized))) return 0;
  // What may not be copied in this format is left to the host.
  if (!authorized) return HostBase::Update(associations, format, targets);
  return kind == FMCCP_Format_AsSpec
             ? Update_AsSpec(associations, format, targets)
             : Update_AsResult(associations, format, targets, kind == FMCCP_Format_AsResultWithLink);
}

template <class HostBase>
int FunctionalCCP<HostBase>::Create_AsSpec(ZORBaseUnknown_Associations& associations,
                                           const ZORFormat* format) {
  const int created = HostBase::Create(associations, format);
  // If this element lies in the clipboard, it hands what it knows of its source to the pasted copy.
  SwapDataForPasteIfNecessary(associations);
  return created;
}

template <class HostBase>
int FunctionalCCP<HostBase>::Update_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                           Features* targets) {
  const bool inClipboard = IsClipboardSource();
  if (!inClipboard) RegisterCopy();
  const int updated = HostBase::Update(associations, format, targets);
  HRESULT code = S_OK;
  if (inClipboard) {
    code = SetDataForPasteIfNecessary(associations);
    if (code == E_NOTIMPL || code == S_FALSE) return updated;  // the feature keeps no data for the paste
  } else {
    if (Succeeded(Copies::UpdateAlias(this, associations, format)))
      code = FinalTreatement_AsSpec(associations, format, targets);
    RazDataForPasteIfNecessary(false);
  }
  return EndStep(code) ? updated : 0;
}

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::FinalTreatement_AsSpec(ZORBaseUnknown_Associations&, const ZORFormat*,
                                                        Features*) {
  return S_OK;
}

template <class HostBase>
int FunctionalCCP<HostBase>::Create_AsResult(ZORBaseUnknown_Associations& associations, const ZORFormat*,
                                             bool withLink) {
  ZORIContainer_var from, to;
  if (Failed(Copies::GetContainers(this, associations, &from.Receive(), &to.Receive()))) return 0;
  // A copy as result takes two steps: the clipboard gets an empty element of the same type, and the paste
  // makes an import of the source from it.
  if (!IsClipboardSource()) {
    ZORISpecObject_var copy;
    Copies::InstanciateFuncElem(this, to, &copy.Receive());
    return Succeeded(AddAssociation(associations, copy)) ? 1 : 0;
  }
  const auto source = ZORPathElement_var::Adopt(Copies::GetSourcePath(this));
  const auto target = ZORPathElement_var::Adopt(Copies::GetTargetPath(this, to));
  ZORISpecObject_var body, import;
  const HRESULT created =
      CreateFunctionalCCPResult(source, target, to, withLink, &body.Receive(), &import.Receive());
  const ZORISpecObject_var made = body ? body : import;
  // What was made is registered, so that the host removes it if the paste fails.
  const bool isRegistered = Succeeded(created) && Succeeded(Copies::AddContFinalInCaseOfAccident(made, to)) &&
                            Succeeded(AddAssociation(associations, made));
  EndStep(isRegistered ? created : E_FAIL);
  return isRegistered ? 1 : 0;
}

template <class HostBase>
int FunctionalCCP<HostBase>::Update_AsResult(ZORBaseUnknown_Associations& associations,
                                             const ZORFormat* format, Features*, bool) {
  if (IsClipboardSource()) {
    return Succeeded(SetSourcePathWithPathSelection(associations)) &&
                   Succeeded(SetTargetPathWithPathSelection(associations)) &&
                   Succeeded(Copies::MarkForSuppressChilds(this))
               ? 1
               : 0;
  }
  RegisterCopy();
  return Succeeded(TrevalonDocumentServices::SwapDocumentLinksForCCP(this)) &&
                 Succeeded(Copies::SuppressChilds(this)) &&
                 Succeeded(TrevalonAliasBasicServices::AutoNameFather(this)) &&
                 Succeeded(Copies::UpdateAlias(this, associations, format))
             ? 1
             : 0;
}

// --- Which features may be copied or deleted, and in which formats ---

template <class HostBase>
bool FunctionalCCP<HostBase>::AuthorizedPasteFormat(FMCCP_Format format) {
  return format == FMCCP_Format_AsSpec;
}

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::AuthorizedFormat(FMCCP_Format format, bool& authorized) {
  authorized = format == FMCCP_Format_Other || AuthorizedPasteFormat(format);
  if (!authorized || format == FMCCP_Format_Other || format == FMCCP_Format_AsSpec) return S_OK;
  ZORBoolean byApplications = FALSE;
  // A copy as result becomes an import, which the applications must allow.
  const HRESULT asked = TrevalonImportServices::FunctionalImportAuthorizedByAppli(this, byApplications);
  authorized = byApplications;
  return Failed(asked) ? E_FAIL : S_OK;
}

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::CanBeCopiedElement(const Features&, FMCCP_Format, bool& can,
                                                    ZORError** error) {
  can = true;
  if (!error) return ArgumentError();
  *error = nullptr;
  return S_OK;
}

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::CanBeDeletedElement(const Features&, FMCCP_Format, bool& can,
                                                     ZORError** error) {
  can = true;
  if (!error) return ArgumentError();
  *error = nullptr;
  return S_OK;
}

// --- Data that a feature keeps from copy to paste ---

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::SetDataForPasteIfNecessary(ZORBaseUnknown_Associations& associations) {
  return Copies::SetDataForPaste(this, associations);
}
template <class HostBase>
HRESULT FunctionalCCP<HostBase>::SetDataForPasteIfNecessary(ZORPathElement* source, ZORPathElement* target) {
  return Copies::SetDataForPaste(this, source, target, nullptr, nullptr);
}
template <class HostBase>
HRESULT FunctionalCCP<HostBase>::GetDataForPasteIfNecessary(ZORPathElement** source,
                                                            ZORPathElement** target) {
  return Copies::GetDataForPaste(this, source, target, nullptr, nullptr);
}
template <class HostBase>
HRESULT FunctionalCCP<HostBase>::SwapDataForPasteIfNecessary(ZORBaseUnknown_Associations& associations) {
  return Copies::SwapDataForPaste(this, associations);
}
template <class HostBase>
HRESULT FunctionalCCP<HostBase>::RazDataForPasteIfNecessary(bool force) {
  return Copies::RazDataForPaste(this, force ? TRUE : FALSE);
}

// --- For derived classes ---

template <class HostBase>
bool FunctionalCCP<HostBase>::IsClipboardSource() {
  ZORBoolean isSource = FALSE;
  if (Failed(Copies::IsClipboardSource(this, isSource))) RaiseInvalidDestination();
  return isSource;
}

template <class HostBase>
bool FunctionalCCP<HostBase>::IsTessaplex() {
  return Says(&Copies::IsTessaplex, static_cast<ZORBaseUnknown*>(this));
}

template <class HostBase>
ZORPathElement* FunctionalCCP<HostBase>::GetSelectionPath(const ZORISpecObject_var& source) {
  // The host's class for bodies and sets finds the path itself.
  if constexpr (std::is_same_v<HostBase, ZORMfBodyCCP>) {
    return HostBase::GetSelectionPath(source);
  } else {
    if (ZORPathElement* const storedPath = Copies::GetSourcePath(source)) return storedPath;
    ZORPathElement_var selected = SelectedPathOf(source);
    return selected ? selected.Detach() : TrevalonBaseUIServices::ExtractPathElement(FatherOf(this));
  }
}

// Called on a copy in the clipboard. Gives it the path that leads to its source.
template <class HostBase>
HRESULT FunctionalCCP<HostBase>::SetSourcePathWithPathSelection(ZORBaseUnknown_Associations& associations) {
  const ZORISpecObject_var source = SourceOf(this, associations);
  const auto selected = ZORPathElement_var::Adopt(source ? GetSelectionPath(source) : nullptr);
  if (!selected) return E_FAIL;
  const auto path = ZORPathElement_var::Adopt(selected->Clone());  // the designer's selection stays as it is
  Copies::SimplifySourcePath(this, path, source);
  Copies::SetSourcePath(this, path);
  const auto stored = ZORPathElement_var::Adopt(Copies::GetSourcePath(this));
  return stored ? AcceptMissingPasteData(SetDataForPasteIfNecessary(stored, nullptr)) : S_OK;
}

// Called on a copy in the clipboard. Gives it the target path that the paste data of its source hold; S_FALSE
// when they hold none.
template <class HostBase>
HRESULT FunctionalCCP<HostBase>::SetTargetPathWithPathSelection(ZORBaseUnknown_Associations& associations) {
  const ZORISpecObject_var source = SourceOf(this, associations);
  if (!source) return E_FAIL;
  const auto target = ZORPathElement_var::Adopt(Copies::RetrieveTargetPath(source));
  if (!target) return S_FALSE;
  const auto sourcePath = ZORPathElement_var::Adopt(Copies::GetSourcePath(this));
  return AcceptMissingPasteData(SetDataForPasteIfNecessary(sourcePath, target));
}

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::RetrievePasteDestination(Features* targets, ZORISpecObject** destination,
                                                          ZORMbiPositionForInsertion& position) {
  position = ZORMbiPositionForInsertion_Default;
  if (!destination) return ArgumentError();
  *destination = nullptr;
  ZORISpecObject_var candidate;
  if (IsTessaplex()) {
    ZORISpecObject_var chosen;
    ZORMbiPositionForInsertion chosenPosition = ZORMbiPositionForInsertion_Default;
    if (Failed(Copies::GetDestinationForTessaplex(this, &candidate.Receive(), position, &chosen.Receive(),
                                                  chosenPosition)))
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0083_TessaplexInstanciationImpossible,
                            static_cast<ZORBaseUnknown*>(this), "");
  } else {
    if (!targets) return S_FALSE;
    Features elements;
    Copies::GetFuncElemsInPathList(this, targets, elements);
    // Of several elements the last one counts.
    candidate = elements[elements.Size()];
  }
  if (!candidate) return E_FAIL;
  ZORBoolean valid = FALSE;
  TrevalonFunctionalBodyServices::ValidTargetFuncBody(
      candidate, this, TrevalonFunctionalBodyServices::GetFunctionalBodyStatus(this), valid,
      ZORFMActionContext_Dressup, nullptr);
  return valid ? HandOut(candidate, destination) : S_FALSE;
}

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::CreateFunctionalCCPResult(ZORPathElement* source, ZORPathElement* target,
                                                           ZORIContainer* container, bool withLink,
                                                           ZORISpecObject** body, ZORISpecObject** import) {
  if (!source || !target || !container || !body || !import) return ArgumentError();
  *body = *import = nullptr;
  ZORPathElement_var from = source, to = target;
  ZORUnicodeString context;
  if (withLink && (Failed(Copies::GiveLocalContextPath(source, target, container, &from.Receive(),
                                                       &to.Receive(), context)) ||
                   !from || !to))
    return E_FAIL;
  try {
    return Copies::CreateFunctionalImport(this, from, to, container, withLink ? TRUE : FALSE, body, import);
  } catch (ZORError*) {
    RazDataForPasteIfNecessary(false);
    throw;
  }
}

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::AddAssociation(ZORBaseUnknown_Associations& associations,
                                                ZORBaseUnknown* copy) {
  if (!copy) return ArgumentError();
  associations.AddAssociation(this, copy);
  return S_OK;
}

template <class HostBase>
HRESULT FunctionalCCP<HostBase>::ChangeSpecRef(const ZORBaseUnknown_var& reference) {
  constexpr int follow = 1;
  if (!reference) return ArgumentError();
  if (const ZORIEarlySpec_var early(this); early) {
    early->ChangeEarlyRef(reference, follow);
    return S_OK;
  }
  const ZORISpecObject_var feature(this);
  return feature ? ZORSpecObjServices::ChangeReference(feature, reference, follow) : E_FAIL;
}

template <class HostBase>
void FunctionalCCP<HostBase>::RegisterCopy() {
  if (Succeeded(::RegisterCopy(this))) return;
  RazDataForPasteIfNecessary(true);
  RaiseInvalidDestination();
}

template <class HostBase>
bool FunctionalCCP<HostBase>::EndStep(HRESULT code, ZORError* cause) {
  // S_FALSE without any cause counts as a success.
  if (code == S_OK || (code == S_FALSE && !cause && !HasLastError(code))) return true;
  ZORError* toRaise = nullptr;
  TrevalonErrorServices::ManageCCPError(this, code, cause, &toRaise);
  if (cause) cause->Flush();
  // Only an error is raised, no warning.
  if (!toRaise) return false;
  RazDataForPasteIfNecessary(true);
  ZORError::Throw(toRaise, __FILE__, __LINE__);
}

template class FunctionalCCP<ObjectCCP_SPEC>;
template class FunctionalCCP<ZORMfBodyCCP>;
