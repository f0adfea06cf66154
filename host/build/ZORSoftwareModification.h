// One versioned change of behaviour of the algorithms. A library keeps each as one static object.
#pragma once

#include "IID.h"

class ZORSoftwareModification {
 public:
  ZORSoftwareModification(const GUID& identifier, short level) : m_identifier(identifier), m_level(level) {}

  const GUID& GetIdentifier() const { return m_identifier; }
  short GetCurrentLevel() const { return m_level; }
  // Sets the level for the whole process, until it is set again.
  void SetCurrentLevel(short level) { m_level = level; }

 private:
  GUID m_identifier;
  short m_level;
};
