// Record of the levels of the algorithms that a feature was built with. Every build is given such a record.
#pragma once

#include <map>

#include "ZORKind.h"

class ZORSoftwareModification;

class ZORSoftwareConfiguration : public ZORRootKind<ZORSoftwareConfiguration> {
 public:
  // A configuration of the running modeler's version, with no levels of algorithms yet.
  ZORSoftwareConfiguration();
  // Rebuilds a configuration from a stream. Null and 0, as well as damaged bytes, give an empty
  // configuration.
  ZORSoftwareConfiguration(const void* buffer, unsigned int length);

  // Records the modification's current level, unless a level of it is recorded already.
  HRESULT AddModification(const ZORSoftwareModification& modification);
  // Records the current level in place of a recorded one.
  HRESULT ForceModification(const ZORSoftwareModification& modification);
  // The recorded level of the modification; 0 when none is recorded.
  short GetModificationLevel(const ZORSoftwareModification& modification);
  bool IsEmpty() const { return m_levels.empty(); }
  // FALSE when the configuration is newer than the running modeler.
  ZORBoolean IsSupported() const;
  int GetVersion() const { return m_version; }
  // Writes the configuration into a new buffer, which the caller frees with free().
  HRESULT Stream(char*& buffer, unsigned int& length) const;

 private:
  friend ZORSoftwareConfiguration* GetVGXSoftwareConfiguration(int level);

  struct Earlier {
    bool operator()(const GUID& a, const GUID& b) const {
      return a.high != b.high ? a.high < b.high : a.low < b.low;
    }
  };

  int m_version;
  std::map<GUID, short, Earlier> m_levels;
};
using ZORSoftwareConfiguration_var = ZORHandle<ZORSoftwareConfiguration>;

// Makes a configuration of the modeler's version `level`. It has no levels of algorithms yet. The caller
// releases it.
ZORSoftwareConfiguration* GetVGXSoftwareConfiguration(int level);
