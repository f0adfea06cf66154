// Services around the geometric modeler: bodies and their checks, tags, tolerances, measures.
#pragma once

#include "ZORFmImportOption.h"
#include "ZORGeometryLists.h"
#include "ZORIFunctionalServices.h"
#include "ZORMbiCompareBodyMode.h"

class ZOR3DBagRep;
class ZOR4x4Matrix;
class ZORError;
class ZORMathTransformation;
class ZORMbiColor;
class ZORMfErrUpdate;
using ZORListPtrZORMbiColor = ZORListPtr<ZORMbiColor>;
class ZORSoftwareConfiguration;
class ZORTolerance;
class ZORTopData;
class ZORTopOpInError;
class ZORVGXOperatorRunTransaction;
struct ZORMath3x3Matrix;
struct ZORMathPoint;

class TrevalonGeometryServices {
 public:
  // ---- Bodies of features

  // Appends the body of each feature, null for one without result. Invalid bodies are left out, and the
  // answer is E_FAIL then.
  static HRESULT GetAllBodies(const ZORListValZORBaseUnknown_var& features,
                              ZORListValZORBaseUnknown_var& bodies);
  // Removes the body, unless it is the result of a feature: then S_FALSE. `factory`: null for the body's own.
  static HRESULT RemoveBody(ZORBody* body, ZORGeoFactory* factory);

  // ---- Results of functional elements

  // Builds or updates the element's result, as the mode (bits of ZORFmManageContribution) tells. `frtc` is
  // only read for builds with ImportSynchroOptimResult. There, `element` is a contribution, and `frtc` the
  // result to connect that it brings. While both are up to date, nothing is built.
  static HRESULT ManageResult(ZORBaseUnknown* element, unsigned int mode, ZORError** error,
                              ZORBaseUnknown* frtc = nullptr);
  // Copies the result of the source onto the result to connect of an import. The import's result is
  // emptied instead when the source has no valid body, or when `condition` or `withSource` is 0.
  // `infos`: bits of ZORFmManageInternalResultForImportInfo.
  static HRESULT ManageInternalResultForImport(ZORBaseUnknown* import, const ZORUnicodeString& name,
                                               ZORBaseUnknown* frtc, ZORBaseUnknown* source, int condition,
                                               ZORMathTransformation* transformation,
                                               const ZORFmImportOption& option,
                                               ZORSoftwareConfiguration* configuration, ZORBoolean withSource,
                                               unsigned int& infos);
  // Moves the result of an element, or all results to connect of a functional specification.
  static HRESULT MoveGeom(ZORBaseUnknown* element, const ZORMathTransformation* transformation);
  // Appends the bodies on which a support may be found, and where each comes from (1 to 4, in the
  // order of ZORFmSearchBody). The answer is S_FALSE, or E_FAIL when a search failed.
  static HRESULT RetrieveTopoBodiesForGeomSupportOptim(ZORBaseUnknown* feature, ZORBaseUnknown* contribution,
                                                       const ZORUnicodeString& operand,
                                                       const unsigned int& search,
                                                       ZORListValZORBaseUnknown_var& bodies,
                                                       ZORRawCollint& kinds);
  // This isn't supported, so there is never a context.
  static HRESULT GetContextForOptimizeGeomSupport(ZORBaseUnknown* feature, ZORBaseUnknown* element,
                                                  const ZORUnicodeString& operand, ZORBaseUnknown** context);

  // Makes a datum: a copy of a sketch, a surface or a selected face that doesn't follow the original. Of a
  // specification that makes surfaces, only the solid is copied. The datum goes to the target, if one is
  // given; the copy of a selected face goes to the target's part. Error 0010 when no datum can be made.
  static HRESULT Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum,
                          const ZORIFunctionalServices::DatumizeMode& mode, ZORBaseUnknown* target,
                          ZORBoolean show);
  // These move the sketch with its axis system: to the given origin, or as the transformation tells.
  static HRESULT MoveSketchAxisData(ZORBaseUnknown* sketch, const ZORMathPoint& origin);
  static HRESULT MoveSketchAxisData(ZORBaseUnknown* sketch, const ZORMathTransformation& transformation);

  // ---- Bodies on error: what a feature that failed shows of the failure, until its update error is removed

  // Stores on the feature the bodies that the error locates and, in the given colours, those in `bodies`. A
  // feature in `bodies` gives its body without the faces that the error locates, or the whole body when no
  // face would be left. Bodies on error that `feature` has already aren't replaced: remove them first with
  // DeleteBodyOnError. `bodies` and `colours` may be null, but without an error the call fails and stores
  // nothing. Without `force`, `bodies` are only stored while BodiesINOnErrorActivated says yes.
  static HRESULT CreateBodyOnError(ZORBaseUnknown* feature, ZORError* error,
                                   ZORListValZORBaseUnknown_var* bodies, ZORListPtrZORMbiColor* colours,
                                   ZORBoolean force);
  static HRESULT DeleteBodyOnError(ZORBaseUnknown* feature);
  static HRESULT DuplicateBodyOnError(ZORBaseUnknown* source, ZORBaseUnknown* target);
  static HRESULT DuplicateBodyOnError(ZORBaseUnknown* target, const ZORListValZORISpecObject_var& sources);
  // Whether the feature has bodies on error. They are appended to the lists, of which each may be null: to
  // `first` and `second` those that the error locates, to `third` those that CreateBodyOnError got as
  // `bodies`. `colours` gets the colours of those in `third`.
  static HRESULT HasBodyOnError(ZORBaseUnknown* feature, ZORBoolean& has,
                                ZORListValZORBaseUnknown_var* first = nullptr,
                                ZORListValZORBaseUnknown_var* second = nullptr,
                                ZORListValZORBaseUnknown_var* third = nullptr,
                                ZORListPtrZORMbiColor* colours = nullptr);
  // Makes what a view shows of the bodies on error in one attribute; null without bodies.
  static HRESULT BuildRepBodyOnError(ZORBaseUnknown* feature, const ZORUnicodeString& attribute,
                                     const ZOR4x4Matrix& matrix, const ZORMbiColor& colour,
                                     ZOR3DBagRep** representation);
  // Appends the bodies that the error locates. S_FALSE for an error of a kind that isn't searched for bodies,
  // E_FAIL for one of an unknown kind.
  static HRESULT GetBodyOnError(ZORError* error, ZORListValZORBaseUnknown_var& first,
                                ZORListValZORBaseUnknown_var& second);
  static ZORBoolean BodiesINOnErrorActivated();

  // ---- Diagnoses of a topological operator

  // Writes the diagnoses of the operator's error or, without any, its message into the update error.
  static HRESULT ManageDiagnosisCreateBodyOnError(ZORBaseUnknown* feature, ZORMfErrUpdate*& updateError,
                                                  ZORTopOpInError* error);
  // These two functions take the diagnoses of the error as warnings for the user: the first hands them out
  // with references, the second stores them in the part. With
  // ZORMbiBuildBehavior_WarningOnlyOnEditionFeature, they only do so while the feature is being edited.
  // Unless they fail, they take over the error, which is null afterwards.
  static HRESULT GetWarningDiagnosis(ZORTopOpInError*& error, ZORBaseUnknown* feature, unsigned int behavior,
                                     ZORListPtrZORVGXDiagnosis& diagnoses);
  static HRESULT StoreWarningDiagnosis(ZORTopOpInError*& error, ZORBaseUnknown* feature,
                                       unsigned int behavior);
  // Removes the diagnoses from the error.
  static void RazWarningDiagnosis(ZORTopOpInError* error);

  // ---- Checks and comparison

  // TRUE for a valid body, and for null.
  static ZORBoolean CheckValidBody(const ZORBody_var& body, ZORBaseUnknown* feature, int level);
  static ZORBoolean CheckValidBodies(const ZORListValZORBaseUnknown_var& bodies,
                                     const ZORListValZORBaseUnknown_var& features, int level);
  static ZORBoolean CheckValidBodies(const ZORListValZORBaseUnknown_var& bodies, int level);
  // The factor multiplies the tolerance; it may be null. Features and `data` aren't read.
  static HRESULT CompareBodies(ZORBaseUnknown* feature1, ZORBaseUnknown* feature2, ZORTopData* data,
                               ZORBody* body1, ZORBody* body2, const ZORMbiCompareBodyMode& mode,
                               ZORBoolean& same, const double* factor = nullptr);
  static HRESULT CheckMultiplyingFactorForCompareBodies(const double* factor, ZORBoolean& valid,
                                                        double& minimum, double& maximum);

  // ---- Tags: the modeler's numbers of geometric objects

  static HRESULT GetVGXTag(ZORBaseUnknown* object, unsigned int& tag);
  static HRESULT GetVGXTagStr(ZORBaseUnknown* object, ZORUnicodeString& text);
  // Orders geometric objects by tag, those without one first: -1, 0 or 1.
  static int CompareVGXTag(ZORBaseUnknown* object1, ZORBaseUnknown* object2);
  static HRESULT GetVGXObjFromTag(ZORBaseUnknown* feature, const unsigned int& tag, ZORGeometry_var& object,
                                  unsigned int type);

  // ---- Measures and tolerances

  // `inertia` gets a new matrix, which the caller deletes. Pass null when only the centre is wanted. S_FALSE
  // for a feature without body.
  static HRESULT GetCenterOfGravity(ZORBaseUnknown* feature, ZORSoftwareConfiguration* configuration,
                                    ZORMathPoint& centre, ZORMath3x3Matrix** inertia = nullptr);
  static HRESULT IsSameTransfo(ZORBaseUnknown* feature, const ZORMathTransformation& first,
                               const ZORMathTransformation& second, ZORBoolean& same);
  // Compares two numbers, within a tolerance that grows with them: -1, 0 or 1.
  static int Comparison(float a, float b, double tolerance);
  static int Comparison(double a, double b, double tolerance);
  static const ZORTolerance& GetToleranceObject(ZORBaseUnknown* feature);
  static double GetEpsilon(ZORBaseUnknown* feature);
  static ZORGeoFactory_var GetGeoFactory(const ZORISpecObject_var& feature);

  // ---- Transactions around operators

  static HRESULT OpenTransaction(ZORISpecObject* feature, ZORVGXOperatorRunTransaction*& transaction,
                                 unsigned char flag);
  static HRESULT CloseTransaction(ZORISpecObject* feature, ZORVGXOperatorRunTransaction* transaction,
                                  unsigned char flag, ZORListPtrZORVGXDiagnosis& diagnoses);
  static HRESULT SetInterruptMode(ZORISpecObject* feature, ZORVGXOperatorRunTransaction* transaction,
                                  unsigned char (*&callback)(int, int));
  static HRESULT CleanCurrentVGXCCPTransaction();

  // Appends what a trace tells of a body, or of the result of a feature.
  static void StrDumpBodyInfos(ZORBaseUnknown* object, ZORUnicodeString& text);

  static const double MinimumMultiplyingFactor;
  static const double MaximumMultiplyingFactor;
};
