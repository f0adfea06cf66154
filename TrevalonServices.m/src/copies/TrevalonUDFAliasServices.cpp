/*
 * Stores a name on an instance of a user-defined feature, built from its internal name and an
 * alias. Both entry points do nothing and return S_FALSE while the flag is off, then ask whether
 * the source has a persistent name. That answer decides between a name taken from the source's
 * alias and one cut out of the instance's own internal name.
 */
#include "TrevalonUDFAliasServices.h"

#include "AliasOf.h"
#include "ArgumentError.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonFlags.h"
#include "TrevalonUDFAttributesServices.h"
#include "ZORISpecObject.h"

namespace {

using Aliases = TrevalonAliasBasicServices;

constexpr const char* Separator = ".";

struct SplitName {
  explicit SplitName(const ZORUnicodeString& name)
      : code(Aliases::SeparateSuffix(name, root, suffix, Separator)) {}

  // These must stay declared before `code`: its initialiser fills them, and members are
  // constructed in the order of declaration.
  ZORUnicodeString root, suffix;
  HRESULT code;
};

ZORUnicodeString InternalNameOf(ZORBaseUnknown* feature) {
  const ZORISpecObject_var object(feature);
  return object ? object->GetName() : "";
}

}  // namespace

HRESULT TrevalonUDFAliasServices::SetUdfName(ZORBaseUnknown* source, ZORBaseUnknown* specification) {
  if (!source || !specification) return ArgumentError();
  if (!TrevalonFlags::FM_NEW_UDF_ALIAS()) return S_FALSE;
  ZORBoolean isNamed = FALSE;
  if (Failed(Aliases::HasPersistentName(source, isNamed))) return E_FAIL;
  return isNamed ? ManageUdfNameFromTemplate(specification, source) : ManageUdfName(specification);
}

HRESULT TrevalonUDFAliasServices::SetUdfNameForCCPAS(ZORBaseUnknown* source, ZORBaseUnknown*, ZORBaseUnknown*,
                                                     ZORBaseUnknown* specification) {
  if (!specification) return ArgumentError();
  if (!TrevalonFlags::FM_NEW_UDF_ALIAS()) return S_FALSE;
  ZORBoolean isNamed = FALSE;
  // Unlike in SetUdfName, a null source counts as a failure here, not as a wrong argument, and
  // only once the flag is on.
  if (!source || Failed(Aliases::HasPersistentName(source, isNamed))) return E_FAIL;
  if (isNamed) return S_FALSE;  // the copy keeps the name
  if (Failed(TrevalonUDFAttributesServices::RazUdfName(specification)) ||
      Failed(Aliases::SetAutoNameFather(specification, nullptr))) {
    return E_FAIL;
  }
  // This reads the shown name, so it has to follow the automatic naming above.
  return ManageUdfName(specification);
}

// Stores the part of an instance's internal name that begins with the shown name. If the internal name is
// "My_Pad_Body.2" and the tree shows "Pad.2", this is "Pad_Body.2".
HRESULT TrevalonUDFAliasServices::ManageUdfName(ZORBaseUnknown* specification) {
  if (!specification) return ArgumentError();
  const ZORUnicodeString name = InternalNameOf(specification), alias = AliasOf(specification);
  if (name.GetLengthInChar() <= alias.GetLengthInChar()) return S_FALSE;
  const SplitName ownName(name), shownName(alias);
  if (Failed(ownName.code) || Failed(shownName.code)) return E_FAIL;
  // Different numbers rule out a match, so "Pad.3" finds nothing in "My_Pad_Body.2". With "Pad.2",
  // start is 3, end is 6 and the rest is "_Body".
  const int start = ownName.suffix == shownName.suffix ? ownName.root.SearchSubString(shownName.root) : -1;
  if (start < 0) return S_FALSE;
  const int end = start + shownName.root.GetLengthInChar();
  const ZORUnicodeString rest = ownName.root.SubString(end, ownName.root.GetLengthInChar() - end);
  // With "My_Pad.2" and "Pad.2" nothing follows the shown name, so no name is stored.
  if (rest.IsEmpty()) return S_FALSE;
  return TrevalonUDFAttributesServices::SetUdfName(specification,
                                                   shownName.root + rest + Separator + shownName.suffix);
}

// Names the instance after its template, with the number that its internal name ends with.
HRESULT TrevalonUDFAliasServices::ManageUdfNameFromTemplate(ZORBaseUnknown* specification,
                                                            ZORBaseUnknown* source) {
  if (!specification || !source) return ArgumentError();
  const ZORUnicodeString alias = AliasOf(source);
  const SplitName ownName(InternalNameOf(specification));
  if (alias.IsEmpty() || Failed(ownName.code)) return E_FAIL;
  // The alias goes in whole, with any number of its own: "Pad.1" and an internal name ending in
  // ".2" give "Pad.1.2".
  return TrevalonUDFAttributesServices::SetUdfName(specification, alias + Separator + ownName.suffix);
}
