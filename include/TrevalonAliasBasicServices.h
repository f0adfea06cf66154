// Names of features: the alias, which the user sees, the journaling name of recorded commands and the
// internal name. A persistent name marks a feature that the user has named; the others follow the name of
// their auto-name father.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"

class TrevalonAliasBasicServices {
 public:
  // Reads the alias; "UNKNOWN" when there is none. Unless `onlyAlias` is set, a feature without alias then
  // gives its display name or internal name, another object the name of its class.
  static void GetAlias(ZORBaseUnknown* object, ZORUnicodeString& name, ZORBoolean onlyAlias);
  static void SetAlias(ZORBaseUnknown* object, const ZORUnicodeString& name);
  // Alias, and whether the user gave it.
  static ZORUnicodeString DumpAlias(ZORBaseUnknown* object);

  // Orders for sorting; a null object comes first.
  static int CompareAlias(ZORBaseUnknown* a, ZORBaseUnknown* b);
  static int CompareJournalingName(ZORBaseUnknown* a, ZORBaseUnknown* b);
  static int CompareName(ZORBaseUnknown* a, ZORBaseUnknown* b);

  // These work on the name that the user gave. S_FALSE when the feature can't have one; Get and Raz also when
  // it has none.
  static HRESULT GetPersistentName(ZORBaseUnknown* feature, ZORUnicodeString& name);
  static HRESULT HasPersistentName(ZORBaseUnknown* feature, ZORBoolean& has);
  static HRESULT SetPersistentName(ZORBaseUnknown* feature, const ZORUnicodeString& name);
  static HRESULT RazPersistentName(ZORBaseUnknown* feature);

  static HRESULT GetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject** father);
  // Sets the feature whose name this one follows. When `father` is null, it is the one that GetAutoNameFather
  // finds. S_FALSE for a feature that keeps its own name.
  static HRESULT SetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject* father);
  // Whether the feature keeps its own name.
  static HRESULT NoRenameAutoNameFather(ZORBaseUnknown* feature, ZORBoolean& keepsName);
  // Sets the auto-name father of an element that was just placed under `father`; when `autoNameFather` is
  // null, it is that of `father`. S_FALSE when the element gets none.
  static HRESULT SetAutoNameFatherIfNeccessary(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                               ZORISpecObject* autoNameFather,
                                               const ZORIFmInit::FMAggregation& kind);
  // Records the feature's auto-name father on its direct children.
  static HRESULT AutoNameFather(ZORBaseUnknown* feature);

  // Splits a name at the first separator, which is one character; S_FALSE when there is none, or the name
  // begins with it. Names of less than 3 characters are refused.
  static HRESULT SeparateSuffix(const ZORUnicodeString& name, ZORUnicodeString& prefix,
                                ZORUnicodeString& suffix, const ZORUnicodeString& separator);
  // Lets the host correct the name of a newly placed feature, where the naming mode asks for it.
  static HRESULT UpdateAliasIfNessary(ZORBaseUnknown* feature, ZORBoolean& renamed);

 private:
  static HRESULT SetAutoNameFatherForDirectChild(ZORBaseUnknown* feature, ZORISpecObject* father);
};
