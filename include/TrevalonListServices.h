// Fills, compares and searches the host's lists. The services of the functional model gather features with
// it, without doubles or null entries where the mode asks for that (ZORFmListMode.h).
//
// Weak references whose object is gone count as null entries. A search in a list of weak references
// is a linear scan.
#pragma once

#include "ZORFmCompareListMode.h"
#include "ZORFmListMode.h"
#include "ZORLists.h"

class TrevalonListServices {
 public:
  // Appends one object. S_FALSE when the mode refuses doubles and the list has it already. When the mode
  // refuses null entries, a null object gives S_FALSE, or E_FAIL if the mode refuses doubles as well.
  static HRESULT AppendInList(ZORBaseUnknown* object, ZORListValZORBaseUnknown_WR* list, unsigned int mode);

  // These append all entries of `source`. S_FALSE when it is empty; E_FAIL when a null entry was refused, but
  // the others are appended all the same. Doubles that the mode refuses are left out with S_OK. An object
  // that lacks the interface of the destination's entries becomes a null entry there.
  static HRESULT AppendInList(const ZORListValZORBaseUnknown_WR* source, ZORListValZORBaseUnknown_WR* list,
                              unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORBaseUnknown_WR* source, ZORListValZORBaseUnknown_var* list,
                              unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORBaseUnknown_WR* source, ZORListValZORISpecObject_var* list,
                              unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORBaseUnknown_var* source, ZORListValZORBaseUnknown_WR* list,
                              unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORBaseUnknown_var* source, ZORListValZORISpecObject_var* list,
                              unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORIMmiMechanicalFeature_var* source,
                              ZORListValZORBaseUnknown_var* list, unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORIMmiMechanicalFeature_var* source,
                              ZORListValZORISpecObject_var* list, unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORISpecObject_var* source, ZORListValZORBaseUnknown_WR* list,
                              unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORISpecObject_var* source, ZORListValZORBaseUnknown_var* list,
                              unsigned int mode);
  static HRESULT AppendInList(const ZORListValZORISpecObject_var* source,
                              ZORListValZORIMmiMechanicalFeature_var* list, unsigned int mode);

  // Whether the list holds all that are wanted; those that it lacks are appended to `missing`, which may be
  // null. When either list is empty, nothing is compared: the answer is FALSE, with S_FALSE. E_FAIL when a
  // wanted entry is null or an empty text.
  static HRESULT AreInList(const ZORListValZORBaseUnknown_var* list,
                           const ZORListValZORBaseUnknown_var* wanted, ZORBoolean& allIn,
                           ZORListValZORISpecObject_var* missing);
  static HRESULT AreInList(const ZORListValZORBaseUnknown_var* list,
                           const ZORListValZORISpecObject_var* wanted, ZORBoolean& allIn,
                           ZORListValZORISpecObject_var* missing);
  static HRESULT AreInList(const ZORListValZORISpecObject_var* list,
                           const ZORListValZORISpecObject_var* wanted, ZORBoolean& allIn,
                           ZORListValZORISpecObject_var* missing);
  static HRESULT AreInList(const ZORListValZORISpecObject_var* list,
                           const ZORListValZORBaseUnknown_var* wanted, ZORBoolean& allIn,
                           ZORListValZORISpecObject_var* missing);
  static HRESULT AreInList(const ZORListValZORUnicodeString* list, const ZORListValZORUnicodeString* wanted,
                           ZORBoolean& allIn, ZORListValZORUnicodeString* missing);

  // Compares two lists entry by entry; with `sort`, it compares copies, which it sorts first (objects by
  // `key`). Two empty lists count as different, with S_FALSE.
  static HRESULT CompareList(const ZORListValZORBaseUnknown_var& a, const ZORListValZORBaseUnknown_var& b,
                             ZORBoolean sort, ZORFmCompareListMode key, ZORBoolean& same);
  static HRESULT CompareList(const ZORListValZORISpecObject_var& a, const ZORListValZORISpecObject_var& b,
                             ZORBoolean sort, ZORFmCompareListMode key, ZORBoolean& same);
  static HRESULT CompareList(const ZORListValZORUnicodeString& a, const ZORListValZORUnicodeString& b,
                             ZORBoolean& same, ZORBoolean sort);
  static HRESULT CompareList(const ZORRawColldouble& a, const ZORRawColldouble& b, ZORBoolean& same,
                             ZORBoolean sort);
  static HRESULT CompareList(const ZORRawCollint& a, const ZORRawCollint& b, ZORBoolean& same,
                             ZORBoolean sort);

  // Appends the source to the caller's list. If that is null, a new list is made, which the caller
  // then owns; with ZORFmListMode_CreateAtFirstItem, only if the source has entries. With
  // ZORFmListMode_ForceNewList the caller's list counts as null, and is deleted in the end.
  static HRESULT CreateListFrom(ZORListValZORBaseUnknown_WR** list, const ZORListValZORBaseUnknown_WR* source,
                                unsigned int mode);
  static HRESULT CreateListFrom(ZORListValZORBaseUnknown_WR** list, ZORBaseUnknown* source,
                                unsigned int mode);
  static HRESULT CreateListFrom(ZORListValZORBaseUnknown_WR** list,
                                const ZORListValZORBaseUnknown_var* source, unsigned int mode);
  static HRESULT CreateListFrom(ZORListValZORBaseUnknown_WR** list,
                                const ZORListValZORISpecObject_var* source, unsigned int mode);

  // Position of the object, 0 when it isn't there.
  static int Locate(const ZORListValZORBaseUnknown_WR* list, ZORBaseUnknown* object);
  static void RemoveDuplicates(ZORListValZORBaseUnknown_WR* list);
};
