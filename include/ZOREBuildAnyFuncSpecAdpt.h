// Base class of ZOREBuildFuncSpecAdpt and, for surfacic specifications, of ZOREBuildFuncSpecQORGeomAdpt. It
// makes the body of each result to connect, each in a procedural report of its own.
#pragma once

#include "ZOREBuildFmAdpt.h"

template <class Base>
class ZOREBuildAnyFuncSpecAdpt : public Base {
 public:
  using Base::GetContextForParameter;

  unsigned int BuildBehavior() override;

  // Of the parameters that designers see, lists those whose changes can rule out a fast run. When none is
  // listed, all of them can.
  virtual HRESULT GetFRTCContextForParameter(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                             ZORListValZORBaseUnknown_var& features,
                                             ZORListValZORISpecAttrKey_var& keys);
  // Tells the features whose bodies the result is made from, each with a key for its role (MfKeyNone: no role
  // of its own). `flags` stays empty, or gets one entry for each input. The report records all inputs,
  // whatever these entries say. Answer S_FALSE to leave the result as it is; a surfacic specification makes
  // its result all the same.
  virtual HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                          ZORListValZORBaseUnknown_var& inputs,
                                          ZORListValZORUnicodeString& keys, ZORRawCollint& flags);
  virtual HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                          ZORListValZORBaseUnknown_var& inputs,
                                          ZORListValZORUnicodeString& keys);
  // Makes the body of one result. S_FALSE without a body: the result is empty.
  virtual HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                                 const ZORListValZORBaseUnknown_var& inputs,
                                 const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                                 ZORBody_var& body);
  virtual HRESULT BeforeComputingFRTCs(const ZORMbiBuildType& type,
                                       const ZORListValZORISpecObject_var& frtcs);
  // `statuses` tells for each result how it went: see FRTCBuildStatus.
  virtual HRESULT AfterComputingFRTCs(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                                      const ZORListValZORISpecObject_var& frtcs,
                                      const ZORRawCollint& statuses, ZORMfErrUpdate*& error);
  virtual HRESULT GetListOfFRTCToCompute(const ZORMbiBuildType& type,
                                         ZORListValZORISpecObject_var& frtcs) const;
  // Makes the body of one result for a caller who only wants to have it: appends it to `results`, and stores
  // nothing.
  virtual HRESULT CreateFRTCBodiesForSpecificBuild(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                                   ZORTopData* data,
                                                   const ZORListValZORBaseUnknown_var& inputs,
                                                   const ZORListValZORBaseUnknown_var& bodies,
                                                   ZORListValZORBaseUnknown_var** results);
  virtual HRESULT IgnoreBuildFRTC(ZORBaseUnknown* frtc, ZORBoolean& ignore);

  // The first function tells whether a result must be built again, the second whether its new body is the
  // same as the old one. Both ask the specification's manager of conditional reports. Without a manager, or
  // when no changes of the inputs are collected, the base class decides. The first one always says yes when
  // there is no old result to keep, or when the specification modifies others.
  HRESULT CheckInputResultForConditionalReport(ZORIMfProcReport* report, unsigned int behaviour,
                                               const ZORListValZORBaseUnknown_var& inputs,
                                               ZORBoolean& mustReport) override;
  HRESULT CompareResultBodiesForConditionalReport(ZORBaseUnknown* frtc, ZORTopData* data,
                                                  const ZORBody_var& result, const ZORBody_var& old,
                                                  ZORBoolean& same) override;

  enum FRTCBuildStatus {
    FRTCBuildStatus_Refused = 1,  // there is no result, or IgnoreBuildFRTC failed
    FRTCBuildStatus_Failed = 2,
    FRTCBuildStatus_Built = 3,
    FRTCBuildStatus_NothingDone = 4,
    FRTCBuildStatus_Ignored = 5
  };

 protected:
  HRESULT BuildFRTCs(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                     ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results);

 private:
  HRESULT GetContextForParameter(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                 ZORListValZORBaseUnknown_var& features,
                                 ZORListValZORISpecAttrKey_var& keys) override;

  HRESULT ComputeFRTCs(const ZORListValZORISpecObject_var& frtcs, const ZORMbiBuildType& type,
                       ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                       ZORListValZORBaseUnknown_var** results, ZORRawCollint& statuses);
  FRTCBuildStatus BuildOrIgnore(ZORISpecObject* frtc, const ZORMbiBuildType& type,
                                ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                ZORListValZORBaseUnknown_var** results);
  HRESULT ComputeFRTC(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                      ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                      ZORListValZORBaseUnknown_var** results);
  HRESULT ReturnBadBody(HRESULT code);
};
