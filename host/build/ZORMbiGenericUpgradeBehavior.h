// Steps and options of an upgrade, as bits of a mask. `_All` is a bit of its own, not the sum.
#pragma once

enum ZORMbiGenericUpgradeBehavior : unsigned int {
  ZORMbiGenericUpgradeBehavior_All = 0x1,
  ZORMbiGenericUpgradeBehavior_CFSLevelVersion = 0x2,
  ZORMbiGenericUpgradeBehavior_ForceCFSLevelVersion = 0x4,
  ZORMbiGenericUpgradeBehavior_InternalSpecs = 0x8,
  ZORMbiGenericUpgradeBehavior_AlgorithmConfiguration = 0x10,
  ZORMbiGenericUpgradeBehavior_Perfo = 0x20,
  ZORMbiGenericUpgradeBehavior_ChangeIconWhenNotUpgraded = 0x40,
};
