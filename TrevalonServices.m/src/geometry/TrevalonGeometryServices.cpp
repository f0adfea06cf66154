/*
 * Answers questions about the bodies that features result in (validity, sameness, centre of
 * gravity, tags, a short text dump), and passes transaction calls on to the build services. A call
 * that starts from a feature gets its body through TrevalonGNServices, or its factory through
 * GetGeoFactory; the factory then supplies tolerances and finds objects by tag. Apart from the two
 * constant factor bounds, no state is kept here between calls. A transaction therefore stays with
 * the caller, who hands what OpenTransaction returned to SetInterruptMode and CloseTransaction.
 * S_FALSE mostly tells that there was nothing to do, so callers who test only for success can't
 * see the difference from S_OK.
 */
#include "TrevalonGeometryServices.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "ArgumentError.h"
#include "HostFrame.h"
#include "NumberAsText.h"
#include "TrevalonGNServices.h"
#include "ZORBodiesMapping.h"
#include "ZORBody.h"
#include "ZORDynMassProperties3D.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORGeoFactory.h"
#include "ZORIMbiBuildServices.h"
#include "ZORIMbiGeometryServices.h"
#include "ZORISpecObject.h"
#include "ZORMathTransformation.h"
#include "ZORMfBRepServices.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORTolerance.h"
#include "ZORTopData.h"
#include "ZORTrace.h"
#include "ZORVGXTransaction.h"

const double TrevalonGeometryServices::MinimumMultiplyingFactor = 1.0;
const double TrevalonGeometryServices::MaximumMultiplyingFactor = 100.0;

namespace {

// The return code can be dropped because GetVGXTag sets the tag to 0 whenever it fails. So 0
// stands for a null object as well as for one without a tag.
unsigned int TagOf(ZORBaseUnknown* object) {
  unsigned int tag = 0;
  if (object) TrevalonGeometryServices::GetVGXTag(object, tag);
  return tag;
}

bool IsValidFactor(const double* factor) {
  return !factor || (*factor >= TrevalonGeometryServices::MinimumMultiplyingFactor &&
                     *factor <= TrevalonGeometryServices::MaximumMultiplyingFactor);
}

// The creation code isn't passed on. Callers must test the handle for null before they use it.
ZORIMbiBuildServices_var BuildServices() {
  ZORIMbiBuildServices_var services;
  ZORCreateZORIMbiBuildServices(services.Receive());
  return services;
}

// Compares two numbers by their difference: 0 when it is within the tolerance, else its sign as -1 or 1. The
// tolerance grows with `larger`, the larger of their absolute values.
int CompareWithin(double difference, double larger, double tolerance) {
  // The 1.0 keeps the tolerance from shrinking to nothing near zero. With a tolerance of 0.001,
  // numbers around 0 may differ by about 0.001, and numbers around 999 by about 1.
  const double allowed = (larger + 1.0) * tolerance;
  if (-allowed > difference) return -1;
  return difference > allowed ? 1 : 0;
}

}  // namespace

// Appends to `bodies` without clearing it. A feature that is null, can't be read or has an invalid
// body is skipped, and the rest are still handled.
HRESULT TrevalonGeometryServices::GetAllBodies(const ZORListValZORBaseUnknown_var& features,
                                               ZORListValZORBaseUnknown_var& bodies) {
  int count = 0;
  for (const ZORBaseUnknown_var& feature : features) {
    ZORBody_var body;
    if (!feature || Failed(TrevalonGNServices::GetBody(feature, body))) continue;
    // A feature without result gives a null body, which counts as valid.
    if (!CheckValidBody(body, nullptr, -1)) continue;
    bodies.Append(body);
    ++count;
  }
  // After E_FAIL the list still holds the bodies that passed, but their positions no longer match
  // the features: of three features with a bad second one, the third one's body comes second. Only
  // S_OK promises one entry for each feature, null ones included.
  return count == features.Size() ? S_OK : E_FAIL;
}

HRESULT TrevalonGeometryServices::RemoveBody(ZORBody* body, ZORGeoFactory* factory) {
  if (!body) return ArgumentError();
  const ZORGeoFactory_var holder = factory ? factory : body->GetFactory();
  if (!holder) return E_FAIL;
  ZORBoolean locked = FALSE;
  // The lock must be asked for before the removal, since a feature may still have this body as its
  // result. When the question itself fails, the body stays, too.
  if (Failed(TrevalonGNServices::IsABodyLockedByGN(holder, body, locked))) return E_FAIL;
  // S_FALSE: the body stays, as it is the result of a feature.
  if (locked) return S_FALSE;
  holder->Remove(body, 1);
  return S_OK;
}

// `level` goes to the host, which doesn't read it. Callers pass -1.
ZORBoolean TrevalonGeometryServices::CheckValidBody(const ZORBody_var& body, ZORBaseUnknown* feature,
                                                    int level) {
  // A feature may rightly have no result yet, so a missing body is no error. GetAllBodies relies
  // on this to keep null bodies in its list.
  if (!body) return TRUE;
  ZORIMbiGeometryServices_var services;
  ZORCreateZORIMbiGeometryServices(services.Receive());
  return services ? services->CheckValidBody(body, ZORISpecObject_var(feature), level) : TRUE;
}

ZORBoolean TrevalonGeometryServices::CheckValidBodies(const ZORListValZORBaseUnknown_var& bodies,
                                                      const ZORListValZORBaseUnknown_var& features,
                                                      int level) {
  // Bodies and features are paired by position, so lists of different lengths can't be matched and
  // count as invalid. A pair in which either one is null is passed over.
  if (bodies.Size() != features.Size()) return FALSE;
  for (int i = 1; i <= bodies.Size(); ++i) {
    if (bodies[i] && features[i] && !CheckValidBody(ZORBody_var(bodies[i]), features[i], level)) return FALSE;
  }
  return TRUE;
}

ZORBoolean TrevalonGeometryServices::CheckValidBodies(const ZORListValZORBaseUnknown_var& bodies, int level) {
  // An empty list is valid, and so is a null element. No feature is handed to the check here,
  // unlike in the variant with two lists.
  return std::ranges::all_of(bodies, [&](const ZORBaseUnknown_var& body) {
    return !body || CheckValidBody(ZORBody_var(body), nullptr, level);
  });
}

HRESULT TrevalonGeometryServices::CompareBodies(ZORBaseUnknown*, ZORBaseUnknown*, ZORTopData*, ZORBody* body1,
                                                ZORBody* body2, const ZORMbiCompareBodyMode& mode,
                                                ZORBoolean& same, const double* factor) {
  // Set before the first check, so `same` is also FALSE when nothing was compared. Only the return
  // code tells different bodies from a comparison that wasn't made.
  same = FALSE;
  if (!body1 || !body2) return ArgumentError();
  if (!IsValidFactor(factor)) return E_FAIL;
  if (mode == ZORMbiCompareBodyMode_None) return E_NOTIMPL;
  if (mode != ZORMbiCompareBodyMode_BodiesMapping) return E_FAIL;
  return InHostFrame([&] {
    const std::unique_ptr<ZORBodiesMapping> mapping(CreateBodiesMapping(body2, body1, 0));
    // The factor widens the tolerance.
    if (factor) mapping->SetMultiplyingFactor(*factor);
    mapping->Run();
    same = mapping->GetDifference(0) == 0;
    return S_OK;
  });
}

// The return code only tells whether a factor was given; the verdict is in `valid`. A factor of
// 150.0 gives S_OK with `valid` FALSE, and no factor gives S_FALSE with `valid` TRUE. The bounds
// are filled in either way.
HRESULT TrevalonGeometryServices::CheckMultiplyingFactorForCompareBodies(const double* factor,
                                                                         ZORBoolean& valid, double& minimum,
                                                                         double& maximum) {
  minimum = MinimumMultiplyingFactor;
  maximum = MaximumMultiplyingFactor;
  valid = IsValidFactor(factor);
  return factor ? S_OK : S_FALSE;
}

HRESULT TrevalonGeometryServices::GetVGXTag(ZORBaseUnknown* object, unsigned int& tag) {
  tag = 0;
  if (!object) return ArgumentError();
  // An object that is no geometry gives a null handle, so the tag stays 0 and the call fails.
  if (const ZORGeometry_var geometry{object}) tag = geometry->GetTag();
  return tag ? S_OK : E_FAIL;
}

HRESULT TrevalonGeometryServices::GetVGXTagStr(ZORBaseUnknown* object, ZORUnicodeString& text) {
  return NumberAsText(&GetVGXTag, object, "*** Not a topological element ***", text);
}

// Orders objects by tag, for instance for sorting. Objects without a tag count as 0: they come
// before tagged ones and are equal to each other, so a result of 0 doesn't prove that both are the
// same object.
int TrevalonGeometryServices::CompareVGXTag(ZORBaseUnknown* object1, ZORBaseUnknown* object2) {
  const unsigned int tag1 = TagOf(object1);
  const unsigned int tag2 = TagOf(object2);
  if (tag1 == tag2) return 0;
  // The tags are compared, not subtracted: the difference of unsigned numbers wraps around, and
  // one such as 3000000000 doesn't fit into an int.
  return tag1 < tag2 ? -1 : 1;
}

HRESULT TrevalonGeometryServices::GetVGXObjFromTag(ZORBaseUnknown* feature, const unsigned int& tag,
                                                   ZORGeometry_var& object, unsigned int type) {
  object = nullptr;
  if (!feature) return ArgumentError();
  const ZORGeoFactory_var factory = GetGeoFactory(feature);
  if (!factory) return E_FAIL;
  // 1: the modeler is only asked for an object.
  const ZORVGXTransaction transaction(factory, 1);
  // The transaction above is a named local, so it lasts until this search is done.
  object = ZORBaseUnknown_var::Adopt(factory->FindObject(tag, type));
  return object ? S_OK : E_FAIL;
}

HRESULT TrevalonGeometryServices::GetCenterOfGravity(ZORBaseUnknown* feature,
                                                     ZORSoftwareConfiguration* configuration,
                                                     ZORMathPoint& centre, ZORMath3x3Matrix** inertia) {
  // Cleared first, so that the caller never finds an old pointer to delete after an early return.
  if (inertia) *inertia = nullptr;
  if (!feature) return ArgumentError();
  ZORBody_var body;
  if (Failed(TrevalonGNServices::GetBody(feature, body))) return E_FAIL;
  // A feature without a body is no failure, but `centre` is left as it was. Callers must tell
  // S_FALSE from S_OK before they read it.
  if (!body) return S_FALSE;

  const auto used = configuration ? ZORSoftwareConfiguration_var(configuration)
                                  : ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  ZORTopData data(used, nullptr);
  return InHostFrame([&] {
    const std::unique_ptr<ZORDynMassProperties3D> measures(ZORPGMDynCreateMassProperties3D(&data, body));
    centre = measures->GetCenterOfGravity();
    if (!inertia) return S_OK;
    // The caller deletes the matrix.
    *inertia = new ZORMath3x3Matrix;
    measures->GetInertiaMatrix(**inertia);
    return S_OK;
  });
}

HRESULT TrevalonGeometryServices::IsSameTransfo(ZORBaseUnknown* feature, const ZORMathTransformation& first,
                                                const ZORMathTransformation& second, ZORBoolean& same) {
  same = FALSE;
  if (!feature) return ArgumentError();
  double a[12], b[12];
  if (Failed(first.GetCoefficients(a)) || Failed(second.GetCoefficients(b))) return E_FAIL;
  const double tolerance = GetToleranceObject(feature).GetLengthTolerance();
  // Each of the twelve coefficients is compared on its own, rotation part and translation alike,
  // with the one length tolerance. With 0.001, shifts of 0.0009 along x, y and z at once still
  // count as the same.
  same = std::equal(a, a + 12, b, [&](double x, double y) { return std::fabs(x - y) <= tolerance; });
  return S_OK;
}

int TrevalonGeometryServices::Comparison(float a, float b, double tolerance) {
  // The difference is rounded to float before it is widened, so it can differ slightly from what
  // the variant for doubles gets.
  const float difference = a - b;
  return CompareWithin(difference, std::max(std::fabs(a), std::fabs(b)), tolerance);
}

int TrevalonGeometryServices::Comparison(double a, double b, double tolerance) {
  // For 10.0 and 10.5 with a tolerance of 0.01, the allowed difference is 11.5 * 0.01 = 0.115. The
  // difference of -0.5 lies below -0.115, so the result is -1.
  return CompareWithin(a - b, std::max(std::fabs(a), std::fabs(b)), tolerance);
}

// Falls back to the default tolerance when there is no feature or no factory, so callers needn't
// test the result. It is a reference, not a copy, and is valid only as long as the object behind
// it.
const ZORTolerance& TrevalonGeometryServices::GetToleranceObject(ZORBaseUnknown* feature) {
  const ZORGeoFactory_var factory = feature ? GetGeoFactory(feature) : ZORGeoFactory_var();
  return factory ? factory->GetToleranceObject() : ZORGetDefaultTolerance();
}

// Without a feature this gives 0.0, not the epsilon of the default tolerance that
// GetToleranceObject would fall back to.
double TrevalonGeometryServices::GetEpsilon(ZORBaseUnknown* feature) {
  return feature ? GetToleranceObject(feature).GetEpsilon() : 0.0;
}

ZORGeoFactory_var TrevalonGeometryServices::GetGeoFactory(const ZORISpecObject_var& feature) {
  return ZORMfBRepServices::GetGeoFactory(feature);
}

HRESULT TrevalonGeometryServices::OpenTransaction(ZORISpecObject* feature,
                                                  ZORVGXOperatorRunTransaction*& transaction,
                                                  unsigned char flag) {
  transaction = nullptr;
  if (!feature) return ArgumentError();
  const ZORIMbiBuildServices_var services = BuildServices();
  return services ? services->OpenTransaction(feature, transaction, flag) : E_FAIL;
}

// The pointer is passed by value, so the caller's own variable still has its old value afterwards
// and mustn't be taken as a sign that the transaction is open.
HRESULT TrevalonGeometryServices::CloseTransaction(ZORISpecObject* feature,
                                                   ZORVGXOperatorRunTransaction* transaction,
                                                   unsigned char flag, ZORListPtrZORVGXDiagnosis& diagnoses) {
  if (!feature) return ArgumentError();
  const ZORIMbiBuildServices_var services = BuildServices();
  return services ? services->CloseTransaction(feature, transaction, flag, diagnoses) : E_FAIL;
}

// The callback is a reference to a function pointer, so the caller must pass a variable, not a
// function's name.
HRESULT TrevalonGeometryServices::SetInterruptMode(ZORISpecObject* feature,
                                                   ZORVGXOperatorRunTransaction* transaction,
                                                   unsigned char (*&callback)(int, int)) {
  if (!feature) return ArgumentError();
  const ZORIMbiBuildServices_var services = BuildServices();
  return services ? services->SetInterruptMode(feature, transaction, callback) : E_FAIL;
}

HRESULT TrevalonGeometryServices::CleanCurrentVGXCCPTransaction() {
  constexpr int multiCopyPaste = 0x100;
  // With no active transaction of this kind there is nothing to clean, which is S_FALSE and no
  // error.
  if (!ZORVGXTransaction::UsesTransactions() || !ZORVGXTransaction::IsActive(multiCopyPaste)) return S_FALSE;
  ZORVGXTransaction* const current = ZORVGXTransaction::SearchCurrent(multiCopyPaste);
  if (!current) return S_FALSE;
  return InHostFrame([&] {
    current->Clean();
    if (ZOREFunctionalDebugServicesAdpt::Debug("Build") || ZOREFunctionalDebugServicesAdpt::Debug("Update")) {
      ZORTrace(ZORTraceKind::Information, " --- VGX MultiCopyPasteTransaction --- CLEAN");
    }
    return S_OK;
  });
}

namespace {

void DumpCells(const ZORBody& body, ZORUnicodeString& text) {
  int vertices = 0, edges = 0, faces = 0, domains = 0;
  body.GetNumberOfCells(vertices, edges, faces, domains);
  // A body with at most one cell counts as empty.
  if (vertices + edges + faces + domains <= 1) {
    text.Append("***ERROR*** Empty Body ");
    return;
  }
  const auto count = [](const char* kind, int number) { return kind + std::to_string(number); };
  // A plain box gives "(D1,F6,E12,V8)".
  text.Append("(" + count("D", domains) + "," + count("F", faces) + "," + count("E", edges) + "," +
              count("V", vertices) + ")");
}

}  // namespace

// Appends to `text` and keeps what it already has. A body is described directly; for anything
// else, the body is looked up first.
void TrevalonGeometryServices::StrDumpBodyInfos(ZORBaseUnknown* object, ZORUnicodeString& text) {
  const bool tellsNumbers = ZOREFunctionalDebugServicesAdpt::Debug("Scope");
  ZORUnicodeString number;
  if (const ZORBody_var body{object}) {
    if (tellsNumbers && Succeeded(GetVGXTagStr(object, number))) text.Append("[VGXtag " + number + "] ");
    DumpCells(*body, text);
    return;
  }
  ZORBoolean hasScope = FALSE;
  if (Failed(TrevalonGNServices::HasAScope(object, hasScope))) return;
  if (!hasScope) {
    text.Append(" < No Scope/Body Found > ");
    return;
  }
  if (tellsNumbers && Succeeded(TrevalonGNServices::GetBrpEleStr(object, number))) {
    text.Append("[*" + number + "] ");
  }
  ZORBody_var body;
  // The code isn't read, as the handle alone decides between the dump and the error text.
  TrevalonGNServices::GetBody(object, body);
  if (body) {
    // Calls itself with a body, which takes the first branch, so the recursion ends after one
    // step.
    StrDumpBodyInfos(body, text);
  } else {
    text.Append("***ERROR*** No Body ");
  }
}
