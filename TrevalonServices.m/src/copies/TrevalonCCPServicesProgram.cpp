// Copies made by programs: the steps that the designer's commands take, one after the other.
#include "ArgumentError.h"
#include "Features.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonErrorServices.h"
#include "ZORClipboard.h"
#include "ZORError.h"
#include "ZORIContainer.h"
#include "ZORICutAndPastable.h"
#include "ZORIPrtContainer.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORPathElement.h"

namespace {

// Runs a whole copy and paste in one call: the objects are extracted into the clipboard in a named
// format, then pasted from there at the destination, and the features made are appended to the
// caller's list. The clipboard is open only during the extraction, and the designer's selection is
// replaced only during the paste; both are undone by destructors, so also when a ZORError is
// thrown. Such an error is caught at the outermost step and turned into a result.
class OpenClipboard {
 public:
  OpenClipboard() { ZOROpenClipboard(); }
  ~OpenClipboard() { ZORCloseClipboard(); }
  OpenClipboard(const OpenClipboard&) = delete;
  OpenClipboard& operator=(const OpenClipboard&) = delete;
};

// Makes the target the designer's selection, as long as this object lives.
class SelectedTarget {
 public:
  // The former objects must be read before the target is put in, as they are what the destructor
  // puts back. With a null target the selection is neither read nor changed.
  explicit SelectedTarget(ZORPathElement* target)
      : m_selection(target ? TrevalonBaseUIServices::GetCSO() : nullptr) {
    if (!m_selection) return;
    TrevalonBaseUIServices::GetInCSO(m_selection, m_formerObjects);
    TrevalonBaseUIServices::PutInCSO(m_selection, target);
  }
  ~SelectedTarget() {
    if (m_selection) TrevalonBaseUIServices::PutInCSO(m_selection, m_formerObjects);
  }
  SelectedTarget(const SelectedTarget&) = delete;
  SelectedTarget& operator=(const SelectedTarget&) = delete;

 private:
  // Null when there was no target or no selection to change; the destructor then restores nothing.
  ZORCSO* m_selection;
  Features m_formerObjects;
};

// The first format with this name wins. A null name matches none, so the answer is null, as for an
// unknown name.
const ZORFormat* FindFormat(ZORICutAndPastable& container, const char* name) {
  for (const ZORFormat* format : container.ListPasteFormats()) {
    if (name && format && format->IsNamed(name)) return format;
  }
  return nullptr;
}

// Copies the objects into the clipboard. Null when nothing can be copied.
ZORICutAndPastable_var CopyIntoClipboard(ZORICutAndPastable& source, const Features& objects,
                                         const ZORFormat* format) {
  const OpenClipboard open;
  Features boundary;
  // The boundary is what the source really extracts for these objects in this format. A count of 0
  // or less ends the copy before anything is extracted.
  if (source.BoundaryExtract(boundary, &objects, format) <= 0) return nullptr;
  return source.Extract(boundary, format);
}

// Returns the pasted feature. When that is internal, like the parts of a combining shape, returns the feature
// that holds it.
ZORISpecObject_var PastedFeature(const ZORBaseUnknown_var& pasted) {
  const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(pasted));
  ZORBaseUnknown* const feature = path ? path->SearchObject(ZORISpecObject::ClassName()) : nullptr;
  ZORBoolean isInternal = FALSE;
  // A pasted object without a feature in its path, or whose state can't be determined, gives null
  // and is left out of the caller's list.
  if (!feature || Failed(TrevalonBasicServices::IsInternal(feature, isInternal))) return nullptr;
  return ZORISpecObject_var(isInternal ? path->NextFatherElement() : feature);
}

// Appends to `pasted` without emptying it first. E_FAIL means that the clipboard offers nothing in
// this format; S_OK doesn't promise that a feature was added.
HRESULT PasteFromClipboard(ZORICutAndPastable& clipboard, ZORICutAndPastable& target,
                           ZORBaseUnknown* destination, const ZORFormat* format, Features& pasted) {
  Features offered, targets;
  if (clipboard.BoundaryExtract(offered, nullptr, format) <= 0) return E_FAIL;
  const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(destination));
  if (path) targets.Append(path);
  // Must be in place before Paste is called, and lasts until the pasted paths have been turned
  // into features.
  const SelectedTarget selected(path);
  OwnedList<Features> paths;
  paths.Receive() = target.Paste(offered, &targets, format);
  for (const ZORBaseUnknown_var& each : paths) {
    if (const ZORISpecObject_var feature = PastedFeature(each); feature) pasted.Append(feature);
  }
  return S_OK;
}

// Turns the error into one of copy and paste, whose code is the answer.
HRESULT ReturnCCPError(ZORError* caught) {
  ZORBoolean isWarning = FALSE;
  ZORError* const error = TrevalonErrorServices::CreateCCPError(caught, isWarning);
  // Flushed only now, because the new error is made from the caught one.
  caught->Flush();
  return error ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error) : E_FAIL;
}

}  // namespace

// Either container may be null: the source is then taken from the first object, the target from
// the destination. The format is looked up in the source container, and the same format is used
// for the paste. `pasted` keeps what it held before.
HRESULT TrevalonCCPServices::CCP(ZORIPrtContainer* source, const char* formatName, const Features& objects,
                                 ZORIPrtContainer* target, ZORBaseUnknown* destination, Features& pasted) {
  if (!destination) return ArgumentError();
  ZORIPrtContainer_var from(source), to(target);
  if (!from && objects.Size()) from = TrevalonBasicServices::GetSpecContainer(objects[1]);
  if (!to) to = TrevalonBasicServices::GetSpecContainer(destination);
  const ZORICutAndPastable_var copier(from), paster(to);
  const ZORFormat* const format = copier ? FindFormat(*copier, formatName) : nullptr;
  if (!format || !paster) return E_FAIL;
  try {
    const ZORICutAndPastable_var clipboard = CopyIntoClipboard(*copier, objects, format);
    return clipboard ? PasteFromClipboard(*clipboard, *paster, destination, format, pasted) : E_FAIL;
  } catch (ZORError* error) {
    return ReturnCCPError(error);
  }
}

// Copies a single feature and hands out the pasted one only when exactly one was made. With two,
// for example, the successful result is returned but `pasted` stays null, so callers must check
// the pointer as well as the result.
HRESULT TrevalonCCPServices::CCP(const char* format, ZORBaseUnknown* feature, ZORISpecObject* target,
                                 ZORISpecObject** pasted) {
  if (!feature || !target || !pasted) return ArgumentError();
  *pasted = nullptr;
  const ZORIPrtContainer_var from(TrevalonBasicServices::GetSpecContainer(feature));
  const ZORIPrtContainer_var to(TrevalonBasicServices::GetSpecContainer(target));
  if (!from || !to) return E_FAIL;
  Features copied, made;
  copied.Append(feature);
  const HRESULT result = CCP(from, format, copied, to, target, made);
  ZORISpecObject_var only(made.Size() == 1 ? made[1] : ZORBaseUnknown_var());
  return Succeeded(result) && only ? HandOut(only, pasted) : result;
}
