// Names of features: the alias, which the user sees, the journaling name, which stands in the labels of
// faces, edges and vertices, and the internal name. The persistent name is an alias that was set, not an
// automatic one. A feature may also remember another one as its auto-name father, after which it could be
// named. This doesn't change its name.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"

class TrevalonAliasBasicServices {
 public:
  // Reads the alias; a parameter that shows an attribute gives its own name. Any other object without alias
  // gives "UNKNOWN" when `onlyAlias` is set. When it isn't set, a feature gives its display name or, if that
  // is empty, its internal name; what is no feature gives the name of its class.
  static void GetAlias(ZORBaseUnknown* object, ZORUnicodeString& name, ZORBoolean onlyAlias);
  static void SetAlias(ZORBaseUnknown* object, const ZORUnicodeString& name);
  // A text for traces: the alias, and whether it was set.
  static ZORUnicodeString DumpAlias(ZORBaseUnknown* object);

  // These compare two objects by one of their names: the result is negative when the name of `a` is the
  // smaller one. A null object counts as smaller than any other.
  static int CompareAlias(ZORBaseUnknown* a, ZORBaseUnknown* b);
  static int CompareJournalingName(ZORBaseUnknown* a, ZORBaseUnknown* b);
  static int CompareName(ZORBaseUnknown* a, ZORBaseUnknown* b);

  // These work on the persistent name. S_FALSE when the feature can't have such a name. GetPersistentName and
  // RazPersistentName also answer S_FALSE when none was set.
  static HRESULT GetPersistentName(ZORBaseUnknown* feature, ZORUnicodeString& name);
  static HRESULT HasPersistentName(ZORBaseUnknown* feature, ZORBoolean& has);
  static HRESULT SetPersistentName(ZORBaseUnknown* feature, const ZORUnicodeString& name);
  static HRESULT RazPersistentName(ZORBaseUnknown* feature);

  // Finds the auto-name father that the feature remembers or, if there is none, the part.
  static HRESULT GetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject** father);
  // Lets the feature remember `father` as the feature after which it could be named. When `father` is null,
  // the one that GetAutoNameFather finds is taken. S_FALSE for a feature that remembers none.
  static HRESULT SetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject* father);
  // Whether the feature is of a kind that never remembers an auto-name father: a result to connect, an
  // elementary specification or an input handle.
  static HRESULT NoRenameAutoNameFather(ZORBaseUnknown* feature, ZORBoolean& keepsName);
  // Sets the auto-name father of an element that was just placed under `father`. When `autoNameFather` is
  // null, the element gets the one that GetAutoNameFather finds for `father`. S_FALSE when the element gets
  // none.
  static HRESULT SetAutoNameFatherIfNeccessary(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                               ZORISpecObject* autoNameFather,
                                               const ZORIFmInit::FMAggregation& kind);
  // Gives the feature's direct children the auto-name father that GetAutoNameFather finds for the feature.
  // Results to connect, elementary specifications and input handles get none.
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
