// Services on untyped values. The library stores such values in octet attributes, to remember identifiers of
// features, update stamps, scopes, and the parameters of earlier updates.
//
// Forms of values:
// - the identifier of a feature: its UUID, or its element number in a session without UUIDs;
// - attribute identifiers: the name of an attribute, then the identifiers of the features in it;
// - a named entry: a first element that carries the name, then the value;
// - a named list: one named entry, or a list of them;
// - a pair: a text, then the value.
//
// Unless told otherwise, GetIdentifiers and the conversions of buffers and lists of numbers add to the value
// that the caller brings, and other operations replace it.
#pragma once

#include "TCKind.h"
#include "ZORLists.h"
#include "_SEQUENCE_octet.h"

class ZORISpecAttrAccess;
class ZOROmxAny;

class TrevalonOmxAnyBasicServices {
 public:
  // ---- Conversions. With nothing to convert, most answer S_FALSE and leave the result alone.

  static HRESULT ConvertBufferToOmxAny(const void* buffer, int length, ZOROmxAny& value);
  // Gives a new buffer, which the caller frees with free().
  static HRESULT ConvertOmxAnyToBuffer(const ZOROmxAny& value, void*& buffer, int& length);
  static HRESULT ConvertListOfIntToOmxAny(const ZORRawCollint& numbers, ZOROmxAny& value);
  static HRESULT ConvertOmxAnyToListOfInt(const ZOROmxAny& value, ZORRawCollint& numbers);
  // The value becomes the number of a scope; the number 0 means that there is no scope.
  static HRESULT ConvertScopeIdToOmxAny(const unsigned int& number, ZOROmxAny& value);
  static HRESULT ConvertZORDiezeleToOmxAny(const unsigned int& number, ZOROmxAny& value) {
    return ConvertScopeIdToOmxAny(number, value);
  }
  // When the value isn't a single integer, the answer is E_FAIL, and `number` is 0.
  static HRESULT ConvertOmxAnyToScopeId(const ZOROmxAny& value, unsigned int& number);
  static HRESULT ConvertOmxAnyToZORDiezele(const ZOROmxAny& value, unsigned int& number) {
    return ConvertOmxAnyToScopeId(value, number);
  }
  // These convert to and from the octets that documents store. After E_FAIL the octets are unchanged; damaged
  // octets give an unset value.
  static HRESULT ConvertOmxAnyToSequenceOctet(const ZOROmxAny& value, _SEQUENCE_octet& octets);
  static HRESULT ConvertSequenceOctetToOmxAny(const _SEQUENCE_octet& octets, ZOROmxAny& value);

  // ---- Identifiers. E_FAIL when a feature has none; those of other features are added all the same.

  // The feature's identifier replaces what `identifier` held.
  static HRESULT GetIdentifier(ZORBaseUnknown* feature, ZOROmxAny& identifier);
  static HRESULT GetIdentifiers(const ZORListValZORBaseUnknown_var* features, ZOROmxAny& identifiers);
  // Adds the name of the attribute, then the identifiers of the features in it. S_FALSE when the attribute is
  // empty.
  static HRESULT GetIdentifiers(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, ZOROmxAny& identifiers);
  // Appends to the list, for each feature and its key, one value with the attribute identifiers. When a value
  // can't be made in full, it is left out, and the answer is E_FAIL.
  static HRESULT GetIdentifiers(const ZORListValZORBaseUnknown_var& features,
                                const ZORListValZORISpecAttrKey_var& keys, ZOROmxAny& list);
  // `list` holds values with attribute identifiers. Reads the identifiers from the first one that has this
  // attribute's name. They replace what `identifiers` held.
  static HRESULT GetIdentifiers(const ZOROmxAny& list, const ZORUnicodeString& attribute,
                                ZOROmxAny& identifiers);
  // These find the position of an identifier in a list of identifiers; 0 when it isn't there.
  static HRESULT LocateSpecInListIdentifier(const ZOROmxAny& identifier, const ZOROmxAny& list,
                                            int& position);
  static HRESULT LocateSpecInListIdentifier(ZORBaseUnknown* feature, const ZOROmxAny& list, int& position);

  // ---- Named lists, and lists of pairs

  // Position of the entry with this name. 0 when there is none, and when `list` is no list of entries, but
  // the named entry itself.
  static HRESULT GetIndex(const ZOROmxAny& list, const ZORUnicodeString& name, int& position);
  static HRESULT GetLastIndex(const ZOROmxAny& list, int& position);
  // Reads the whole named entry; without a name, the whole list. When the list is empty, or GetIndex doesn't
  // find the entry, the answer is S_FALSE, and `value` stays as it was.
  static HRESULT GetOmxAny(const ZORUnicodeString& name, const ZOROmxAny& list, ZOROmxAny& value);
  // Adds the named entry, or replaces the one of that name. Without a name, only an empty list takes the
  // value.
  static HRESULT SetOmxAny(const ZORUnicodeString& name, const ZOROmxAny& value, ZOROmxAny& list);
  // Reads the value of the pair with that text, also from lists inside pairs. When there is no such pair, the
  // value is unset, but the answer may be S_OK.
  static HRESULT RetrieveOmxAnyValueInOmxAnyList(const ZORUnicodeString& name, const ZOROmxAny& list,
                                                 ZOROmxAny& value);
  static HRESULT IsSameOmxAny(const ZOROmxAny& a, const ZOROmxAny& b, ZORBoolean& same);

  // ---- Attributes

  // For an attribute without value, the answer is S_FALSE, and `value` is unset.
  static HRESULT GetOmxAnyInSequenceOctetAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                   ZOROmxAny& value);
  // Writing may mark the feature for the next update: `onlyIfChanged` writes only a value that differs.
  static HRESULT SetOmxAnyInSequenceOctetAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                   const ZOROmxAny& value, ZORBoolean onlyIfChanged);
  // `stamp` becomes a list of two: the identifier, which is one octet, and the feature's stamp. Links to the
  // feature compare this stamp with an earlier one.
  static HRESULT GetUUIDUpdateStamp(ZORBaseUnknown* feature, const ZOROmxAny& identifier, ZOROmxAny& stamp);
  // Reads what an attribute holds: a number, boolean or text, a list of such, or a parameter's value. With
  // `name`, this name and what was read are appended to `value`. Without it, what was read replaces `value`.
  // S_FALSE for an attribute without value.
  static HRESULT SetParameterValueInOmxAny(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                           ZOROmxAny& value, const ZORUnicodeString* name);

 private:
  // Position 0: `value` becomes what the attribute holds. Other positions: this element of the list attribute
  // is added to `value`.
  static HRESULT SetParameterValueInOmxAnyValue(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                                TCKind kind, ZOROmxAny& value, int position);
};
