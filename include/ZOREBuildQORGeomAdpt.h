// Builds a feature that has one body of surfaces or wires.
//
// An application derives from it for each of its surfacic types, tells in GetContextForReport what the body
// is made from, makes it in CreateBody, and registers the class for ZORIBuild. For surfacic specifications,
// see ZOREBuildFuncSpecQORGeomAdpt.
#pragma once

#include "ZOREBuildFmAdpt.h"

class ZOREBuildQORGeomAdpt : public ZOREBuildFmAdpt {
 public:
  unsigned int BuildBehavior() override;
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
  ZORMfErrUpdate* CreateBasicUpdateError(const char* file, int line, const char* text) override;

  // Lists the parameters whose changes can rule out a fast run, among those that designers see. If it lists
  // none, all of them can.
  HRESULT GetContextForParameter(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                 ZORListValZORBaseUnknown_var& features,
                                 ZORListValZORISpecAttrKey_var& keys) override;
  virtual HRESULT GetContextForParameter(const ZORMbiBuildType& type, ZORListValZORBaseUnknown_var& features,
                                         ZORListValZORISpecAttrKey_var& keys);
  // Lists the features whose bodies this feature's body is made from, each with a key such as MfKeyNone.
  // `flags` may stay empty; else it has one for each input. The report records all inputs, whatever their
  // flags.
  virtual HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                      ZORRawCollint& flags);
  virtual HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys);
  // Makes the feature's own body. When this answers S_FALSE without a body, the feature keeps its last body.
  // But when a boolean operation has left nothing, the last body is deleted.
  virtual HRESULT CreateBody(const ZORMbiBuildType& type, ZORTopData* data,
                             const ZORListValZORBaseUnknown_var& inputs,
                             const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                             ZORBody_var& body);
  // Hands the body to the caller and stores nothing.
  virtual HRESULT CreateBodiesForSpecificBuild(const ZORMbiBuildType& type, ZORTopData* data,
                                               const ZORListValZORBaseUnknown_var& inputs,
                                               const ZORListValZORBaseUnknown_var& bodies,
                                               ZORListValZORBaseUnknown_var** results);
};
