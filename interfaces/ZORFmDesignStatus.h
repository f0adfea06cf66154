// Where a functional set lies. An ordered set stands for the design mode HybridOnly, the other for
// NeverHybrid.
#pragma once

enum ZORFmDesignStatus : int {
  ZORFmDesignStatus_Unknown = 0,
  ZORFmDesignStatus_OrderedGeometricalSet = 1,
  ZORFmDesignStatus_GeometricalSet = 2,
};
