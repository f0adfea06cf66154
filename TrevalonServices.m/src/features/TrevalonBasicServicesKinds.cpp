// What a feature is: tests of its late type, of the interfaces that it answers and of its place in the tree.
#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "KeyNamed.h"
#include "LateTypes.h"
#include "PointingLinks.h"
#include "Says.h"
#include "SupportOf.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIBasicTool.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORICst.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMf3DBehavior.h"
#include "ZORIMf3DBehavior2.h"
#include "ZORIMfBRep.h"
#include "ZORIPrtBooleanOperation.h"
#include "ZORIPrtProfile.h"
#include "ZORIShapeFeatureBody.h"
#include "ZORISketch.h"

namespace {

// The object must not be null. An object without an implementation fails and leaves the answer as
// it was, which is why callers set it to FALSE beforehand.
HRESULT TestLateType(ZORBaseUnknown* object, const char* lateType, ZORBoolean& answer) {
  if (!object->GetImpl()) return E_FAIL;
  answer = IsAKindOf(object, lateType) ? TRUE : FALSE;
  return S_OK;
}

// Boolean operations of the host, by late type.
struct BooleanKind {
  const char* lateType;
  ZORMbiBooleanOperationType type;
};
// Searched from the top, and the first late type that fits decides the type.
constexpr BooleanKind BooleanKinds[] = {{"Add", ZORMbiBooleanOperationType_Add},
                                        {"Remove", ZORMbiBooleanOperationType_Remove},
                                        {"Intersection", ZORMbiBooleanOperationType_Intersection},
                                        {"Assemble", ZORMbiBooleanOperationType_Assemble}};

// Reads the second operand. The operations of one application keep it in an attribute of their own.
ZORISpecObject_var ToolOperandOf(const ZORIPrtBooleanOperation_var& operation) {
  // The interface is asked first. The attribute is read only if that gave nothing and the late
  // type is the one that has this attribute, so the result can still be null.
  ZORISpecObject_var operand = operation->GetOperand();
  if (operand || !IsAKindOf(operation, "GoxCFSBoolean")) return operand;
  const ZORISpecAttrAccess_var access(operation);
  const ZORISpecAttrKey_var key = KeyNamed(access, "GoxCFSBooleanOperand2");
  if (key) access->GetSpecObject(key, 0, operand.Receive());
  return operand;
}

// Whether the pointing feature is a boolean operation with an operand. With `insideCFS` only operations in
// combining shapes count, else only those outside. Operations in the clipboard or in templates don't count.
bool IsBooleanOperationWithOperand(ZORBaseUnknown* pointing, bool insideCFS, ZORISpecObject_var& operation) {
  // The checks run in order and stop at the first that fails or excludes the feature. In that case
  // `operation` isn't touched; it is set only once all calls have succeeded, to null if the
  // feature is no boolean operation or has no operand.
  ZORBoolean inClipboardOrTemplate = FALSE;
  ZORBoolean inCFS = FALSE;
  ZORBoolean isBoolean = FALSE;
  ZORISpecObject_var operand;
  if (Failed(TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(pointing, inClipboardOrTemplate)) ||
      inClipboardOrTemplate || Failed(TrevalonCFSServices::IsInCFS(pointing, inCFS, nullptr)) ||
      (inCFS != FALSE) != insideCFS ||
      Failed(TrevalonBasicServices::IsABooleanOperation(pointing, isBoolean, &operand.Receive()))) {
    return false;
  }
  operation = isBoolean && operand ? ZORISpecObject_var(pointing) : ZORISpecObject_var();
  return operation;
}

// Whether the constraint is internal to the feature: all elements that it constrains must be.
HRESULT IsInternalConstraint(ZORICst& constraint, ZORBaseUnknown* feature, ZORBoolean& answer) {
  bool allInternal = true;
  for (const int rank : {1, 2, 3}) {
    ZORBaseUnknown_var element;
    constraint.GetElement(rank, element.Receive());
    if (!element) continue;
    ZORBoolean internal = FALSE;
    if (Failed(TrevalonBasicServices::IsACSTIntenalOf(element, feature, internal))) return E_FAIL;
    // The loop goes on after a FALSE, so an element that can't be tested still turns the result
    // into E_FAIL, whatever its rank.
    allInternal = allInternal && internal;
  }
  answer = allInternal ? TRUE : FALSE;
  return S_OK;
}

}  // namespace

HRESULT TrevalonBasicServices::IsAQORGeom(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  return object ? TestLateType(object, "QORGeom", answer) : ArgumentError();
}

HRESULT TrevalonBasicServices::IsASolid(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  return object ? TestLateType(object, "Solid", answer) : ArgumentError();
}

HRESULT TrevalonBasicServices::IsAMechanicalElement(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  // A null object gives plain E_FAIL here, without the ArgumentError that the neighbouring tests
  // use.
  return object ? TestLateType(object, "MechanicalElement", answer) : E_FAIL;
}

ZORBoolean TrevalonBasicServices::IsAShapeFeature(ZORBaseUnknown* object) {
  // The interface is asked of the implementation, not of the object passed in.
  return object && ZORIShapeFeatureBody_var(object->GetImpl()) ? TRUE : FALSE;
}

ZORBoolean TrevalonBasicServices::IsASolidShapeFeature(ZORBaseUnknown* object) {
  // Being a shape feature isn't enough: the object must also pass the solid test of
  // IsAGeometricalElement. A failure of that test is not reported separately, since this method
  // can only answer TRUE or FALSE.
  const bool isSolid =
      object && object->GetImpl() && Says(&IsAGeometricalElement, object, ZORMbiGeomElemType_Solid);
  return isSolid ? IsAShapeFeature(object) : FALSE;
}

HRESULT TrevalonBasicServices::IsAProfilElement(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  answer = AnswersAny<ZORISketch, ZORIPrtProfile, ZORI3DSketchedGeometry>(object) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonBasicServices::IsAnImport(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  answer = AnswersAny<ZORIMechanicalImportInternal>(object) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonBasicServices::IsAAuthorizedInternalGeneratorFeature(ZORBaseUnknown* object,
                                                                     ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  const ZORISpecObject_var feature(object);
  // An object that is no feature is a valid question with the answer FALSE, not an error.
  if (!feature) return S_OK;
  // These features of the host may lie in a specification to make its results.
  for (const char* lateType : {"Fillet", "Chamfer", "Draft", "Hole"}) {
    if (feature->IsSubTypeOf(lateType)) answer = TRUE;
  }
  return S_OK;
}

// The behaviors answer by HRESULT: success becomes TRUE and failure becomes FALSE, both returned
// with S_OK. E_FAIL means that the question couldn't be put, because the object lacks the behavior
// or the kind isn't one of those listed. For the kind Any, lacking the interface is itself the
// answer FALSE.
HRESULT TrevalonBasicServices::IsAGeometricalElement(ZORBaseUnknown* object, const ZORMbiGeomElemType& kind,
                                                     ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  const ZORIMf3DBehavior_var behavior(object);
  // Volumes are asked through the second behavior interface, so an object can answer the other
  // kinds and still fail for this one.
  const ZORIMf3DBehavior2_var volume(object);
  const auto tell = [&](bool is) {
    answer = is ? TRUE : FALSE;
    return S_OK;
  };
  switch (kind) {
    case ZORMbiGeomElemType_Any:
      return tell(AnswersAny<ZORIGeometricalElement>(object));
    case ZORMbiGeomElemType_Solid:
      return behavior ? tell(Succeeded(behavior->IsASolid())) : E_FAIL;
    case ZORMbiGeomElemType_Shape:
      return behavior ? tell(Succeeded(behavior->IsAShape())) : E_FAIL;
    case ZORMbiGeomElemType_Volume:
      return volume ? tell(Succeeded(volume->IsAVolume())) : E_FAIL;
    case ZORMbiGeomElemType_Datum:
      return behavior ? tell(Succeeded(behavior->IsADatum())) : E_FAIL;
  }
  return E_FAIL;
}

// Tests for generic operations first, then the host's interface, then one late type. Asking for
// the operand makes the call stricter: an operation whose operand can't be found has the answer
// TRUE but returns E_FAIL, while without `operand` it returns S_OK. Callers that pass `operand`
// must therefore look at the result as well as the answer.
HRESULT TrevalonBasicServices::IsABooleanOperation(ZORBaseUnknown* object, ZORBoolean& answer,
                                                   ZORISpecObject** operand) {
  answer = FALSE;
  if (operand) *operand = nullptr;
  if (!object) return ArgumentError();
  ZORBoolean generic = FALSE;
  // If the generic test itself fails, the object counts as no boolean operation, with S_OK.
  if (Failed(TrevalonBooleanOperationCFSInternalServices::IsAGenericBooleanOperationCFS(
          object, generic, ZORFmResultType_Any))) {
    return S_OK;
  }
  if (generic) {
    answer = TRUE;
    return operand ? TrevalonBooleanOperationCFSInternalServices::GetSecondOperandBO(object, operand) : S_OK;
  }
  const ZORIPrtBooleanOperation_var operation(object);
  if (!operation) {
    // The boolean operations of one application don't have this interface, and can't tell an operand.
    answer = IsAKindOf(object, "YndBooleanOpe") ? TRUE : FALSE;
    return S_OK;
  }
  answer = TRUE;
  if (!operand) return S_OK;
  ZORISpecObject_var found = ToolOperandOf(operation);
  return found ? HandOut(found, operand) : E_FAIL;
}

// Builds on the overload without a type, then finds the type. Here `operand` is required. S_OK
// with the type None is possible, for an object that is no operation or for one that can't tell
// its operand.
HRESULT TrevalonBasicServices::IsABooleanOperation(ZORBaseUnknown* object, ZORBoolean& answer,
                                                   ZORMbiBooleanOperationType& type, ZORISpecObject** operand,
                                                   ZORBoolean genericOnly) {
  answer = FALSE;
  type = ZORMbiBooleanOperationType_None;
  if (!object || !operand) return ArgumentError();
  const HRESULT result = IsABooleanOperation(object, answer, operand);
  // The type is only told for an operation with an operand.
  if (Failed(result) || !answer || !*operand) return result;

  // The first call doesn't say which way it recognised the operation, so the generic test is
  // repeated to choose where the type comes from.
  ZORBoolean generic = FALSE;
  if (Failed(TrevalonBooleanOperationCFSInternalServices::IsAGenericBooleanOperationCFS(
          object, generic, ZORFmResultType_Any))) {
    return E_FAIL;
  }
  if (generic) return TrevalonBooleanOperationCFSInternalServices::GetBooleanOperationType(object, type);
  // With `genericOnly`, an operation of the host is turned back into the answer FALSE.
  if (genericOnly == TRUE) {
    answer = FALSE;
    return S_OK;
  }
  for (const BooleanKind& kind : BooleanKinds) {
    if (!IsAKindOf(object, kind.lateType)) continue;
    type = kind.type;
    return S_OK;
  }
  // An operation with an operand but with none of the known late types ends here: the answer stays
  // TRUE, the type None.
  return E_FAIL;
}

// A constraint is internal if its elements are. A BRep is internal if the result that supports it
// belongs to the specification given as `feature`. Other objects give S_FALSE, and a BRep whose
// support leads to no specification gives E_FAIL.
HRESULT TrevalonBasicServices::IsACSTIntenalOf(ZORBaseUnknown* object, ZORBaseUnknown* feature,
                                               ZORBoolean& answer) {
  answer = FALSE;
  if (!object || !feature) return ArgumentError();
  if (const ZORICst_var constraint(object); constraint) {
    return IsInternalConstraint(*constraint, feature, answer);
  }
  const ZORIMfBRep_var brep(object);
  if (!brep) return S_FALSE;
  const ZORIFunctionalResultToConnect_var result(SupportOf(brep));
  ZORIFunctionalSpecification_var specification;
  if (!result || Failed(result->GetFunctionalSpecification(&specification.Receive())) || !specification) {
    return E_FAIL;
  }
  answer = specification == feature ? TRUE : FALSE;
  return S_OK;
}

// Searches level by level below the father, going from a boolean operation to its operand. Say a
// body has the children pad and remove, and the operand of remove is a tool that holds a hole. The
// list grows from body to body, pad, tool, and the hole is found when the tool is read. The father
// itself isn't compared, so it is not its own child unless the search meets it again.
HRESULT TrevalonBasicServices::IsAChildOf(ZORBaseUnknown* child, ZORBaseUnknown* father, ZORBoolean& answer) {
  answer = FALSE;
  if (!child || !father) return ArgumentError();
  if (!ZORIDescendants_var(father)) return E_FAIL;

  // If an operand held the very operation that uses it, the search would never end. So operations lead to
  // each operand only once.
  FeatureSet operands;
  std::vector<ZORISpecObject_var> toSearch{father};
  // The list grows while it is read, so it is walked by index: push_back may move the elements and
  // would invalidate iterators.
  for (std::size_t next = 0; next < toSearch.size(); ++next) {
    const ZORIDescendants_var descendants(toSearch[next]);
    ZORListValZORISpecObject_var children;
    if (descendants) descendants->GetDirectChildren(ZORISpecObject::ClassName(), children);
    for (const ZORISpecObject_var& direct : children) {
      ZORBoolean isBoolean = FALSE;
      ZORISpecObject_var operand;
      const HRESULT tested = IsABooleanOperation(direct, isBoolean, &operand.Receive());
      // Compared before the result of the test is looked at, so a direct child is found even if
      // its operand couldn't be read. An operand counts as a child although the operation may only
      // point at it.
      if (direct == child || (operand && operand == child)) {
        answer = TRUE;
        return S_OK;
      }
      // A child whose test failed isn't searched any deeper, for example an operation without its
      // operand. The search goes on with the others.
      if (Failed(tested)) continue;
      // For an operation with an operand, only the operand is queued, not the operation's own
      // children.
      if (!operand) {
        toSearch.push_back(direct);
      } else if (operands.Add(operand)) {
        toSearch.push_back(operand);
      }
    }
  }
  return S_OK;
}

// Looks at the father first, then at the features that point at the tool. `type` decides whether
// the second step is made and whether it takes operations inside or outside combining shapes. S_OK
// with the answer FALSE means that no user was found, S_FALSE that the object is no tool.
HRESULT TrevalonBasicServices::IsAToolUsedByBooleanOperation(ZORBaseUnknown* tool,
                                                             ZORFmToolUsedByBooleanType type,
                                                             ZORBoolean& answer, ZORISpecObject** operation) {
  answer = FALSE;
  if (operation) *operation = nullptr;
  if (!tool || type == ZORFmToolUsedByBooleanType_Refused) return ArgumentError();
  if (!ZORIBasicTool_var(tool)) return S_FALSE;
  const ZORISpecObject_var feature(tool);
  if (!feature) return E_FAIL;
  const auto answerUsedBy = [&](ZORISpecObject_var user) {
    answer = TRUE;
    return operation ? HandOut(user, operation) : S_OK;
  };

  // A boolean operation may hold its operand, or only point at it.
  if (const ZORISpecObject_var father = FatherOf(feature); father) {
    ZORBoolean isBoolean = FALSE;
    ZORISpecObject_var operand;
    if (Failed(IsABooleanOperation(father, isBoolean, &operand.Receive()))) return E_FAIL;
    // A father that is a boolean operation settles the matter. If its operand isn't this tool, the
    // call fails and the links are not searched.
    if (isBoolean) return operand && operand == tool ? answerUsedBy(father) : E_FAIL;
  }
  if (type == ZORFmToolUsedByBooleanType_FatherOnly) return S_OK;

  PointingLinks links;
  if (Failed(links.Read(*feature))) return E_FAIL;
  // The first link that fits wins, so with several users the one told depends on the order of the
  // links.
  for (const PointingLink& link : links) {
    ZORISpecObject_var user;
    // Only FatherOrInsideCFS looks inside combining shapes. The other types that get this far look
    // outside them, so no single call covers both.
    if (IsBooleanOperationWithOperand(link.access, type == ZORFmToolUsedByBooleanType_FatherOrInsideCFS,
                                      user)) {
      return answerUsedBy(user);
    }
  }
  return S_OK;
}

HRESULT TrevalonBasicServices::IsInternal(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  // These interfaces mark an object as internal by themselves, so the visible feature needn't be
  // looked up.
  if (AnswersAny<ZORICFS, ZORICFE, ZORIContribution, ZORIFunctionalResultToConnect>(object)) {
    answer = TRUE;
    return S_OK;
  }
  ZORBaseUnknown_var shown;
  // If no visible feature can be found, the answer stays FALSE and the call still succeeds.
  if (Failed(GetVisibleFeature(object, &shown.Receive())) || !shown) return S_OK;
  // What is drawn in a sketch is internal, too: the designer sees it with the sketch.
  const bool drawn = AncestorOf<ZORISketch>(object) || AncestorOf<ZORI3DSketchedGeometry>(object);
  // An object is also internal when another feature is shown in its place. The sketch test is
  // needed for objects that are their own visible feature, which the comparison alone would leave
  // out.
  answer = !(shown == object) || drawn ? TRUE : FALSE;
  return S_OK;
}
