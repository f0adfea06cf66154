// Names of features: the alias, which the user sees, the journaling name of recorded commands and the
// internal name. A persistent name marks a feature that the user has named; the others follow the name of
// their auto-name father.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"

class TrevalonAliasBasicServices {
 public:
  // "UNKNOWN" when there is none. Without `onlyAlias`, a display or internal name or the class name stands
  // in.
  static void GetAlias(ZORBaseUnknown* object, ZORUnicodeString& name, ZORBoolean onlyAlias);
  static void SetAlias(ZORBaseUnknown* object, const ZORUnicodeString& name);
  // Alias, and whether the user gave it.
  static ZORUnicodeString DumpAlias(ZORBaseUnknown* object);

  // Orders for sorting; a null object comes first.
  static int CompareAlias(ZORBaseUnknown* a, ZORBaseUnknown* b);
  static int CompareJournalingName(ZORBaseUnknown* a, ZORBaseUnknown* b);
  static int CompareName(ZORBaseUnknown* a, ZORBaseUnknown* b);

  // S_FALSE when the feature can't carry a persistent name; Get and Raz also when it has none.
  static HRESULT GetPersistentName(ZORBaseUnknown* feature, ZORUnicodeString& name);
  static HRESULT HasPersistentName(ZORBaseUnknown* feature, ZORBoolean& has);
  static HRESULT SetPersistentName(ZORBaseUnknown* feature, const ZORUnicodeString& name);
  static HRESULT RazPersistentName(ZORBaseUnknown* feature);

  static HRESULT GetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject** father);
  // Without `father`, the computed one. S_FALSE for a feature that keeps its own name.
  static HRESULT SetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject* father);
  // Whether the feature keeps its own name.
  static HRESULT NoRenameAutoNameFather(ZORBaseUnknown* feature, ZORBoolean& keepsName);
  // For an element just placed under a father; S_FALSE when nothing was to be recorded.
  static HRESULT SetAutoNameFatherIfNeccessary(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                               ZORISpecObject* autoNameFather,
                                               const ZORIFmInit::FMAggregation& kind);
  // Records the feature's auto-name father on its direct children.
  static HRESULT AutoNameFather(ZORBaseUnknown* feature);

  // Splits a name at the first separator, which is one character; S_FALSE when there is nothing to split.
  // Names of less than 3 characters are refused.
  static HRESULT SeparateSuffix(const ZORUnicodeString& name, ZORUnicodeString& prefix,
                                ZORUnicodeString& suffix, const ZORUnicodeString& separator);
  // Lets the host correct the name of a newly placed feature, where the naming mode asks for it.
  static HRESULT UpdateAliasIfNessary(ZORBaseUnknown* feature, ZORBoolean& renamed);

 private:
  static HRESULT SetAutoNameFatherForDirectChild(ZORBaseUnknown* feature, ZORISpecObject* father);
};
