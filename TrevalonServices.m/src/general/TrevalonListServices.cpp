#include "TrevalonListServices.h"

#include <array>

#include "ArgumentError.h"
#include "CallersList.h"
#include "Flags.h"
#include "OwnedList.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORBaseUnknown_WR.h"
#include "ZORIMmiMechanicalFeature.h"
#include "ZORISpecObject.h"

namespace {

using WeakList = ZORListValZORBaseUnknown_WR;

void AppendEntry(const ZORBaseUnknown_var& object, WeakList* list, unsigned int mode) {
  TrevalonListServices::AppendInList(object.Get(), list, mode);
}

template <class Handle>
void AppendEntry(const ZORBaseUnknown_var& object, ZORListVal<Handle>* list, unsigned int mode) {
  Handle entry(object);
  if (HasFlags(mode, ZORFmListMode_NoDuplicateItem) && list->Locate(entry)) return;
  list->Append(std::move(entry));
}

template <class Source, class List>
HRESULT AppendAll(const Source* source, List* list, unsigned int mode) {
  if (!source || !list) return ArgumentError();
  const int size = source->Size();  // the source may be the list that grows
  if (!size) return S_FALSE;

  bool allTaken = true;
  for (int position = 1; position <= size; ++position) {
    const ZORBaseUnknown_var object = (*source)[position];
    if (!object && HasFlags(mode, ZORFmListMode_NoNullItem)) {
      allTaken = false;
    } else {
      AppendEntry(object, list, mode);
    }
  }
  return allTaken ? S_OK : E_FAIL;
}

bool IsNullEntry(const ZORUnicodeString& text) { return text.IsEmpty(); }
template <class T>
bool IsNullEntry(const ZORHandle<T>& object) {
  return !object;
}

template <class List, class Wanted, class Missing>
HRESULT AreIn(const List* list, const Wanted* wanted, ZORBoolean& allIn, Missing* missing) {
  allIn = FALSE;
  if (!list || !wanted) return ArgumentError();
  if (!list->Size() || !wanted->Size()) return S_FALSE;

  bool anyNull = false;
  bool anyMissing = false;
  for (const auto& entry : *wanted) {
    if (IsNullEntry(entry)) {
      anyNull = true;
    } else if (!list->Locate(typename List::Value(entry))) {
      anyMissing = true;
      if (missing) missing->Append(typename Missing::Value(entry));
    }
  }
  if (anyNull) return E_FAIL;
  allIn = !anyMissing;
  return S_OK;
}

using ObjectOrder = int (*)(ZORBaseUnknown*, ZORBaseUnknown*);

template <class Handle, ObjectOrder order>
int CompareHandles(Handle* a, Handle* b) {
  return order(a->Get(), b->Get());
}

// One comparison for each ZORFmCompareListMode, in the order of its values: by name, journaling name, alias,
// element number, and modeler tag.
template <class Handle>
constexpr std::array SortOrders{
    &CompareHandles<Handle, &TrevalonAliasBasicServices::CompareName>,
    &CompareHandles<Handle, &TrevalonAliasBasicServices::CompareJournalingName>,
    &CompareHandles<Handle, &TrevalonAliasBasicServices::CompareAlias>,
    &CompareHandles<Handle, &TrevalonBasicServices::CompareDiezele>,
    &CompareHandles<Handle, &TrevalonGeometryServices::CompareVGXTag>,
};

template <class List>
HRESULT CompareEntries(const List& a, const List& b, ZORBoolean& same) {
  if (!a.Size() && !b.Size()) return S_FALSE;
  same = std::equal(a.begin(), a.end(), b.begin(), b.end());
  return S_OK;
}

template <class List, class Sort>
HRESULT CompareSorted(List a, List b, ZORBoolean& same, Sort&& sort) {
  sort(a);
  sort(b);
  return CompareEntries(a, b, same);
}

template <class Handle>
HRESULT CompareObjects(const ZORListVal<Handle>& a, const ZORListVal<Handle>& b, ZORBoolean sort,
                       ZORFmCompareListMode key, ZORBoolean& same) {
  same = FALSE;
  if (sort != TRUE) return CompareEntries(a, b, same);
  if (key < ZORFmCompareListMode_Name || key > ZORFmCompareListMode_ModelerTag) return E_FAIL;
  const auto order = SortOrders<Handle>[static_cast<std::size_t>(key - ZORFmCompareListMode_Name)];
  return CompareSorted(a, b, same, [&](ZORListVal<Handle>& list) { list.QuickSort(order); });
}

template <class Number>
HRESULT CompareNumbers(const ZORRawColl<Number>& a, const ZORRawColl<Number>& b, ZORBoolean& same,
                       ZORBoolean sort) {
  same = FALSE;
  if (sort != TRUE) return CompareEntries(a, b, same);
  return CompareSorted(a, b, same, [](ZORRawColl<Number>& list) { list.QuickSort(); });
}

template <class T>
bool HasEntries(const ZORListVal<T>* source) {
  return source && source->Size();
}
bool HasEntries(const ZORBaseUnknown* source) { return source; }

// Appends the source to the caller's list, which is made if it is null. A null source is a failure, except
// with CreateAtFirstItem, which only makes a list for a source with entries.
template <class Source>
HRESULT CreateOrFillList(WeakList** list, Source* source, unsigned int mode) {
  if (!list) return ArgumentError();
  OwnedList<WeakList> replaced;  // lives until the end: it may be the source
  if (HasFlags(mode, ZORFmListMode_ForceNewList)) replaced.Receive() = std::exchange(*list, nullptr);

  const bool onlyWhenNeeded = HasFlags(mode, ZORFmListMode_CreateAtFirstItem);
  const bool pointerStays = onlyWhenNeeded && (*list || !HasEntries(source));  // no list is made
  if (!pointerStays) CallersList(*list);
  if (*list && source) return TrevalonListServices::AppendInList(source, *list, mode);
  return pointerStays ? S_FALSE : E_FAIL;
}

}  // namespace

HRESULT TrevalonListServices::AppendInList(ZORBaseUnknown* object, WeakList* list, unsigned int mode) {
  if (!list) return ArgumentError();
  const bool noDuplicate = HasFlags(mode, ZORFmListMode_NoDuplicateItem);
  if (noDuplicate && Locate(list, object)) return S_FALSE;
  if (!object && HasFlags(mode, ZORFmListMode_NoNullItem)) return noDuplicate ? E_FAIL : S_FALSE;
  list->Append(object);
  return S_OK;
}

HRESULT TrevalonListServices::AppendInList(const WeakList* source, WeakList* list, unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const WeakList* source, ZORListValZORBaseUnknown_var* list,
                                           unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const WeakList* source, ZORListValZORISpecObject_var* list,
                                           unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const ZORListValZORBaseUnknown_var* source, WeakList* list,
                                           unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const ZORListValZORBaseUnknown_var* source,
                                           ZORListValZORISpecObject_var* list, unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const ZORListValZORIMmiMechanicalFeature_var* source,
                                           ZORListValZORBaseUnknown_var* list, unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const ZORListValZORIMmiMechanicalFeature_var* source,
                                           ZORListValZORISpecObject_var* list, unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const ZORListValZORISpecObject_var* source, WeakList* list,
                                           unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const ZORListValZORISpecObject_var* source,
                                           ZORListValZORBaseUnknown_var* list, unsigned int mode) {
  return AppendAll(source, list, mode);
}
HRESULT TrevalonListServices::AppendInList(const ZORListValZORISpecObject_var* source,
                                           ZORListValZORIMmiMechanicalFeature_var* list, unsigned int mode) {
  return AppendAll(source, list, mode);
}

HRESULT TrevalonListServices::AreInList(const ZORListValZORBaseUnknown_var* list,
                                        const ZORListValZORBaseUnknown_var* wanted, ZORBoolean& allIn,
                                        ZORListValZORISpecObject_var* missing) {
  return AreIn(list, wanted, allIn, missing);
}
HRESULT TrevalonListServices::AreInList(const ZORListValZORBaseUnknown_var* list,
                                        const ZORListValZORISpecObject_var* wanted, ZORBoolean& allIn,
                                        ZORListValZORISpecObject_var* missing) {
  return AreIn(list, wanted, allIn, missing);
}
HRESULT TrevalonListServices::AreInList(const ZORListValZORISpecObject_var* list,
                                        const ZORListValZORISpecObject_var* wanted, ZORBoolean& allIn,
                                        ZORListValZORISpecObject_var* missing) {
  return AreIn(list, wanted, allIn, missing);
}
HRESULT TrevalonListServices::AreInList(const ZORListValZORISpecObject_var* list,
                                        const ZORListValZORBaseUnknown_var* wanted, ZORBoolean& allIn,
                                        ZORListValZORISpecObject_var* missing) {
  return AreIn(list, wanted, allIn, missing);
}
HRESULT TrevalonListServices::AreInList(const ZORListValZORUnicodeString* list,
                                        const ZORListValZORUnicodeString* wanted, ZORBoolean& allIn,
                                        ZORListValZORUnicodeString* missing) {
  return AreIn(list, wanted, allIn, missing);
}

HRESULT TrevalonListServices::CompareList(const ZORListValZORBaseUnknown_var& a,
                                          const ZORListValZORBaseUnknown_var& b, ZORBoolean sort,
                                          ZORFmCompareListMode key, ZORBoolean& same) {
  return CompareObjects(a, b, sort, key, same);
}
HRESULT TrevalonListServices::CompareList(const ZORListValZORISpecObject_var& a,
                                          const ZORListValZORISpecObject_var& b, ZORBoolean sort,
                                          ZORFmCompareListMode key, ZORBoolean& same) {
  return CompareObjects(a, b, sort, key, same);
}
HRESULT TrevalonListServices::CompareList(const ZORListValZORUnicodeString& a,
                                          const ZORListValZORUnicodeString& b, ZORBoolean& same,
                                          ZORBoolean sort) {
  same = FALSE;
  if (sort != TRUE) return CompareEntries(a, b, same);
  return CompareSorted(
      a, b, same, [](ZORListValZORUnicodeString& list) { list.QuickSort(&ZORUnicodeString::SortCompare); });
}
HRESULT TrevalonListServices::CompareList(const ZORRawColldouble& a, const ZORRawColldouble& b,
                                          ZORBoolean& same, ZORBoolean sort) {
  return CompareNumbers(a, b, same, sort);
}
HRESULT TrevalonListServices::CompareList(const ZORRawCollint& a, const ZORRawCollint& b, ZORBoolean& same,
                                          ZORBoolean sort) {
  return CompareNumbers(a, b, same, sort);
}

HRESULT TrevalonListServices::CreateListFrom(WeakList** list, const WeakList* source, unsigned int mode) {
  return CreateOrFillList(list, source, mode);
}
HRESULT TrevalonListServices::CreateListFrom(WeakList** list, ZORBaseUnknown* source, unsigned int mode) {
  return CreateOrFillList(list, source, mode);
}
HRESULT TrevalonListServices::CreateListFrom(WeakList** list, const ZORListValZORBaseUnknown_var* source,
                                             unsigned int mode) {
  return CreateOrFillList(list, source, mode);
}
HRESULT TrevalonListServices::CreateListFrom(WeakList** list, const ZORListValZORISpecObject_var* source,
                                             unsigned int mode) {
  return CreateOrFillList(list, source, mode);
}

int TrevalonListServices::Locate(const WeakList* list, ZORBaseUnknown* object) {
  if (!list || !object) return 0;
  for (int position = 1; position <= list->Size(); ++position) {
    const ZORBaseUnknown_var entry = (*list)[position];
    if (entry && object->IsEqual(entry)) return position;
  }
  return 0;
}

void TrevalonListServices::RemoveDuplicates(WeakList* list) {
  if (!list) return;
  ZORListValZORBaseUnknown_var kept;
  AppendInList(list, &kept, ZORFmListMode_NoDuplicateItem);
  list->RemoveAll();
  AppendInList(&kept, list, ZORFmListMode_Unknown);
}
