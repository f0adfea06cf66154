// Builds a functional sub result, which shows one operand of its owner: an element of a combining shape, or a
// result to connect of a specification.
//
// It copies the shape with the names of its faces. A derived class whose behaviour has
// ZORMbiBuildBehavior_Procedural makes a body of its own instead, in CreateBody.
#pragma once

#include "ZOREBuildMbiAdpt.h"

class ZORI3DGeometricalElement;

class ZOREBuildFunctionalSubResultAdpt : public ZOREBuildMbiAdpt {
 public:
  unsigned int BuildBehavior() override;
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
  ZORMfErrUpdate* CreateBasicUpdateError(const char* file, int line, const char* text) override;

  // Parameters whose change a fast run has to see.
  virtual HRESULT GetContextForParameter(const ZORMbiBuildType& type, ZORListValZORBaseUnknown_var& features,
                                         ZORListValZORISpecAttrKey_var& keys);
  // Features whose bodies the own body is made from, each with its key. With flags, one for each input, only
  // those at 1 are recorded.
  virtual HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                      ZORRawCollint& flags);
  virtual HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys);
  // The own body, by default a copy; S_FALSE without a body: the sub result is empty.
  virtual HRESULT CreateBody(const ZORMbiBuildType& type, ZORTopData* data,
                             const ZORListValZORBaseUnknown_var& inputs,
                             const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                             ZORBody_var& body);
  // Hands the body to the caller and stores nothing.
  virtual HRESULT CreateBodiesForSpecificBuild(const ZORMbiBuildType& type, ZORTopData* data,
                                               const ZORListValZORBaseUnknown_var& inputs,
                                               const ZORListValZORBaseUnknown_var& bodies,
                                               ZORListValZORBaseUnknown_var** results);

  // The feature that has the shape; success with null while the operand is empty.
  HRESULT GetInputContextFeature(ZORI3DGeometricalElement** context) const;
  ZORBoolean IsResultOfCFS() const;

 private:
  HRESULT GetContextForParameter(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                 ZORListValZORBaseUnknown_var& features,
                                 ZORListValZORISpecAttrKey_var& keys) override;
  HRESULT InternalBuild_Procedural(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                                   ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results);
  HRESULT InternalBuild_UpdateScopeAndNodes(const ZORMbiBuildType& type,
                                            ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error);
};
