/*
 * Gives functional specifications the name shown to the designer. Names set by the designer are
 * kept both in the inherited alias and as a persistent name, and reading prefers the persistent
 * one. If the name found is empty, one is built from the feature's own name.
 */
#include "ZOREAliasFuncSpecAdpt.h"

#include "RedrawWithContributions.h"
#include "TrevalonAliasBasicServices.h"
#include "ZORISpecObject.h"

HRESULT ZOREAliasFuncSpecAdpt::SetAlias(const ZORUnicodeString& name) {
  // Only the code of the inherited alias is returned; failures of the persistent name or the
  // redraw are not reported.
  const HRESULT set = ZOREOsmAlias::SetAlias(name);
  SetPersistentName(name);
  RedrawNode();
  return set;
}

ZORUnicodeString ZOREAliasFuncSpecAdpt::GetAlias() {
  ZORUnicodeString name;
  if (GetPersistentName(name) != S_OK) name = ZOREOsmAlias::GetAlias();
  return name.IsEmpty() ? GetAutomaticName() : name;
}

// Puts the type's name in the designer's language into names such as "Bolt.1".
ZORUnicodeString ZOREAliasFuncSpecAdpt::GetAutomaticName() {
  const ZORISpecObject_var feature(this);
  if (!feature) return "";
  const ZORUnicodeString name = feature->GetName();
  ZORISpecObject_var startup;
  ZORUnicodeString shownType;
  feature->GetStartUp(startup.Receive());
  GetNlsName(shownType);
  const ZORUnicodeString type = startup ? startup->GetName() : "";
  const int position = type.IsEmpty() || shownType.IsEmpty() ? -1 : name.SearchSubString(type);
  if (position < 0) return name;
  const int rest = position + type.GetLengthInChar();
  // With name "MyBolt.2", type "Bolt" and shown type "Vis", `position` is 2 and `rest` is 6, which
  // gives "My" + "Vis" + ".2".
  return name.SubString(0, position) + shownType + name.SubString(rest, name.GetLengthInChar() - rest);
}

HRESULT ZOREAliasFuncSpecAdpt::GetNlsName(ZORUnicodeString& name) {
  name = "";
  return S_OK;
}

HRESULT ZOREAliasFuncSpecAdpt::GetPersistentName(ZORUnicodeString& name) {
  return TrevalonAliasBasicServices::GetPersistentName(this, name);
}
HRESULT ZOREAliasFuncSpecAdpt::HasPersistentName(ZORBoolean& has) {
  return TrevalonAliasBasicServices::HasPersistentName(this, has);
}
HRESULT ZOREAliasFuncSpecAdpt::SetPersistentName(const ZORUnicodeString& name) {
  return TrevalonAliasBasicServices::SetPersistentName(this, name);
}

HRESULT ZOREAliasFuncSpecAdpt::RedrawNode() { return RedrawWithContributions(this); }
