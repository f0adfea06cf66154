// One versioned change of behaviour of the algorithms: a constant of the process, built when its library is
// loaded.
#pragma once

#include "IID.h"

class ZORSoftwareModification {
 public:
  ZORSoftwareModification(const GUID& identifier, short level) : m_identifier(identifier), m_level(level) {}

  const GUID& GetIdentifier() const { return m_identifier; }
  short GetCurrentLevel() const { return m_level; }
  // Sets the level for the whole process; callers set it back afterwards.
  void SetCurrentLevel(short level) { m_level = level; }

 private:
  GUID m_identifier;
  short m_level;
};
