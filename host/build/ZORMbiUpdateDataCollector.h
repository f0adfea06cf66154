// Update data collector: what it looks at, and what the elements are that it collects.
#pragma once

enum ZORMbiUpdateDataCollector : unsigned int {
  // Behaviour of a collector: what it looks at, and whether its elements keep the former bodies.
  ZORMbiUpdateDataCollector_KeepOldBody = 0x1,
  ZORMbiUpdateDataCollector_Analyze_Basic = 0x2,
  ZORMbiUpdateDataCollector_Analyze_UpdatedSpec = 0x4,
  ZORMbiUpdateDataCollector_Analyze_ParamAndRelation = 0x8,
  ZORMbiUpdateDataCollector_Analyze_BREP = 0x10,
  ZORMbiUpdateDataCollector_Analyze_InputHandle = 0x20,

  // Kinds of a collected element.
  ZORMbiUpdateDataCollector_HasAScope = 0x100,  // can have a result
  ZORMbiUpdateDataCollector_Geom = 0x200,
  ZORMbiUpdateDataCollector_BREP = 0x400,  // selects faces, edges or vertices
  ZORMbiUpdateDataCollector_AppliPrivateTool = 0x800,
  ZORMbiUpdateDataCollector_MechTool = 0x1000,
  ZORMbiUpdateDataCollector_Param = 0x2000,
  ZORMbiUpdateDataCollector_Exposed = 0x4000,  // a parameter that designers see
  ZORMbiUpdateDataCollector_Activity = 0x8000,
  ZORMbiUpdateDataCollector_AlgoConfig = 0x10000,
  ZORMbiUpdateDataCollector_InputHandle = 0x20000,  // may have collected elements of its own
  ZORMbiUpdateDataCollector_ProcReportInput = 0x40000,
  ZORMbiUpdateDataCollector_NotProcReportInput = 0x80000,
};
