// Services on untyped values. The library keeps what it has to remember about other features as such values,
// in octet attributes: identifiers, update stamps, scopes and parameters of earlier updates.
//
// Forms of values:
// - the identifier of a feature: its UUID, or its element number in a session that works without them;
// - attribute identifiers: the name of an attribute, then the identifiers of the features in it;
// - a named entry: a first element that carries the name, then the value;
// - a named list: one named entry, or a list of them;
// - a pair: a text, then the value.
//
// Unless told otherwise, GetIdentifiers and the conversions of buffers and lists of numbers add to the value
// that the caller brings. Other operations replace it.
#pragma once

#include "TCKind.h"
#include "ZORLists.h"
#include "_SEQUENCE_octet.h"

class ZORISpecAttrAccess;
class ZOROmxAny;

class TrevalonOmxAnyBasicServices {
 public:
  // ---- Conversions. Nothing to convert: S_FALSE, and the result stays as it was.

  static HRESULT ConvertBufferToOmxAny(const void* buffer, int length, ZOROmxAny& value);
  // A new buffer that the caller frees with free().
  static HRESULT ConvertOmxAnyToBuffer(const ZOROmxAny& value, void*& buffer, int& length);
  static HRESULT ConvertListOfIntToOmxAny(const ZORRawCollint& numbers, ZOROmxAny& value);
  static HRESULT ConvertOmxAnyToListOfInt(const ZOROmxAny& value, ZORRawCollint& numbers);
  // The value becomes the number of a scope; 0 is none.
  static HRESULT ConvertScopeIdToOmxAny(const unsigned int& number, ZOROmxAny& value);
  static HRESULT ConvertZORDiezeleToOmxAny(const unsigned int& number, ZOROmxAny& value) {
    return ConvertScopeIdToOmxAny(number, value);
  }
  // E_FAIL and 0 for what is no single integer.
  static HRESULT ConvertOmxAnyToScopeId(const ZOROmxAny& value, unsigned int& number);
  static HRESULT ConvertOmxAnyToZORDiezele(const ZOROmxAny& value, unsigned int& number) {
    return ConvertOmxAnyToScopeId(value, number);
  }
  // These convert to and from the octets that documents store. After E_FAIL the octets are unchanged; damaged
  // octets give an unset value.
  static HRESULT ConvertOmxAnyToSequenceOctet(const ZOROmxAny& value, _SEQUENCE_octet& octets);
  static HRESULT ConvertSequenceOctetToOmxAny(const _SEQUENCE_octet& octets, ZOROmxAny& value);

  // ---- Identifiers. E_FAIL when a feature has none; the others are added all the same.

  // The value becomes the identifier.
  static HRESULT GetIdentifier(ZORBaseUnknown* feature, ZOROmxAny& identifier);
  static HRESULT GetIdentifiers(const ZORListValZORBaseUnknown_var* features, ZOROmxAny& identifiers);
  // Attribute identifiers; S_FALSE when the attribute holds no feature.
  static HRESULT GetIdentifiers(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, ZOROmxAny& identifiers);
  // Appends to the list, for each feature and its key, one value with the attribute identifiers.
  static HRESULT GetIdentifiers(const ZORListValZORBaseUnknown_var& features,
                                const ZORListValZORISpecAttrKey_var& keys, ZOROmxAny& list);
  // Reads from such a list the identifiers for the attribute of that name. They replace what `identifiers`
  // held.
  static HRESULT GetIdentifiers(const ZOROmxAny& list, const ZORUnicodeString& attribute,
                                ZOROmxAny& identifiers);
  // Position in a list of identifiers, 0 when it isn't there.
  static HRESULT LocateSpecInListIdentifier(const ZOROmxAny& identifier, const ZOROmxAny& list,
                                            int& position);
  static HRESULT LocateSpecInListIdentifier(ZORBaseUnknown* feature, const ZOROmxAny& list, int& position);

  // ---- Named lists, and lists of pairs

  // Position of the entry, 0 when it isn't there. A single named entry isn't searched.
  static HRESULT GetIndex(const ZOROmxAny& list, const ZORUnicodeString& name, int& position);
  static HRESULT GetLastIndex(const ZOROmxAny& list, int& position);
  // Reads the whole named entry; without a name, the whole list. When there is nothing to read, the answer is
  // S_FALSE, and `value` stays as it was.
  static HRESULT GetOmxAny(const ZORUnicodeString& name, const ZOROmxAny& list, ZOROmxAny& value);
  // Adds the named entry, or replaces the one of that name. Without a name, only an empty list takes the
  // value.
  static HRESULT SetOmxAny(const ZORUnicodeString& name, const ZOROmxAny& value, ZOROmxAny& list);
  // Reads the value of the pair with that text, also in nested pairs. When there is no such pair, the value
  // is unset. The answer is then E_FAIL if the list is empty or holds anything else than pairs, otherwise
  // S_OK.
  static HRESULT RetrieveOmxAnyValueInOmxAnyList(const ZORUnicodeString& name, const ZOROmxAny& list,
                                                 ZOROmxAny& value);
  static HRESULT IsSameOmxAny(const ZOROmxAny& a, const ZOROmxAny& b, ZORBoolean& same);

  // ---- Attributes

  // S_FALSE and unset for an attribute without value.
  static HRESULT GetOmxAnyInSequenceOctetAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                   ZOROmxAny& value);
  // Writing may mark the feature for the next update: `onlyIfChanged` writes only a value that differs.
  static HRESULT SetOmxAnyInSequenceOctetAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                   const ZOROmxAny& value, ZORBoolean onlyIfChanged);
  // `stamp` becomes a list of two: the identifier, which is one octet, and the stamp that links to the
  // feature compare.
  static HRESULT GetUUIDUpdateStamp(ZORBaseUnknown* feature, const ZOROmxAny& identifier, ZOROmxAny& stamp);
  // Reads what an attribute holds: a number, a text, a list of such, or a parameter's value. With `name`, the
  // name and the value read are added to `value`; without it, `value` becomes the value read. S_FALSE for an
  // attribute without value.
  static HRESULT SetParameterValueInOmxAny(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                           ZOROmxAny& value, const ZORUnicodeString* name);

 private:
  // Position 0: `value` becomes what the attribute holds. Other positions: this element of the list attribute
  // is added to `value`.
  static HRESULT SetParameterValueInOmxAnyValue(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                                TCKind kind, ZOROmxAny& value, int position);
};
