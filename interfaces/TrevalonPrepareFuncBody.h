// What has happened before `ZORICFS::PrepareFunctionalBody` is called.
#pragma once

enum TrevalonPrepareFuncBody : unsigned int {
  TrevalonPrepareFuncBody_Default = 1,
  TrevalonPrepareFuncBody_AfterAggregation = 2,
  TrevalonPrepareFuncBody_AfterCopyPaste = 4,
  TrevalonPrepareFuncBody_AfterMerge = 8,
  TrevalonPrepareFuncBody_InterFunctionalBody = 16,  // the element moves to another functional body
  TrevalonPrepareFuncBody_MoveContext = 32,          // the element was moved here from another father or body
  TrevalonPrepareFuncBody_MultiSelMoveContext = 64,
  TrevalonPrepareFuncBody_Tessaplex = 128,
  TrevalonPrepareFuncBody_UDFFuncSpecTemplateCreation = 256,
  TrevalonPrepareFuncBody_UDFFuncSpecInstanceCreation = 512,
  TrevalonPrepareFuncBody_ImportFuncSpecCreation = 1024,
  TrevalonPrepareFuncBody_ImportFuncSpecSynchro = 2048,
};
