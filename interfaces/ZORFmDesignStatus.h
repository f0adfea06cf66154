// The kind of geometrical set that a functional set is. Ordered ones go with the design mode HybridOnly,
// plain ones with NeverHybrid.
#pragma once

enum ZORFmDesignStatus : int {
  ZORFmDesignStatus_Unknown = 0,
  ZORFmDesignStatus_OrderedGeometricalSet = 1,
  ZORFmDesignStatus_GeometricalSet = 2,
};
