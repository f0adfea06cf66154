/*
 * Makes or opens an assembly document, places parts in it as instances and imports features from
 * one instance into another. Positions reach the host as transformations that only shift. An
 * import is put together from two paths, one through each instance, and handed to
 * DesignedPart::ImportAlong. The constructor that opens a file checks that the root is a product,
 * so the other methods use the root without a check.
 */
#include "DesignedAssembly.h"

#include <stdexcept>

#include "TrevalonBaseUIServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIMovable.h"
#include "ZORMathTransformation.h"
#include "ZORPathElement.h"

namespace {

// The first nine coefficients are the axes, left as they are, and the last three the shift: {0,
// 50, 0} ends the list with 0, 50, 0.
ZORMathTransformation MakeShift(const Triple& by) {
  const double coefficients[12] = {1, 0, 0, 0, 1, 0, 0, 0, 1, by.x, by.y, by.z};
  return ZORMathTransformation(coefficients);
}

ZORPathElement_var PathThrough(const ZORIProduct_var& instance, const ZORISpecObject_var& feature) {
  auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(feature));
  if (!path || Failed(TrevalonMMLServices::AddMMLObjectsToPath(path, instance)))
    throw std::runtime_error("The feature can't be selected through the instance.");
  return path;
}

}  // namespace

DesignedAssembly::DesignedAssembly() : m_document(ZORDocument::New(ZORDocument::AssemblyType)) {
  if (!m_document) throw std::runtime_error("The host can't make an assembly: is ZORInstallPath set?");
}

DesignedAssembly::DesignedAssembly(const std::string& path) : m_document(OpenDocument(path)) {
  if (!ZORIProduct_var(GetRoot())) throw std::runtime_error(path + " is no assembly.");
}

ZORIProduct_var DesignedAssembly::GetRoot() const {
  // The list counts from 1. An empty one gives a null handle, which the opening constructor turns
  // into an error.
  ZORListValZORBaseUnknown_var roots;
  m_document->GetDocRoots(roots);
  return roots.Size() ? roots[1] : ZORBaseUnknown_var();
}

std::vector<ZORIProduct_var> DesignedAssembly::ListInstances() const {
  ZORListValZORISpecObject_var instances;
  ZORISpecObject_var(GetRoot())->ListComponents(instances);
  return {instances.begin(), instances.end()};
}

ZORIProduct_var DesignedAssembly::Add(const DesignedPart& part, const Triple& place) const {
  ZORIProduct_var instance;
  GetRoot()->AddInstance(part.GetPart(), MakeShift(place), instance.Receive());
  return instance;
}

void DesignedAssembly::Move(const ZORIProduct_var& instance, const Triple& by) {
  const ZORIMovable_var movable(instance);
  ZORMathTransformation position;
  movable->GetPosition(position);
  // Multiplying keeps the present position; the shift alone would put the instance at `by`.
  movable->SetPosition(MakeShift(by) * position);
}

ZORISpecObject_var DesignedAssembly::Import(const ZORIProduct_var& from, const ZORISpecObject_var& source,
                                            const ZORIProduct_var& to,
                                            const ZORISpecObject_var& destination) {
  // The path handles last until the call returns, so the references into them hold.
  return DesignedPart::ImportAlong(*PathThrough(from, source), *PathThrough(to, destination));
}

void DesignedAssembly::Save(const std::string& path) const {
  ZORUnicodeString reason;
  if (Failed(m_document->SaveAs(path, reason))) throw std::runtime_error(reason.GetText());
}
