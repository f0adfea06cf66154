// A transaction of the modeler: of kind 1 around a look-up, of kind 0x100 for multi copy-paste. It does
// nothing.
#pragma once

class ZORGeoFactory;

class ZORVGXTransaction {
 public:
  ZORVGXTransaction(ZORGeoFactory*, int) {}
  ~ZORVGXTransaction() { Close(); }
  void Close() {}

  static bool UsesTransactions() { return false; }
  static bool IsActive(int) { return false; }
  static ZORVGXTransaction* SearchCurrent(int) { return nullptr; }
  void ChangeTemporaryFreezeMode(bool) {}
  void Clean() {}
};
