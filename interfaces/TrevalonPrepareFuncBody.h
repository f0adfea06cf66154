// What has happened before `ZORICFS::PrepareFunctionalBody` is called.
#pragma once

enum TrevalonPrepareFuncBody : unsigned int {
  TrevalonPrepareFuncBody_Default = 1,
  TrevalonPrepareFuncBody_AfterAggregation = 2,
  TrevalonPrepareFuncBody_AfterCopyPaste = 4,
  TrevalonPrepareFuncBody_AfterMerge = 8,
  TrevalonPrepareFuncBody_InterFunctionalBody = 16,  // the element has come from another functional body
  TrevalonPrepareFuncBody_MoveContext = 32,          // set together with InterFunctionalBody
  TrevalonPrepareFuncBody_MultiSelMoveContext = 64,
  TrevalonPrepareFuncBody_Tessaplex = 128,  // a template's content was copied without a feature around it
  TrevalonPrepareFuncBody_UDFFuncSpecTemplateCreation = 256,
  TrevalonPrepareFuncBody_UDFFuncSpecInstanceCreation = 512,
  TrevalonPrepareFuncBody_ImportFuncSpecCreation = 1024,
  TrevalonPrepareFuncBody_ImportFuncSpecSynchro = 2048,
};
