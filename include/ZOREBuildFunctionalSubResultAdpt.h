// Builds a functional sub result. It shows what a combining shape, or one specification, makes for one
// operand.
//
// The build copies the shape that is shown, with the names of its faces. A derived class whose behaviour has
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

  // Is there to tell the parameters whose change a fast run has to see, but this host never calls it.
  virtual HRESULT GetContextForParameter(const ZORMbiBuildType& type, ZORListValZORBaseUnknown_var& features,
                                         ZORListValZORISpecAttrKey_var& keys);
  // Tells the features whose bodies the sub result's own body is made from, each with its key. `flags` may
  // stay empty; else it has one for each input. The report records all inputs, whatever their flags.
  virtual HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys,
                                      ZORRawCollint& flags);
  virtual HRESULT GetContextForReport(ZORListValZORBaseUnknown_var& inputs, ZORListValZORUnicodeString& keys);
  // Makes the sub result's own body, by default a copy of the shape that it shows. Answers S_FALSE and makes
  // no body when the sub result is empty.
  virtual HRESULT CreateBody(const ZORMbiBuildType& type, ZORTopData* data,
                             const ZORListValZORBaseUnknown_var& inputs,
                             const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                             ZORBody_var& body);
  // Makes the body by CreateBody, appends it to the caller's list, and stores nothing.
  virtual HRESULT CreateBodiesForSpecificBuild(const ZORMbiBuildType& type, ZORTopData* data,
                                               const ZORListValZORBaseUnknown_var& inputs,
                                               const ZORListValZORBaseUnknown_var& bodies,
                                               ZORListValZORBaseUnknown_var** results);

  // Finds the feature whose shape the sub result shows. S_OK with null: there is nothing to show.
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
