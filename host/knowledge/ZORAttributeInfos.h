// Describes one attribute of a knowledge type.
#pragma once

#include "ZORIType.h"

class ZORAttributeInfos {
 public:
  ZORAttributeInfos() = default;
  // The numbers and the last text are accepted, but not kept.
  ZORAttributeInfos(const ZORIType_var& type, const ZORUnicodeString& name,
                    const ZORUnicodeString& displayName, int, int, int, const ZORUnicodeString&)
      : m_type(type), m_name(name), m_displayName(displayName) {}

  const ZORIType_var& GetType() const { return m_type; }
  const ZORUnicodeString& GetName() const { return m_name; }
  const ZORUnicodeString& GetDisplayName() const { return m_displayName; }

 private:
  ZORIType_var m_type;
  ZORUnicodeString m_name;
  ZORUnicodeString m_displayName;
};
