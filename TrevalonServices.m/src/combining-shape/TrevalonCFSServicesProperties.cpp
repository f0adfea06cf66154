// What a type of combining shape allows, and what is stored on combining shapes and functional elements:
// colours of operands, representation type, a lock.
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "InternalStatusBits.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonKeysServices.h"
#include "ZORFmBagRepType.h"
#include "ZORFmBehaviorColor.h"
#include "ZORIProperty.h"
#include "ZORISpecAttrKey.h"

using InternalStatus = TrevalonInternalStatusServices;

namespace {

// Reading, testing and writing the mark all go through this one name, so a value stored under
// another name would not be found.
constexpr const char* BagRepTypeProperty = "FMProperty_BagRepType";
constexpr const char* ColorsAttribute = "_ListOfColorsForOperands";

// Asks the element's combining shape. If the element has none or several, or if the question fails,
// asks the ZORICFSInfos of the type. `answer` gets `otherwise` when the object that is asked
// doesn't implement the question, or when there is no type to ask.
// `ask`: HRESULT(const auto& authority, Answer& answer).
template <class Answer, class Ask>
HRESULT AskShapeOrType(ZORBaseUnknown* element, const ZORUnicodeString& type, Answer& answer,
                       Answer otherwise, Ask&& ask) {
  // Only E_NOTIMPL is turned into the fallback with S_OK. Other failures pass through unchanged,
  // so that the caller can still try the next authority.
  const auto askOrDefault = [&](const auto& authority) {
    const HRESULT result = ask(authority, answer);
    if (result != E_NOTIMPL) return result;
    answer = otherwise;
    return S_OK;
  };
  if (const ZORICFS_var cfs = CombiningShapeOf(element); cfs) {
    // A shape that doesn't implement the question counts as having answered, because askOrDefault
    // has already put in the fallback. The type is then not asked, even if its ZORICFSInfos could
    // tell more.
    if (const HRESULT result = askOrDefault(*cfs); Succeeded(result)) return result;
  }
  // This is also reached after the shape's own question has failed. With an empty type that
  // failure is dropped, and the caller gets the fallback with S_OK.
  if (type.IsEmpty()) {
    answer = otherwise;
    return S_OK;
  }
  ZORICFSInfos_var infos;
  // A type for which no infos object can be made is a failure, not a case for the fallback.
  return Failed(TrevalonCFSServices::CreateCFSInfosObject(type, &infos.Receive())) ? E_FAIL
                                                                                   : askOrDefault(*infos);
}

// The attribute that holds the colours: the declared one, else one that was added. When there is none, it is
// added if `create` is set, else the answer is null.
ZORISpecAttrKey_var ColorsKey(const ZORISpecAttrAccess_var& access, ZORBoolean create) {
  ZORISpecAttrKey_var key;
  // The status isn't kept here: callers go by whether the key is null.
  TrevalonAttributesServices::CreateOrRetrieveAttribute(
      access, TrevalonKeysServices::GetKey_CFS_ListOfColorsForOperands(access), ColorsAttribute, tk_list,
      tk_string, sp_NEUTRAL, &key.Receive(), create);
  return key;
}

}  // namespace

HRESULT TrevalonCFSServices::BagRepTypeAuthorization(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                                     unsigned int& mask) {
  // The start value differs from the fallback ZORFmBagRepType_Standard, which stands for an
  // authority that has nothing to say.
  mask = ZORFmBagRepType_Unknown;
  return AskShapeOrType(
      element, type, mask, static_cast<unsigned int>(ZORFmBagRepType_Standard),
      [](const auto& authority, unsigned int& answer) { return authority.BagRepTypeAuthorization(answer); });
}

HRESULT TrevalonCFSServices::GetDesignModeAuthorization(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                                        ZORFmDesignMode& mode) {
  mode = ZORFmDesignMode_None;
  return AskShapeOrType(element, type, mode, ZORFmDesignMode_NeverHybrid,
                        [](const auto& authority, ZORFmDesignMode& answer) {
                          return authority.DesignModeAuthorization(answer);
                        });
}

HRESULT TrevalonCFSServices::GetFuncBodyType(ZORBaseUnknown* element, const ZORUnicodeString& type,
                                             ZORFmFuncBodyType& bodyType) {
  // Start value and fallback are the same here, so only the returned status tells a failure from a
  // default answer.
  bodyType = ZORFmFuncBodyType_Default;
  return AskShapeOrType(
      element, type, bodyType, ZORFmFuncBodyType_Default,
      [](const auto& authority, ZORFmFuncBodyType& answer) { return authority.GetFuncBodyType(answer); });
}

// Reads only the stored mark and never asks the combining shape. The status of GetProperty is
// passed on as it is, because GetBagRepType acts on S_FALSE.
HRESULT TrevalonCFSServices::GetPropertyBagRepType(ZORBaseUnknown* element, unsigned int& mask) {
  mask = ZORFmBagRepType_Unknown;
  if (!element) return ArgumentError();
  const ZORIProperty_var properties(element);
  if (!properties) return E_FAIL;
  CORBAAny value;
  const HRESULT result = properties->GetProperty(BagRepTypeProperty, value);
  if (result == S_OK) mask = value.GetUnsignedInteger();
  return result;
}

HRESULT TrevalonCFSServices::SetPropertyBagRepType(ZORBaseUnknown* element, ZORBaseUnknown* source) {
  if (!element) return ArgumentError();
  const ZORIProperty_var properties(element);
  if (!properties) return E_FAIL;
  // An element that is marked already keeps its mark.
  if (properties->HasProperty(BagRepTypeProperty)) return S_FALSE;
  unsigned int mask = ZORFmBagRepType_Unknown;
  // The empty type keeps ZORICFSInfos out of it: the mask is what the shape of `source`, or else
  // of the element, answers, or ZORFmBagRepType_Standard. The mask is stored as a fixed value, so
  // later changes to the shape don't alter it.
  if (Failed(BagRepTypeAuthorization(source ? source : element, "", mask))) return E_FAIL;
  CORBAAny value;
  value.SetUnsignedInteger(mask);
  return properties->SetProperty(BagRepTypeProperty, value);
}

// A stored mark wins over what the combining shape would answer now. Only S_FALSE from the
// property leads to the shape; an element without ZORIProperty gives E_FAIL instead.
HRESULT TrevalonCFSServices::GetBagRepType(ZORBaseUnknown* element, unsigned int& mask) {
  const HRESULT result = GetPropertyBagRepType(element, mask);
  return result == S_FALSE ? BagRepTypeAuthorization(element, "", mask) : result;
}

HRESULT TrevalonCFSServices::ForceLockInitEmptyCFSFlag(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  return InternalStatus::ForceInternalStatusBit(element, status_bit::EmptyCFSLocked, TRUE);
}

HRESULT TrevalonCFSServices::GetInitEmptyCFSLockedFlag(ZORBaseUnknown* element, ZORBoolean& locked) {
  locked = FALSE;
  if (!element) return ArgumentError();
  // Every kind of failure is reported as E_FAIL, and success as plain S_OK.
  return Failed(InternalStatus::ReadInternalStatusBit(element, status_bit::EmptyCFSLocked, locked)) ? E_FAIL
                                                                                                    : S_OK;
}

// On success the caller owns the new list. On failure `texts` is null, which the overload for
// colours uses as its test.
HRESULT TrevalonCFSInternalServices::GetListOfColorsForOperands(ZORBaseUnknown* cfs,
                                                                ZORListValZORUnicodeString*& texts) {
  texts = nullptr;
  if (!cfs) return ArgumentError();
  const ZORISpecAttrAccess_var access(cfs);
  // Reading passes FALSE, so that a mere question doesn't add the attribute to the element.
  const ZORISpecAttrKey_var key = access ? ColorsKey(access, FALSE) : nullptr;
  if (!key || !access->IsValued(key)) return E_FAIL;
  texts = new ZORListValZORUnicodeString;
  access->GetListString(key, *texts);
  return S_OK;
}

HRESULT TrevalonCFSInternalServices::GetListOfColorsForOperands(ZORBaseUnknown* cfs,
                                                                ZORListPtrZORFmBehaviorColor& colors) {
  OwnedList<ZORListValZORUnicodeString> texts;
  const HRESULT read = GetListOfColorsForOperands(cfs, texts.Receive());
  if (!texts.Get()) return read;
  // Each colour is a new object that is handed over to the caller through the list.
  for (const ZORUnicodeString& text : texts) colors.Append(new ZORFmBehaviorColor(text));
  // The sizes match only if `colors` was empty on entry. With 2 colours already in it and 3 texts
  // read, it ends with 5 against 3, and the answer is E_FAIL although the colours were appended.
  return colors.Size() == texts.Size() ? S_OK : E_FAIL;
}

HRESULT TrevalonCFSInternalServices::SetListOfColorsForOperands(ZORBaseUnknown* cfs,
                                                                const ZORListPtrZORFmBehaviorColor& colors) {
  if (!cfs) return ArgumentError();
  ZORListValZORUnicodeString texts;
  for (const ZORFmBehaviorColor* color : colors) {
    // Null entries are left out, so later colours move up: a null followed by one colour is stored
    // as a single text at the first place.
    if (color) texts.Append(color->ToString());
  }
  // The test counts the entries given, nulls included. An empty list is refused and leaves the
  // stored colours as they are, whereas the overload for texts passes an empty list on to be
  // written.
  return colors.Size() ? SetListOfColorsForOperands(cfs, texts) : E_FAIL;
}

HRESULT TrevalonCFSInternalServices::SetListOfColorsForOperands(ZORBaseUnknown* cfs,
                                                                const ZORListValZORUnicodeString& texts) {
  if (!cfs) return ArgumentError();
  const ZORISpecAttrAccess_var access(cfs);
  // Writing passes TRUE, so the attribute is added when the element has none yet.
  const ZORISpecAttrKey_var key = access ? ColorsKey(access, TRUE) : nullptr;
  return key ? access->SetListString(key, texts) : E_FAIL;
}
