// Settings for development, the same for the whole process. All are off at the start, and the host itself
// reads none. ZORCreateZORIMbiDebugServices makes a service object, which the caller releases.
#pragma once

#include "ZORBaseUnknown.h"

class ZORIMbiDebugServices : public ZORBaseUnknown {
 public:
  ZORBoolean GetBasicFastRun() const { return Is(BasicFastRun); }
  void SetBasicFastRun(int value) { Set(BasicFastRun, value); }
  // Whether libraries that keep the faulty bodies of a failed build also keep the bodies that went into it.
  ZORBoolean GetBodiesINOnError() const { return Is(BodiesINOnError); }
  void SetBodiesINOnError(int value) { Set(BodiesINOnError, value); }
  ZORBoolean GetConditionalReport() const { return Is(ConditionalReport); }
  void SetConditionalReport(int value) { Set(ConditionalReport, value); }
  ZORBoolean GetDebugTopo() const { return Is(DebugTopo); }
  void SetDebugTopo(int value) { Set(DebugTopo, value); }
  ZORBoolean GetFastUpdate() const { return Is(FastUpdate); }
  void SetFastUpdate(int value) { Set(FastUpdate, value); }
  ZORBoolean GetPerfo() const { return Is(Perfo); }
  void SetPerfo(int value) { Set(Perfo, value); }
  ZORBoolean GetThrowInUpgrade() const { return Is(ThrowInUpgrade); }
  void SetThrowInUpgrade(int value) { Set(ThrowInUpgrade, value); }

  // Whether the colour mode with this number, 1 or 2, is on. For 0: whether any colour mode is on.
  ZORBoolean IsColorMode(int index) const { return index == 0 ? s_colorMode != 0 : s_colorMode == index; }
  void SetColorMode(int mode) { s_colorMode = mode; }

 private:
  enum Setting {
    BasicFastRun,
    BodiesINOnError,
    ConditionalReport,
    DebugTopo,
    FastUpdate,
    Perfo,
    ThrowInUpgrade,
    SettingCount
  };
  static ZORBoolean Is(Setting setting) { return s_settings[setting] ? TRUE : FALSE; }
  static void Set(Setting setting, int value) { s_settings[setting] = value != 0; }

  inline static bool s_settings[SettingCount] = {};
  inline static int s_colorMode = 0;
};

inline HRESULT ZORCreateZORIMbiDebugServices(ZORIMbiDebugServices*& services) {
  services = new ZORIMbiDebugServices;
  return S_OK;
}
