// What a feature asks of the build driver. Nobody reads five of the flags: WithVGXTransaction, Interrupt,
// BasicFastRun, InputBodiesForcedVisuOnError and OrviResultManagementByCFS.
#pragma once

enum ZORMbiBuildBehavior : unsigned int {
  ZORMbiBuildBehavior_WithVGXTransaction = 0x1,              // bodies that a failed build leaves are removed
  ZORMbiBuildBehavior_Interrupt = 0x2,                       // the build may be interrupted
  ZORMbiBuildBehavior_BasicFastRun = 0x4,                    // basic fast run wanted
  ZORMbiBuildBehavior_ConditionalReport = 0x8,               // unchanged inputs may spare the build
  ZORMbiBuildBehavior_GenericSmartifyAuthorized = 0x10,      // the result may be simplified
  ZORMbiBuildBehavior_DelegateInactiveBuild = 0x20,          // an inactive feature's solids are built, too
  ZORMbiBuildBehavior_Procedural = 0x40,                     // a sub result makes a body of its own
  ZORMbiBuildBehavior_WarningOnlyOnEditionFeature = 0x80,    // only a feature being edited keeps warnings
  ZORMbiBuildBehavior_InputBodiesForcedVisuOnError = 0x100,  // input bodies are shown when the build fails
  ZORMbiBuildBehavior_OrviResultManagementByCFS = 0x200,     // the combining shape manages the result
};
