// The last change of a source, as what was copied from it remembers it: in one attribute a unique value, or
// in another a number. Once there is a unique value, it alone counts.
//
//   const SourceStamp stamp(frtc, LinkStamp);
//   return stamp.Compare(source, synchronized);
#pragma once

#include "MadeAttribute.h"
#include "TopicTrace.h"
#include "TrevalonFlags.h"
#include "TrevalonMMLServices.h"

// The attributes for both forms.
struct StampNames {
  const char *unique, *number;
};
// On imports and their results to connect.
inline constexpr StampNames LinkStamp{"_MML_UpdateStampUUID", "_MML_UpdateStamp"};
// On the elementary specifications and input handles in them.
inline constexpr StampNames PieceStamp{"_SourceUpdateStampUUID", "_SourceUpdateStamp"};

class SourceStamp {
 public:
  SourceStamp(ZORBaseUnknown* copy, const StampNames& names)
      : m_attribute(copy, names.unique), m_isUnique(m_attribute.IsValued()) {
    if (!m_isUnique) m_attribute = Attribute(copy, names.number);
  }
  // The one to write to: a new one is unique, unless XUM_NO_UUID_UPDATESTAMP says otherwise.
  static SourceStamp ToWrite(ZORBaseUnknown* copy, const StampNames& names,
                             ZORAttrInOut quality = sp_NEUTRAL) {
    SourceStamp stamp(copy, names);
    if (!stamp.m_isUnique && TrevalonFlags::XUM_UUID_UPDATESTAMP()) {
      stamp.m_attribute = MadeAttribute(copy, names.unique, tk_list, tk_octet, quality);
      stamp.m_isUnique = true;
    }
    return stamp;
  }

  // Null access when the copy is no feature.
  const Attribute& GetAttribute() const { return m_attribute; }

  HRESULT Take(ZORBaseUnknown* source) const {
    return m_isUnique ? TrevalonMMLServices::SetUUIDUpdateStamp(m_attribute.access, m_attribute.key, source)
                      : TrevalonMMLServices::SetUpdateStamp(m_attribute.access, m_attribute.key, source);
  }
  // S_FALSE, and nothing changes, when none was taken before.
  HRESULT TakeAgain(ZORBaseUnknown* source) const {
    if (!m_attribute.access) return E_FAIL;
    return m_attribute.IsValued() ? Take(source) : S_FALSE;
  }
  // S_FALSE when none was taken.
  HRESULT Compare(ZORBaseUnknown* source, ZORBoolean& synchronized) const {
    if (!m_attribute.access) return E_FAIL;
    if (!m_attribute.IsValued()) return S_FALSE;
    const auto isSynchronized = m_isUnique ? &TrevalonMMLServices::IsSynchronizedUUIDUpdateStamp
                                           : &TrevalonMMLServices::IsSynchronizedUpdateStamp;
    return isSynchronized(m_attribute.access, m_attribute.key, source, synchronized);
  }
  // The copy then counts as out of step.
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
