// A stamp tells the last change of a source. What was copied from the source remembers it: in one attribute
// as a unique value, or in another as a number. While there is a unique value, only that counts.
//
//   const SourceStamp stamp(frtc, LinkStamp);
//   return stamp.Compare(source, synchronized);
#pragma once

#include "MadeAttribute.h"
#include "TopicTrace.h"
#include "TrevalonFlags.h"
#include "TrevalonMMLServices.h"

// The names of the attributes for both forms of a stamp.
struct StampNames {
  const char *unique, *number;
};
// On imports and their results to connect.
inline constexpr StampNames LinkStamp{"_MML_UpdateStampUUID", "_MML_UpdateStamp"};
// On the elementary specifications and input handles in imports.
inline constexpr StampNames PieceStamp{"_SourceUpdateStampUUID", "_SourceUpdateStamp"};

class SourceStamp {
 public:
  SourceStamp(ZORBaseUnknown* copy, const StampNames& names)
      : m_attribute(copy, names.unique), m_isUnique(m_attribute.IsValued()) {
    if (!m_isUnique) m_attribute = Attribute(copy, names.number);
  }
  // Finds the attribute to which the stamp is written: that of the unique value, which is added if necessary.
  // With the flag XUM_NO_UUID_UPDATESTAMP, a copy that has no unique value yet uses the number.
  static SourceStamp ToWrite(ZORBaseUnknown* copy, const StampNames& names,
                             ZORAttrInOut quality = sp_NEUTRAL) {
    SourceStamp stamp(copy, names);
    if (!stamp.m_isUnique && TrevalonFlags::XUM_UUID_UPDATESTAMP()) {
      stamp.m_attribute = MadeAttribute(copy, names.unique, tk_list, tk_octet, quality);
      stamp.m_isUnique = true;
    }
    return stamp;
  }

  // The attribute that has the stamp. Its `access` is null when the copy is no feature.
  const Attribute& GetAttribute() const { return m_attribute; }

  // Stores the present stamp of the source.
  HRESULT Take(ZORBaseUnknown* source) const {
    return m_isUnique ? TrevalonMMLServices::SetUUIDUpdateStamp(m_attribute.access, m_attribute.key, source)
                      : TrevalonMMLServices::SetUpdateStamp(m_attribute.access, m_attribute.key, source);
  }
  // Stores the present stamp of the source in place of a former one. When there was none, nothing changes,
  // and the answer is S_FALSE.
  HRESULT TakeAgain(ZORBaseUnknown* source) const {
    if (!m_attribute.access) return E_FAIL;
    return m_attribute.IsValued() ? Take(source) : S_FALSE;
  }
  // Tells whether the stored stamp is still that of the source. S_FALSE when none is stored: then
  // `synchronized` stays as it was. S_FALSE also without a source: then `synchronized` is TRUE.
  HRESULT Compare(ZORBaseUnknown* source, ZORBoolean& synchronized) const {
    if (!m_attribute.access) return E_FAIL;
    if (!m_attribute.IsValued()) return S_FALSE;
    const auto isSynchronized = m_isUnique ? &TrevalonMMLServices::IsSynchronizedUUIDUpdateStamp
                                           : &TrevalonMMLServices::IsSynchronizedUpdateStamp;
    return isSynchronized(m_attribute.access, m_attribute.key, source, synchronized);
  }
  // Removes the stored stamp: the copy then counts as out of step with its source. If an older copy still has
  // a number, that counts instead.
  HRESULT Forget(ZORBaseUnknown* copy) const {
    if (!m_attribute || Failed(m_attribute.access->UnsetValue(m_attribute.key))) return E_FAIL;
    Trace("Update",
          [&] { return ">>> RAZ ATTRIBUTE (" + m_attribute.key->GetName() + ") on feature " + Dump(copy); });
    return S_OK;
  }

 private:
  Attribute m_attribute;
  bool m_isUnique;
};
