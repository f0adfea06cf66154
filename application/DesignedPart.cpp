/*
 * Makes, changes, copies, imports and deletes features in one part document, and reads the solid
 * that results. Refusals by the host are raised as std::runtime_error with its reason: Demand does
 * this for failed codes, and Try first turns a thrown ZORError into such a code. Update is
 * different and returns the reason as text. A new feature is made first and completed in
 * CompleteOrDelete, which takes it away again when a step is refused. Where a caller names no body
 * or set, GetBody mostly gives the target. Pick and GetVolume read the result of the last update,
 * so call Update after changes and before them.
 */
#include "DesignedPart.h"

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "Ancestors.h"
#include "Features.h"
#include "FindAppropriateNameForNewInstance.h"
#include "KeyNamed.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORBRepDecode.h"
#include "ZORBody.h"
#include "ZORClipboard.h"
#include "ZORDynMassProperties3D.h"
#include "ZOREdge.h"
#include "ZORError.h"
#include "ZORFace.h"
#include "ZORFeatureContainer.h"
#include "ZORFmImportBehavior.h"
#include "ZORFmImportBehavior2.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORIAlias.h"
#include "ZORIBRepAccess.h"
#include "ZORICCPable.h"
#include "ZORICFS.h"
#include "ZORICutAndPastable.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmFunctionalView.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalImportServices.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBRepFactory.h"
#include "ZORIMfSynchroFailureReportMng.h"
#include "ZORIREdge.h"
#include "ZORISpecAttribute.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfFeaturization.h"
#include "ZORMfGNServices.h"
#include "ZORMfPubliAnalyse.h"
#include "ZOROsmSUHandler.h"
#include "ZORPathElement.h"
#include "ZORUdfTemplates.h"
#include "ZORVertex.h"

namespace {

// Raises a std::runtime_error that tells what was refused, and the reason from the last error.
[[noreturn]] void ThrowRefusal(const char* what, HRESULT code) {
  // The last error may be missing for this code; then the message is `what` alone.
  std::string message = what;
  if (const auto error = ZORLastError::Take(code)) message += " " + error->GetNLSMessage().GetText();
  throw std::runtime_error(message);
}

// Lets every success code pass, not just S_OK. Callers to whom S_FALSE means a refusal, such as
// Remove and Cut, compare with S_OK themselves.
void Demand(HRESULT code, const char* what) {
  if (Failed(code)) ThrowRefusal(what, code);
}

// Runs a step. An error that the host raises there becomes the last error.
template <class Step>
HRESULT Try(const Step& step) {
  // Only a ZORError is caught here. A std::runtime_error that the step raises, for example from a
  // Demand inside it, passes through with its own message.
  try {
    return step();
  } catch (ZORError* error) {
    return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  }
}

// Tests the handle only. A handle to a feature that was deleted isn't null and passes; IsNull
// tells that case, as in Remove.
const ZORISpecObject_var& DemandFeature(const ZORISpecObject_var& feature) {
  if (!feature) throw std::runtime_error("There is no such feature.");
  return feature;
}

// Raises at the first null entry, so the host gets no list with gaps. An empty vector gives an
// empty list.
Features AsList(const std::vector<ZORISpecObject_var>& features) {
  Features list;
  for (const ZORISpecObject_var& feature : features) list.Append(DemandFeature(feature));
  return list;
}

// Refuses the features when an application forbids to copy one of them. Features that the library itself
// leaves out of the copy don't count.
Features AsListToCopy(const std::vector<ZORISpecObject_var>& features) {
  const Features selected = AsList(features);
  // Every feature is asked about the whole selection, since an application may allow a copy only
  // together with others.
  for (const ZORICCPable_var element : selected) {
    // Features without this interface have no say, and partial results don't count.
    if (!element || ZORIFunctionalSubResult_var(element)) continue;
    int allowed = 1;
    ZORUnicodeString reason;
    Demand(Try([&] { return element->CanBeCopied(selected, allowed, reason), S_OK; }),
           "The features can't be copied.");
    ZORBoolean isCopied = FALSE;
    // Asked only after a refusal. The refusal counts if the library would really copy the feature;
    // otherwise isCopied stays FALSE and the loop goes on.
    if (!allowed) TrevalonCCPServices::CanBeCopiedOrDeleted(element, selected, FMCCP_Format_AsSpec, isCopied);
    if (isCopied) throw std::runtime_error(reason.GetText());
  }
  return selected;
}

// The name that the tree shows; applications may give names of their own.
std::string NameOf(const ZORISpecObject_var& feature) {
  ZORUnicodeString name;
  TrevalonAliasBasicServices::GetAlias(feature, name, FALSE);
  return name.GetText();
}

// The name of a feature in quotes, for messages. Refuses a null feature.
std::string Quote(const ZORISpecObject_var& feature) { return "\"" + NameOf(DemandFeature(feature)) + "\""; }

// Gives the feature as the interface that features of this kind answer. Refuses features of other kinds.
template <class Interface>
ZORHandle<Interface> DemandKind(const ZORISpecObject_var& feature, const char* kind) {
  const ZORHandle<Interface> wanted(feature);
  // The handle is null when the feature doesn't answer the interface. For a null feature Quote
  // raises first, so the message is then "There is no such feature."
  if (!wanted) throw std::runtime_error(Quote(feature) + " is no " + kind + ".");
  return wanted;
}

ZORISpecAttrKey_var FindKey(const ZORISpecObject_var& feature, const char* name) {
  // Gives a null key when the feature lacks the attribute. DemandKey turns this into an error,
  // while SetNeeded takes it as the sign to add the attribute.
  return KeyNamed(ZORISpecAttrAccess_var(feature), name);
}

// Gives the key of an attribute that not all features have. Refuses a feature that lacks it.
ZORISpecAttrKey_var DemandKey(const ZORISpecObject_var& feature, const char* name) {
  const ZORISpecAttrKey_var key = FindKey(feature, name);
  if (!key) throw std::runtime_error(Quote(feature) + " has no \"" + name + "\".");
  return key;
}

void SetAttribute(const ZORISpecObject_var& feature, const char* name, const char* value) {
  const ZORISpecAttrKey_var key = DemandKey(feature, name);
  // The attribute's name is also the start of the message when the host refuses the value.
  Demand(ZORISpecAttrAccess_var(feature)->SetString(key, value), name);
}

void SetAttribute(const ZORISpecObject_var& feature, const char* name, std::initializer_list<double> values) {
  ZORListValdouble list;
  for (const double value : values) list.Append(value);
  // The key is demanded before the list is written, so a feature of another kind is refused by
  // name and stays unchanged.
  const ZORISpecAttrKey_var key = DemandKey(feature, name);
  Demand(ZORISpecAttrAccess_var(feature)->SetListDouble(key, list), name);
}

// Gives the feature the name that designers see, with a number if another feature has this name already. An
// empty name changes nothing.
void GiveName(const ZORISpecObject_var& feature, const ZORUnicodeString& name) {
  if (name.IsEmpty()) return;
  ZORIContainer_var container;
  feature->GetFeatContainer(container.Receive());
  ZORUnicodeString unique;
  FindAppropriateNameForNewInstance(container, nullptr, name, unique, feature);
  // This is the name that NameOf reads and that Find compares first. The name from Instanciate
  // stays beside it.
  ZORIAlias_var(feature)->SetAlias(unique);
}

// Adds a result for each operand: without them the specification can't contribute.
void AddResults(const ZORISpecObject_var& specification) {
  ZORListValZORUnicodeString operands;
  Demand(ZORIFunctionalSpecificationDescription_var(specification)->GetOperandsToConnect(operands),
         "The specification tells no operands.");
  // Stops at the first operand that gets no result. The caller runs this inside CompleteOrDelete,
  // so a specification with only some of its results doesn't stay behind.
  for (const ZORUnicodeString& operand : operands) {
    ZORBaseUnknown_var result;
    Demand(ZORIFunctionalSpecification_var(specification)
               ->AddFunctionalResultToConnect(ZORIFunctionalSpecification::ResultType_Solid,
                                              &result.Receive(), TRUE, operand),
           "The specification gets no result.");
  }
}

// Gives the specification a contribution for each of its operands, and removes the others. Call it after each
// change of the operands.
void Contribute(const ZORISpecObject_var& specification) {
  Demand(Try([&] { return ZORIFunctionalSpecification_var(specification)->ManageAllContributions(); }),
         "The specification can't contribute.");
}

// Makes sure that the body has an element for the operand. Refuses an operand that the body can't have,
// before a specification is made or changed for it.
void DemandOperand(const ZORISpecObject_var& place, const char* operand) {
  ZORICFS_var shape;
  TrevalonCFSServices::GetCFS(place, &shape.Receive(), "");
  // Without a combining shape or an operand there is nothing to provide, and the call passes. So
  // callers may hand over a null operand.
  if (!shape || !operand || !*operand) return;
  ZORListValZORUnicodeString operands;
  operands.Append(operand);
  Demand(TrevalonContributionServices::ProvideElements(shape, operands),
         "The specification can't contribute.");
}

// Refuses a block when its application has locked the operands of its results.
void DemandUnlocked(const ZORISpecObject_var& block) {
  const ZORIFunctionalSpecificationDescription_var description(block);
  ZORBoolean locked = FALSE;
  // `locked` starts as FALSE, so a block without a description counts as unlocked.
  if (description) description->ChangeBehaviorLocked(locked);
  if (locked) throw std::runtime_error("The application of " + Quote(block) + " has locked its operand.");
}

// Adds the element that cuts the solid, and the input that tells it what to cut.
void AddElement(const ZORISpecObject_var& chamfer, double width, const DressupType& type) {
  const ZORIFunctionalSpecification_var specification(chamfer);
  ZORIFmInputHandle_var input;
  ZORIElementaryFunctionalSpecification_var element;
  // The input is made before the element because the element is linked to it at the end. The width
  // is stored on the input, not on the chamfer, and SetEdge later stores the edge there, too.
  Demand(specification->CreateInputHandle(type.catalog, type.input, &input.Receive()),
         "The chamfer gets no input.");
  Demand(specification->CreateElementaryFuncSpec(operand::Dressed, type.catalog, type.element,
                                                 &element.Receive()),
         "The chamfer gets no element.");
  const ZORISpecAttrAccess_var access(input);
  access->SetDouble(FindKey(access, "Width"), width);
  Demand(element->LinkToInputHandle(input), "The element gets no input.");
}

// Runs the step that completes a new feature. When the step is refused, removes the feature again.
template <class Step>
void CompleteOrDelete(const ZORISpecObject_var& made, const Step& step) {
  // Both kinds of failure must reach the catch below. Try turns a ZORError into a code, which
  // ThrowRefusal raises as a std::runtime_error inside this block; a std::runtime_error from the
  // step arrives as it is. The message quotes the feature's name, so it is built before the
  // feature is deleted.
  try {
    const HRESULT completed = Try([&] {
      step();
      return S_OK;
    });
    if (Failed(completed)) ThrowRefusal((Quote(made) + " can't be made.").c_str(), completed);
  } catch (const std::runtime_error&) {
    TrevalonBasicServices::DeleteFeature(made);
    throw;
  }
}

// Deletes the features with all that belongs to them.
void DeleteFeatures(const Features& features) {
  // The list counts from 1 and must not be empty. The container of the first feature is used for
  // all of them.
  const ZORICutAndPastable_var container(TrevalonBasicServices::GetSpecContainer(features[1]));
  Demand(Try([&] {
           Features boundary;
           // BoundaryRemove works out what has to go for the selected features, and Remove gets
           // that list instead of the selection.
           container->BoundaryRemove(boundary, &features, nullptr);
           container->Remove(boundary, nullptr);
           return S_OK;
         }),
         "The features can't be deleted.");
  // No answer of Remove is read, so each feature is asked whether it is gone. One that is still
  // there was refused.
  for (const ZORISpecObject_var feature : features) {
    if (!feature->IsNull()) throw std::runtime_error(Quote(feature) + " can't be deleted.");
  }
}

void DemandPicked(const ZORIBRepAccess_var& picked) {
  // Pick gives null when the body has no solid, or when its solid has no cell of the wanted
  // dimension. Callers may pass that on unchecked, and it is refused here with a hint.
  if (!picked)
    throw std::runtime_error("Nothing was picked. Only a solid has faces and edges: update first.");
}

// Fails with the reason when an application refuses the import of the selected element. `isAllowed` isn't
// read: it may be false though no application was asked.
HRESULT AskApplications(ZORPathElement& source) {
  ZORBaseUnknown_var element;
  ZORFmImportType type{};
  // Gives the element that an import along this path would take. The applications are asked about
  // this element, not about the path.
  TrevalonBaseUIServices::GetSourceFunctionalImportInPath(&source, &element.Receive(), type);
  if (!element) return S_OK;  // the import refuses it with its own reason
  ZORBoolean isAllowed = FALSE;
  ZORError* refusal = nullptr;
  const HRESULT asked =
      TrevalonImportServices::FunctionalImportAuthorizedByAppli(element, isAllowed, &refusal);
  // A refusal arrives as an error object and goes before the code in `asked`. ReturnError makes it
  // the last error, from which Demand later takes the reason.
  return refusal ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, refusal) : asked;
}

ZORBody_var SolidOf(ZORBaseUnknown* feature) {
  // Null goes through to the end: a null feature has no scope, and without a scope there is no
  // solid. So callers needn't check before asking.
  ZORBrpScope* const scope = feature ? ZORMfGNServices::GetScope(feature, nullptr, 0) : nullptr;
  return scope ? ZORMfGNServices::GetBody(scope) : nullptr;
}

double VolumeOf(const ZORBody_var& solid) {
  // No solid counts as 0, so a body that is switched off or has no result yet measures 0 and
  // raises nothing.
  if (!solid) return 0;
  // The properties are made for the caller to delete. The unique_ptr does so at the end of the
  // statement, after the volume was read.
  return std::unique_ptr<ZORDynMassProperties3D>(ZORPGMDynCreateMassProperties3D(nullptr, solid))
      ->GetVolume();
}

ZORICFS_var DemandCombiningShape(const ZORISpecObject_var& body) {
  ZORICFS_var combiningShape;
  DemandKind<ZORIFunctionalBody>(body, "functional body")->GetCFS(&combiningShape.Receive());
  // A removed body can still answer its interface, but it no longer gives a combining shape. That
  // is how it is recognised here.
  if (!combiningShape) throw std::runtime_error(Quote(body) + " was removed.");
  return combiningShape;
}

ZORI3DGeometricalElement_var ResultOf(const ZORISpecObject_var& body) {
  ZORI3DGeometricalElement_var result;
  // The code isn't checked: without a result the handle stays null, and SolidOf accepts that.
  DemandCombiningShape(body)->GetCFSResult(&result.Receive());
  return result;
}

modeler::Vector MiddleOf(const ZORCell& cell) {
  if (const auto* const edge = dynamic_cast<const ZOREdge*>(&cell)) {
    // Takes the mean of the two ends: an edge from (0, 0, 0) to (10, 0, 0) has its middle at (5,
    // 0, 0).
    return (edge->GetShape().start + edge->GetShape().end) * 0.5;
  }
  if (const auto* const vertex = dynamic_cast<const ZORVertex*>(&cell)) return vertex->GetShape().point;
  // What is neither edge nor vertex is taken for a face without a check, so no other cells may
  // come here. The first moments divided by the area give the centroid: a rectangle of 10 by 20
  // from the origin has the area 200 and the moments (1000, 2000, 0), so its middle is (5, 10, 0).
  const modeler::Moments& moments = static_cast<const ZORFace&>(cell).GetShape()->moments;
  return moments.first / moments.area;
}

}  // namespace

DesignedPart::DesignedPart(const BodyType& type) : m_document(ZORDocument::New()) {
  if (!m_document) throw std::runtime_error("The host can't make a part: is ZORInstallPath set?");
  // The body comes last because AddBody reaches the part through m_document.
  m_body = AddBody(type);
}

DesignedPart::DesignedPart(const std::string& path) : m_document(OpenDocument(path)) {
  if (!ZORIFunctionalPart_var(GetPart())) throw std::runtime_error(path + " is no part.");
  const auto bodies = ListBodies();
  if (bodies.empty()) throw std::runtime_error(path + " has no functional body.");
  // ListBodies sorts by age, so the oldest body becomes the default one, whatever order the host
  // lists them in.
  m_body = bodies.front();
}

ZORISpecObject_var DesignedPart::AddBody(const BodyType& type) {
  // The host takes the addresses of both strings, so they need variables that live through the
  // call.
  ZORUnicodeString catalog = type.catalog, shape = type.shape;
  ZORIFunctionalBody_var body;
  Demand(ZORIFunctionalPart_var(GetPart())->CreateFunctionalBody(nullptr, &body.Receive(), nullptr, &catalog,
                                                                 &shape, nullptr, 0),
         "The functional body can't be made.");
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);  // drops a hint about the current tool
  return body;
}

std::vector<ZORISpecObject_var> DesignedPart::ListBodies() const {
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  Demand(ZORIFunctionalPart_var(GetPart())->ListFunctionalBodies(listed.Receive()),
         "The functional bodies can't be listed.");
  std::vector<ZORISpecObject_var> bodies(listed.begin(), listed.end());
  // Features are numbered in the order in which they are made.
  std::ranges::sort(bodies, {}, [](const auto& body) { return ZORGetUniqueIdentifier(body); });
  return bodies;
}

ZORISpecObject_var DesignedPart::GetBody() const {
  // The handle outlives the body, and IsNull tells that the body was deleted. Then the oldest body
  // that is left takes over and is remembered, so the part is searched once and not at every call.
  if (!m_body->IsNull()) return m_body;
  const auto bodies = ListBodies();  // looks through all of the part
  if (!bodies.empty()) m_body = bodies.front();
  return m_body;  // a deleted one when no body is left
}

ZORISpecObject_var DesignedPart::Make(const char* type, const char* catalog, const char* name) {
  ZORISpecObject_var startup;
  // The startup is the pattern in the catalog of which the new feature becomes an instance. A
  // missing catalog and a missing type both fail here.
  if (Failed(ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup))) {
    throw std::runtime_error(std::string(catalog) + " can't be read, or has no type " + type +
                             " to make specifications of.");
  }
  // A type can be in the catalog although the library with its class isn't loaded. Testing the
  // startup refuses it before anything is made in the part.
  if (!ZORIFunctionalSpecificationDescription_var(startup)) {
    throw std::runtime_error("The type \"" + std::string(type) +
                             "\" has no class for ZORIFunctionalSpecificationDescription: is its library "
                             "in ZORPlugIns?");
  }
  ZORISpecObject_var made;
  Demand(Try([&] {
           made = ZORISpecObject_var::Adopt(
               startup->Instanciate(name, ZORIContainer_var(m_document->GetContainer())));
           // Null is turned into a failure, so it is refused in the same way as an error that the
           // host raises.
           return made ? S_OK : E_FAIL;
         }),
         "The specification can't be made.");
  // Instanciate has given the feature its inner name already. This sets the one that designers
  // see, with a number if it is taken, so the two may differ.
  GiveName(made, name);
  return made;
}

ZORISpecObject_var DesignedPart::AddSpecification(const char* type, const char* catalog, const char* name,
                                                  const char* operand, const ZORISpecObject_var& father) {
  // Stands before Make, so a refused operand leaves no feature that would have to be deleted.
  DemandOperand(father ? father : GetBody(), operand);
  const ZORISpecObject_var made = Make(type, catalog, name);
  CompleteOrDelete(made, [&] {
    // The order counts: results and contributions are made for the operands, so the operand is set
    // first, and the specification must lie in its body or set before it contributes. A null
    // operand is skipped because a type without this attribute would be refused.
    if (operand) SetAttribute(made, prism::Operand, operand);
    MoveInto(father ? father : GetBody(), made);
    AddResults(made);
    Contribute(made);
  });
  return made;
}

ZORISpecObject_var DesignedPart::AddBlock(const char* name, const Triple& size, const Triple& corner,
                                          const char* operand, const ZORISpecObject_var& father) {
  return AddPrism("PrismSpecification", name, size, corner, operand, father);
}

ZORISpecObject_var DesignedPart::AddChamfer(const char* name, const ZORIBRepAccess_var& edge, double width,
                                            const DressupType& type) {
  const ZORISpecObject_var chamfer = Make(type.specification, type.catalog, name);
  // A refusal in any of these steps, including a null edge or a picked face, removes the whole
  // chamfer and not just its edge.
  CompleteOrDelete(chamfer, [&] {
    MoveInto(GetBody(), chamfer);
    AddElement(chamfer, width, type);
    Contribute(chamfer);
    // Comes last because SetEdge looks up the element and the input that AddElement has made.
    SetEdge(chamfer, edge);
  });
  return chamfer;
}

void DesignedPart::SetEdge(const ZORISpecObject_var& chamfer, const ZORIBRepAccess_var& edge) {
  DemandPicked(edge);
  // A picked face or vertex passes DemandPicked as well, so the kind is tested before anything is
  // made for it.
  if (!ZORIREdge_var(edge)) throw std::runtime_error("Only an edge can be cut.");
  OwnedList<Features> elements;
  const auto specification = DemandKind<ZORIFunctionalSpecification>(chamfer, "chamfer");
  specification->GetListOfElementaryFuncSpecs(elements.Receive());
  // The edge goes to the first element, counted from 1. A specification whose first element is of
  // another kind is refused as no chamfer.
  const ZORIElementaryFunctionalSpecification_var element(elements[1]);
  if (!element) throw std::runtime_error(Quote(chamfer) + " is no chamfer.");
  ZORIFmInputHandle_var input;
  element->GetInputHandle(&input.Receive());
  const ZORISpecAttrAccess_var access(input);
  const ZORISpecAttrKey_var edges = FindKey(access, "Edges");
  ZORISpecObject_var old;
  // Must be read before the attribute is overwritten, or the old selection couldn't be found for
  // removal. It is null when the chamfer gets its first edge.
  access->GetSpecObject(edges, 0, old.Receive());
  ZORIContainer_var container;
  chamfer->GetFeatContainer(container.Receive());
  ZORIMfBRep_var kept;
  // The input refers to features, so the picked edge is first made into one, in the container
  // where the chamfer lies.
  Demand(ZORIMfBRepFactory_var(container)->FeaturizeBRep(edge, MfFunctionalFeaturization, kept.Receive()),
         "The edge can't be kept.");
  CompleteOrDelete(ZORISpecObject_var(kept), [&] {
    // The attribute, the link of the element and its support must all point to the new edge. If
    // the host refuses one of the links, the new selection is deleted and the old one isn't
    // removed.
    access->SetSpecObject(edges, ZORISpecObject_var(kept));
    Demand(element->LinkInputBrep(kept), "The element gets no edge.");
    Demand(element->SwapBRepSupportOnElementaryFuncSpecInputContext(kept), "The edge stands on nothing.");
  });
  if (old) Remove(old);  // only once the new edge is in its place
}

ZORISpecObject_var DesignedPart::AddModifier(const char* name, const Triple& size, const Triple& corner,
                                             const ZORISpecObject_var& father) {
  // Made like a block that adds material. Modify is what joins it to the block that it changes.
  return AddPrism("PrismModifier", name, size, corner, operand::Added, father);
}

void DesignedPart::Modify(const ZORISpecObject_var& block, const ZORISpecObject_var& modifier) {
  // Both calls are made for their refusal only, and the handles are dropped. They come first so
  // that a wrong argument is named before the chain is touched.
  DemandKind<ZORIFmLocalModifier>(modifier, "modifier");
  DemandKind<ZORIFmLocalModifierMngt>(block, "block");
  Demand(JoinModifierChain(modifier, block), "The block can't be modified.");
}

ZORISpecObject_var DesignedPart::AddPrism(const char* type, const char* name, const Triple& size,
                                          const Triple& corner, const char* operand,
                                          const ZORISpecObject_var& father) {
  const ZORISpecObject_var block = AddSpecification(type, "Prisms.feat", name, operand, father);
  // The block already lies in its place and contributes when size and corner are set. The same
  // setters change it later.
  SetSize(block, size);
  SetCorner(block, corner);
  return block;
}

void DesignedPart::SetSize(const ZORISpecObject_var& block, const Triple& size) {
  // The corners are x, y pairs that go round the rectangle: the size {10, 20, 5} gives 0,0, 10,0,
  // 10,20, 0,20 and the height 5. In another order the outline could cross itself.
  SetAttribute(block, prism::Profile, {0, 0, size.x, 0, size.x, size.y, 0, size.y});
  SetHeight(block, size.z);
}

void DesignedPart::SetHeight(const ZORISpecObject_var& block, double height) {
  const ZORISpecAttrKey_var key = DemandKey(block, prism::Height);
  Demand(ZORISpecAttrAccess_var(block)->SetDouble(key, height), prism::Height);
}

void DesignedPart::SetCorner(const ZORISpecObject_var& block, const Triple& corner) {
  // Nine numbers for the axes, then the origin, as in an instance's shift: the corner {5, 0, 2}
  // ends the list with 5, 0, 2. The whole placement is written, so the axes are set back to those
  // shown here, too.
  SetAttribute(block, prism::Placement, {1, 0, 0, 0, 1, 0, 0, 0, 1, corner.x, corner.y, corner.z});
}

void DesignedPart::SetOperand(const ZORISpecObject_var& block, const char* operand) {
  const ZORISpecAttrKey_var key = DemandKey(block, prism::Operand);
  // Kept for the way back, in case the new operand can't contribute.
  const ZORUnicodeString old = ZORISpecAttrAccess_var(block)->GetString(key);
  // Setting the operand that the block already has is allowed even when it is locked.
  if (ReadOperand(ZORISpecAttrAccess_var(block)) != operand) DemandUnlocked(block);
  // Refuses an impossible operand while the block is still unchanged, so nothing has to be set
  // back.
  DemandOperand(block, operand);
  SetAttribute(block, prism::Operand, operand);
  try {
    Contribute(block);
  } catch (const std::runtime_error&) {
    // The attribute and the contributions must agree, so the old operand is written back and
    // contributed anew before the first error goes on to the caller.
    SetAttribute(block, prism::Operand, old.GetText().c_str());
    Contribute(block);
    throw;
  }
}

void DesignedPart::SetActive(const ZORISpecObject_var& block, bool active) {
  const ZORIMechanicalProperties_var properties(block);
  // Not every feature has this interface. GetSolid meets the same case and takes such a body as
  // switched on.
  if (!properties) throw std::runtime_error(Quote(block) + " can't be switched on or off.");
  active ? properties->Activate() : properties->InActivate();
}

void DesignedPart::SetNeeded(const ZORISpecObject_var& block, const ZORISpecObject_var& other) {
  // The other feature may be a face from another part, which in turn may take something from the block.
  if (other && other->IsSubTypeOf("InterPartCopy")) {
    // Checked before the attribute is added or set, so a refused face leaves the block as it was.
    Demand(TrevalonMMLServices::CheckNoMMLCycle(block, other), "The block can't need that face.");
  }
  const auto access = DemandKind<ZORISpecAttrAccess>(block, "feature");
  // The attribute is added at the first need, so a block that never needed anything lacks it. The
  // key has to be looked up again after that.
  if (!FindKey(block, "Needs")) {
    ZORHandle<ZORISpecAttribute> attribute;
    block->AddAttribute("Needs", tk_specobject, sp_IN, attribute.Receive());
  }
  const ZORISpecAttrKey_var needs = FindKey(block, "Needs");
  // A null `other` ends the need: the attribute stays, but has no value.
  Demand(other ? access->SetSpecObject(needs, other) : access->UnsetValue(needs),
         "The block can't need that.");
}

void DesignedPart::Remove(const ZORISpecObject_var& feature) {
  if (!feature || feature->IsNull()) return;  // it is gone already
  const Features going = AsList({feature});
  ZORUnicodeString reason;
  // Asked before anything is deleted. Any code but S_OK refuses, even one that counts as a success
  // elsewhere.
  if (TrevalonCCPServices::ValidSelectionForDelete(going, reason) != S_OK)
    throw std::runtime_error(reason.GetText());
  DeleteFeatures(going);
}

ZORIBRepAccess_var DesignedPart::Pick(int dimension, const Triple& middle) const {
  const modeler::Vector point{middle.x, middle.y, middle.z};
  const auto distance = [&](const ZORCell* cell) { return Length(MiddleOf(*cell) - point); };
  ZORListPtrZORCell cells;
  // Without a solid the list stays empty, and the answer is null.
  if (const ZORBody_var solid = GetSolid()) solid->GetCells(dimension, cells);
  // The nearest middle wins, however far it is, and the first one among equals. For edges with
  // middles at x = 5 and x = 15, a point at x = 8 picks the first, at the distance 3 and not 7. So
  // the point may be rough, as long as no other cell is nearer.
  const auto nearest = std::ranges::min_element(cells, {}, distance);
  if (nearest == cells.end()) return nullptr;
  // The cell is described relative to the result of the default body, the same one that GetSolid
  // has read above.
  return ZORBRepDecode(*nearest, ZORIGeometricalElement_var(ResultOf(GetBody())));
}

ZORISpecObject_var DesignedPart::Keep(const ZORIBRepAccess_var& picked, unsigned long how,
                                      const ZORISpecObject_var& block) {
  DemandPicked(picked);
  const ZORISpecAttrKey_var selections = FindKey(block, "Components");
  // Tested before the selection is made, so a block without this attribute leaves no stray feature
  // in the part.
  if (!selections) throw std::runtime_error(Quote(block) + " can't have selections as inputs.");
  ZORIContainer_var container;
  block->GetFeatContainer(container.Receive());
  ZORIMfBRep_var kept;
  // `how` goes to the host as it is. Here it only decides which reason the caller reads when the
  // selection is refused.
  Demand(ZORIMfBRepFactory_var(container)->FeaturizeBRep(picked, how, kept.Receive()),
         how & MfFeaturizeIntersection
             ? "Only an edge where two elements meet can be kept as their intersection."
             : "The selection can't be kept.");
  const ZORISpecObject_var feature(kept);
  // If the block doesn't take the selection, nothing would use it, so it is deleted again.
  CompleteOrDelete(feature, [&] {
    Demand(ZORISpecAttrAccess_var(block)->SetSpecObject(selections, feature), "The selection can't be kept.");
  });
  // The selection also becomes what the block needs, in place of an earlier need that was set with
  // SetNeeded.
  SetNeeded(block, feature);
  return feature;
}

std::vector<std::pair<Triple, Triple>> DesignedPart::FindEdges(const ZORISpecObject_var& selection) {
  ZORListValZORBaseUnknown_var accesses, cells;
  DemandKind<ZORIMfBRep>(selection, "selection")->GetBRepAccesses({}, accesses);
  // All accesses fill the same list, so the edges of a selection with several pieces come out
  // together.
  for (const ZORBaseUnknown_var& access : accesses) ZORIBRepAccess_var(access)->GetCells(cells);
  const auto toTriple = [](const modeler::Vector& point) { return Triple{point.x, point.y, point.z}; };
  std::vector<std::pair<Triple, Triple>> edges;
  for (const ZORBaseUnknown_var& cell : cells) {
    const auto* const edge = dynamic_cast<const ZOREdge*>(cell.Get());
    // A selection may hold other cells, too. The cast leaves them out, so a selected face gives an
    // empty list and no error.
    if (edge) edges.emplace_back(toTriple(edge->GetShape().start), toTriple(edge->GetShape().end));
  }
  return edges;
}

ZORISpecObject_var DesignedPart::AddSubResult(const char* operand, const ZORISpecObject_var& bodyOrBlock) {
  const ZORISpecObject_var shown = bodyOrBlock ? bodyOrBlock : GetBody();
  // A specification makes the partial result itself, while for a body its combining shape does.
  // Anything else is refused before the host is asked.
  const ZORIFunctionalSpecification_var specification(shown);
  if (!specification && !ZORIFunctionalBody_var(shown))
    throw std::runtime_error(Quote(shown) + " has no partial results: only bodies and specifications have.");
  ZORIFunctionalSubResult_var made;
  const HRESULT result =
      specification ? specification->GenerateFunctionalSubResult(operand, &made.Receive())
                    : DemandCombiningShape(shown)->GenerateFunctionalSubResult(operand, &made.Receive());
  const std::string refusal =
      Quote(shown) + " makes nothing \"" + ZORUnicodeString(operand).GetText() + "\" that could be shown.";
  Demand(result, refusal.c_str());
  return made;
}

void DesignedPart::WorkOn(const std::vector<ZORISpecObject_var>& blocks) {
  constexpr const char* refusal = "Local work is refused.";
  // An older error would be mistaken below for a warning from ManageGhostStatus, so it is dropped
  // first.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  Features selection = AsList(blocks), changed, marked;
  // An empty list of blocks stands for the default body.
  if (!selection.Size()) selection.Append(GetBody());
  const HRESULT worked =
      TrevalonGhostServices::ManageGhostStatus(&selection, ZORFmGhostActivationPropagation_SelectionLocal,
                                               ZORFmGhostFuncBodyMngt_OneBody, changed, marked);
  Demand(worked, refusal);
  // For blocks of several bodies, ManageGhostStatus changes nothing, but only leaves a warning.
  if (worked == S_OK && ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, S_FALSE)) {
    ThrowRefusal(refusal, S_FALSE);
  }
}

ZORISpecObject_var DesignedPart::AddSet(const ZORISpecObject_var& father) {
  // The father may be a set or a body, as long as it answers this interface. The default body is
  // used when none is given.
  const ZORIFunctionalSet_var outer(father ? father : GetBody());
  if (!outer) throw std::runtime_error("Nothing of this kind holds sets.");
  ZORIFunctionalSet_var set;
  Demand(outer->CreateFunctionalSet(&set.Receive(), nullptr, nullptr, FALSE), "The set can't be made.");
  return set;
}

void DesignedPart::MoveInto(const ZORISpecObject_var& set, const ZORISpecObject_var& block) {
  const ZORIFmFunctionalView_var view(block);
  const ZORIFunctionalBody_var body(set);
  const bool isSet = ZORIFunctionalSet_var(set);
  if (!view || (!isSet && !body)) {
    throw std::runtime_error("Only specifications and sets can be moved, and only into sets and bodies.");
  }
  // A body that also answers as a set, as AddSet expects of the default body, takes the first way.
  // AddFunctionalChild serves bodies that are no sets.
  Demand(Try([&] { return isSet ? view->AddToFunctionalSet(set, TRUE) : body->AddFunctionalChild(block); }),
         "The block can't go there.");
}

void DesignedPart::MoveBefore(const ZORISpecObject_var& reference, const ZORISpecObject_var& block) {
  const ZORISpecObject_var father = FatherOf(reference);
  // The host changes the position among the children of one father, so both features must share
  // it. Nothing is moved into another set here.
  if (!(FatherOf(block) == father)) {
    throw std::runtime_error(Quote(block) + " can't go before " + Quote(reference) +
                             ", which lies in another set. Move it into that set first.");
  }
  Demand(TrevalonChangePositionBasicServices::ChangePositionInSameFather(father, block, reference,
                                                                         ZORMbiPositionForInsertion_Before),
         "The block can't go there.");
}

void DesignedPart::Dissolve(const ZORISpecObject_var& set) {
  DemandKind<ZORIFunctionalSet>(set, "set");
  // The code is kept and not demanded at once, because it can report a failure although the set
  // was dissolved.
  const HRESULT result = TrevalonFunctionalSetServices::RemoveFuncSet(set);
  if (set->IsNull()) return;  // the set is gone; if a block failed to update, the next update tells it
  Demand(result, "The set can't be dissolved.");
}

void DesignedPart::FillClipboard(const std::vector<ZORISpecObject_var>& features) {
  const Features selected = AsListToCopy(features);
  // As in DeleteFeatures, the container of the first feature is used for the whole selection.
  const ZORICutAndPastable_var container(TrevalonBasicServices::GetSpecContainer(selected[1]));
  if (!container) throw std::runtime_error("There is nothing to copy.");
  const ZORFormat& format = *container->ListPasteFormats()[1];  // the preferred one: as specification
  Features boundary;
  ZOROpenClipboard();
  // Try keeps an error of the host from leaving between opening and closing, so the clipboard is
  // closed after a failure, too. Only then does Demand raise. When the boundary can't be found,
  // nothing is extracted.
  const HRESULT result = Try([&] {
    return container->BoundaryExtract(boundary, &selected, &format) && container->Extract(boundary, &format)
               ? S_OK
               : E_FAIL;
  });
  ZORCloseClipboard();
  Demand(result, "The features can't be copied.");
}

void DesignedPart::Cut(const std::vector<ZORISpecObject_var>& features) {
  Features going = AsList(features);
  ZORUnicodeString reason;
  // May add features that have to go along, so `going` can be longer afterwards than what the
  // caller has selected.
  if (TrevalonCCPServices::CompleteSelectionForCut(going, reason) != S_OK)
    throw std::runtime_error(reason.GetText());
  // Copies the completed list, the same one that is deleted next. The copy must come first: if it
  // is refused, it raises and nothing is deleted.
  FillClipboard({going.begin(), going.end()});
  DeleteFeatures(going);
}

std::vector<ZORISpecObject_var> DesignedPart::Paste(const ZORISpecObject_var& destination) {
  const ZORICutAndPastable_var clipboard(&ZORGetClipboard()), container(m_document->GetContainer());
  // FillClipboard also writes the first format of its container, so both places must go on
  // choosing alike.
  const ZORFormat& format = *container->ListPasteFormats()[1];
  Features offered, targets;
  clipboard->BoundaryExtract(offered, nullptr, &format);
  // The host wants a path as its target. Without a destination it leads to the part, not to the
  // default body. Adopt takes over the path that the call returns, so it isn't retained twice.
  targets.Append(ZORBaseUnknown_var::Adopt(
      TrevalonBaseUIServices::ExtractPathElement(destination ? destination : GetPart())));
  OwnedList<Features> paths;
  Demand(Try([&] {
           paths.Receive() = container->Paste(offered, &targets, &format);
           return S_OK;
         }),
         "The clipboard can't be pasted.");
  std::vector<ZORISpecObject_var> pasted;
  for (const ZORBaseUnknown_var& path : paths) {
    // The host answers with a path for each pasted feature, and the feature is looked up in it.
    // The cast relies on the list holding nothing but paths.
    pasted.emplace_back(static_cast<ZORPathElement&>(*path).SearchObject(ZORISpecObject::ClassName()));
  }
  return pasted;
}

std::vector<ZORISpecObject_var> DesignedPart::Copy(const std::vector<ZORISpecObject_var>& features,
                                                   const ZORISpecObject_var& destination) {
  return CopyAs(ZORFormat::AsSpecification, features, destination);
}

std::vector<ZORISpecObject_var> DesignedPart::CopyAsResult(const std::vector<ZORISpecObject_var>& features,
                                                           const ZORISpecObject_var& destination,
                                                           bool linked) {
  // The link is a matter of the format alone; all else is the same for both.
  return CopyAs(linked ? ZORFormat::AsResult : ZORFormat::AsResultWithoutLink, features, destination);
}

std::vector<ZORISpecObject_var> DesignedPart::CopyAs(const char* format,
                                                     const std::vector<ZORISpecObject_var>& features,
                                                     const ZORISpecObject_var& destination) {
  Features pasted;
  // AsListToCopy raises by itself when an application refuses, before the host copies anything.
  // Without a destination the copies go into the part, while Import takes the default body.
  Demand(TrevalonCCPServices::CCP(nullptr, format, AsListToCopy(features), nullptr,
                                  destination ? destination : GetPart(), pasted),
         "The features can't be copied.");
  return {pasted.begin(), pasted.end()};
}

ZORISpecObject_var DesignedPart::Import(const ZORISpecObject_var& source,
                                        const ZORISpecObject_var& destination, bool linked,
                                        ZORFmFunctionalImportContext options) {
  const auto pathTo = [](const ZORISpecObject_var& feature) {
    auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(feature));
    // A feature that was deleted gives no path. The check is needed because the paths are handed
    // on as references.
    if (!path) throw std::runtime_error("The feature can't be imported. Source or destination was deleted.");
    return path;
  };
  return ImportAlong(*pathTo(source), *pathTo(destination ? destination : GetBody()), linked, options);
}

ZORISpecObject_var DesignedPart::ImportAlong(ZORPathElement& source, ZORPathElement& destination, bool linked,
                                             ZORFmFunctionalImportContext options) {
  void* object = nullptr;
  ZORInstantiateComponent("ZOREFunctionalImportServices", ZORIFunctionalImportServices::ClassId(), &object);
  // The service is made for the caller, so the handle adopts it and releases it at the end.
  const auto imports =
      ZORIFunctionalImportServices_var::Adopt(static_cast<ZORIFunctionalImportServices*>(object));
  // The default bits are added to those of the caller and replace none. `options` is a copy, so
  // the caller's own stays as it was.
  options.behavior |= ZORFmImportBehavior_Default;
  options.behavior2 |= ZORFmImportBehavior2_Default;
  ZORIFunctionalBody_var newBody;
  ZORIFunctionalSpecification_var made;
  Demand(Try([&] {
           // The applications are asked before the host makes anything. Their refusal leaves the
           // lambda as a code, so Demand reports it like a refusal by the import itself.
           const HRESULT allowed = AskApplications(source);
           if (Failed(allowed)) return allowed;
           return imports->CreateFunctionalImport(&source, &destination, linked, &newBody.Receive(),
                                                  &made.Receive(), &options);
         }),
         "The feature can't be imported.");
  return ZORISpecObject_var(made);
}

void DesignedPart::Publish(const ZORISpecObject_var& feature, const char* name) {
  if (!ZORMfPubliAnalyse::Publish(feature, name)) throw std::runtime_error("The feature lies in no part.");
}

ZORISpecObject_var DesignedPart::MakeTemplate(const char* name,
                                              const std::vector<ZORISpecObject_var>& blocks) {
  ZORISpecObject_var made;
  Demand(Try([&] {
           // A null block raises a std::runtime_error in AsList. It passes through Try, so the
           // caller reads that reason and not the one for the template.
           made = ZORUdfTemplates::Make("UdfFunctionalSpecification", "TrevalonRepTemplate.feat", name,
                                        AsList(blocks));
           return S_OK;
         }),
         "The template can't be made.");
  GiveName(made, name);
  return made;
}

ZORISpecObject_var DesignedPart::Instantiate(const ZORISpecObject_var& madeTemplate,
                                             const ZORISpecObject_var& father,
                                             const std::vector<ZORISpecObject_var>& inputs) const {
  ZORISpecObject_var instance;
  ZORListValZORISpecObject_var chosen;
  // Unlike AsList this refuses no null input, but passes it on to Instantiate.
  for (const ZORISpecObject_var& input : inputs) chosen.Append(input);
  Demand(Try([&] {
           instance = ZORUdfTemplates::Instantiate(madeTemplate, chosen, father ? father : GetBody(),
                                                   ZORMbiPositionForInsertion_Inside);
           return S_OK;
         }),
         "Nothing can be made of the template.");
  return instance;
}

bool DesignedPart::IsUpToDate() const { return GetPart()->IsUpToDate(nullptr); }

std::string DesignedPart::Update() {
  // Returns the reason and doesn't raise it. An empty text means that the update went through.
  try {
    GetPart()->Update(nullptr);
    return "";
  } catch (ZORError* error) {
    // The text is copied before Flush, because the error isn't to be used after that.
    std::string message = error->GetNLSMessage().GetText();
    error->Flush();
    return message;
  }
}

std::vector<std::string> DesignedPart::TakeFailures() {
  ZORListValZORISpecObject_var features;
  ZORListValZORUnicodeString messages;
  // The host fills both lists, and only the messages are passed on, in its order.
  ZORIMfSynchroFailureReportMng_var(GetPart())->TakeFailures(features, messages);
  std::vector<std::string> failures;
  for (const ZORUnicodeString& message : messages) failures.emplace_back(message.GetText());
  return failures;
}

ZORBody_var DesignedPart::GetSolid(const ZORISpecObject_var& body) const {
  const ZORISpecObject_var shown = body ? body : GetBody();
  // The combining shape keeps its result while the body is off. Bodies of the old form are always on.
  const ZORIMechanicalProperties_var properties(shown);
  // Without this test the volume of a body that is switched off would be the one from before, and
  // Pick would still find its faces.
  if (properties && properties->IsInactive()) return nullptr;
  return SolidOf(ResultOf(shown));
}

double DesignedPart::GetVolume(const ZORISpecObject_var& body) const { return VolumeOf(GetSolid(body)); }
// Asks for the solid of just this feature and doesn't test whether it is switched off, as GetSolid
// does for bodies.
double DesignedPart::GetVolumeOf(ZORBaseUnknown* feature) { return VolumeOf(SolidOf(feature)); }

void DesignedPart::Save(const std::string& path) const {
  ZORUnicodeString reason;
  // SaveAs gives its reason in a text of its own, so the last error isn't needed as it is in
  // Demand.
  if (Failed(m_document->SaveAs(path, reason))) throw std::runtime_error(reason.GetText());
}

ZORListValZORISpecObject_var DesignedPart::ListSpecifications() const {
  ZORListValZORISpecObject_var specifications;
  // The order is by the age of the bodies, and within a body as the host lists them. Find depends
  // on it when several specifications match.
  for (const ZORISpecObject_var& body : ListBodies()) {
    OwnedList<ZORListValZORBaseUnknown_var> listed;
    ZORIFunctionalBody_var(body)->ListAllFunctionalSpecifications(listed.Receive());
    for (const ZORBaseUnknown_var& specification : listed) specifications.Append(specification);
  }
  return specifications;
}

ZORISpecObject_var DesignedPart::Find(const char* name) const {
  ZORISpecObject_var madeWithThisName;
  for (const ZORISpecObject_var& specification : ListSpecifications()) {
    // The name that is shown goes first. Say one block was made as "Lug" and renamed "Rib", and a
    // later one is shown as "Lug": then "Lug" finds the later one.
    if (NameOf(specification) == name) return specification;
    // Only the first match is remembered, and the search goes on, because a later specification
    // may be shown under this name. Without any match the answer is null.
    if (!madeWithThisName && specification->GetName() == name) madeWithThisName = specification;
  }
  return madeWithThisName;
}
