// Names of features: the alias, which the user sees, the journaling name of recorded commands and the
// internal name. A persistent name marks a feature that the user has named; the others follow the name of
// their auto-name father.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"

class TrevalonAliasBasicServices {
 public:
  // Reads the alias. A parameter gives its own name if it shows an attribute, else "UNKNOWN". Any other
  // object without alias gives "UNKNOWN" when `onlyAlias` is set. When it isn't set, a feature gives its
  // display name or, if that is empty, its internal name; what is no feature gives the name of its class.
  static void GetAlias(ZORBaseUnknown* object, ZORUnicodeString& name, ZORBoolean onlyAlias);
  static void SetAlias(ZORBaseUnknown* object, const ZORUnicodeString& name);
  // A text for traces: the alias, and whether the user gave it.
  static ZORUnicodeString DumpAlias(ZORBaseUnknown* object);

  // These compare two objects by one of their names, for sorting. A null object comes first.
  static int CompareAlias(ZORBaseUnknown* a, ZORBaseUnknown* b);
  static int CompareJournalingName(ZORBaseUnknown* a, ZORBaseUnknown* b);
  static int CompareName(ZORBaseUnknown* a, ZORBaseUnknown* b);

  // These work on the name that the user gave. S_FALSE when the feature can't have such a name.
  // GetPersistentName and RazPersistentName also answer S_FALSE when the user gave none.
  static HRESULT GetPersistentName(ZORBaseUnknown* feature, ZORUnicodeString& name);
  static HRESULT HasPersistentName(ZORBaseUnknown* feature, ZORBoolean& has);
  static HRESULT SetPersistentName(ZORBaseUnknown* feature, const ZORUnicodeString& name);
  static HRESULT RazPersistentName(ZORBaseUnknown* feature);

  static HRESULT GetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject** father);
  // Makes the name of the feature follow that of `father` (null: the feature that GetAutoNameFather finds).
  // S_FALSE for a feature that keeps its own name.
  static HRESULT SetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject* father);
  // Whether the feature keeps its own name, as results to connect, elementary specifications and input
  // handles do.
  static HRESULT NoRenameAutoNameFather(ZORBaseUnknown* feature, ZORBoolean& keepsName);
  // Sets the auto-name father of an element that was just placed under `father`; when `autoNameFather` is
  // null, it is that of `father`. S_FALSE when the element gets none.
  static HRESULT SetAutoNameFatherIfNeccessary(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                               ZORISpecObject* autoNameFather,
                                               const ZORIFmInit::FMAggregation& kind);
  // Records the feature's auto-name father on its direct children.
  static HRESULT AutoNameFather(ZORBaseUnknown* feature);

  // Splits a name at the first separator, which is one character. When there is none, or the name begins with
  // it, both parts are empty, with S_FALSE. Names of less than 3 characters are refused.
  static HRESULT SeparateSuffix(const ZORUnicodeString& name, ZORUnicodeString& prefix,
                                ZORUnicodeString& suffix, const ZORUnicodeString& separator);
  // Lets the host make the name of a newly placed feature unique, where the naming mode asks for it. S_FALSE
  // when the host has changed the name. Sketches keep theirs.
  static HRESULT UpdateAliasIfNessary(ZORBaseUnknown* feature, ZORBoolean& renamed);

 private:
  static HRESULT SetAutoNameFatherForDirectChild(ZORBaseUnknown* feature, ZORISpecObject* father);
};
