// Lets containers copy, paste and delete features. Each selected feature tells what has to go along.
#include "CopyRun.h"
#include "FeatureNames.h"
#include "RemoveFromDocument.h"
#include "ZORClipboard.h"
#include "ZORDocument.h"
#include "ZORExtension.h"
#include "ZORFormat.h"
#include "ZORIBasicTool.h"
#include "ZORICutAndPastable.h"
#include "ZORIDescendants.h"
#include "ZORIMbiCCPData.h"
#include "ZORIPathAccess.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORPathElement.h"

namespace {

using Features = ZORListValZORBaseUnknown_var;

// Places a copy that has no father yet. Bodies and sets go under the part. Anything else is given to the
// innermost body or set in the path that the user chose or, without one, to the part.
void PlaceGeometry(const ZORISpecObject_var& copy, const ZORISpecObject_var& part, const Features* targets) {
  ZORISpecObject_var father;
  copy->GetFather(father.Receive());
  if (father || !part) return;
  ZORISpecObject_var newFather = part;
  if (!ZORIBasicTool_var(copy) && targets && targets->Size()) {
    auto* const path = dynamic_cast<ZORPathElement*>((*targets)[1].Get());
    if (ZORBaseUnknown* const tool = path ? path->SearchObject(ZORIBasicTool::ClassName()) : nullptr) {
      newFather = tool;
    }
  }
  if (const ZORIDescendants_var children(newFather); children) children->Append(copy);
}

// Tells the objects that are to be pasted which place the user chose. Imports that the paste makes need to
// know their place before they lie in it.
void RememberTarget(const Features& objects, const Features* targets) {
  auto* const chosenPath =
      targets && targets->Size() ? dynamic_cast<ZORPathElement*>((*targets)[targets->Size()].Get()) : nullptr;
  for (const ZORIMbiCCPData_var data : objects) {
    if (data && chosenPath) data->SetTargetPath(ZORPathElement_var::Adopt(chosenPath->Clone()));
    if (data && !chosenPath) data->RazTargetPath();
  }
}

// Leaves a last error, which tells the designer that the selected elements can't be copied by themselves.
void TellNothingToCopy(const Features& selection) {
  ZORListValZORISpecObject_var features;
  for (const ZORBaseUnknown_var& each : selection) features.Append(each);
  auto* const error = new ZORMbiInputError("ZORMbiERR_0104", "HostErrors");
  error->SetNLSParameters(1, NamesInMessage(features));
  ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
}

// Gives the copies in the clipboard the names of their sources, as messages about a paste show these names.
void TakeSourceNames(const ZORBaseUnknown_Associations& associations) {
  for (int pair = 1; pair <= associations.Size(); ++pair) {
    const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(pair));
    ZORFeature* const copy = ZORFeature::Behind(associations.IsAssociatedTo(pair));
    if (source && copy) copy->GetContainer()->Rename(*copy, source->GetName());
  }
}

}  // namespace

class ContainerCCP : public ZORExtension<ContainerCCP, ZORICutAndPastable> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORBaseUnknown::MetaObject, {"PartContainer", ZORClipboardContainerType}};

  int BoundaryExtract(Features& boundary, const Features* selection, const ZORFormat* format) override {
    if (!selection) return OfferContent(boundary);
    const int count = SumAnswers(*selection, [&](ZORICutAndPastable& object) {
      return object.BoundaryExtract(boundary, selection, format);
    });
    if (!boundary.Size()) TellNothingToCopy(*selection);
    return count;
  }
  int BoundaryRemove(Features& boundary, const Features* selection, const ZORFormat* format) override {
    if (!selection) return 0;
    return SumAnswers(*selection, [&](ZORICutAndPastable& object) {
      return object.BoundaryRemove(boundary, selection, format);
    });
  }

  // The old content of the clipboard is deleted only when all copies are made: after a failure it is still
  // there.
  ZORBaseUnknown* Extract(Features& boundary, const ZORFormat* format) override {
    if (!ZORIsClipboardOpen()) return nullptr;
    ZORFeatureContainer& clipboard = ZORGetClipboard();
    std::vector<ZORHandle<ZORFeature>> oldContent;
    for (ZORFeature* feature : clipboard.GetFeatures()) oldContent.emplace_back(feature);
    CopyRun run(Container(), clipboard);
    run.Copy(boundary, format, nullptr);
    run.Keep();
    ZORSetClipboardSource(Container());
    ZORKeepSelection(run.GetTopCopies());
    ZORKeepResults(run.GetAssociations());
    for (const ZORHandle<ZORFeature>& feature : oldContent) feature->Delete();
    TakeSourceNames(run.GetAssociations());
    return &clipboard;
  }

  const ZORListPtrZORFormat& ListPasteFormats() override {
    static const auto& formats = []() -> ZORListPtrZORFormat& {
      auto& all = *new ZORListPtrZORFormat;
      for (const char* name :
           {ZORFormat::AsSpecification, ZORFormat::AsResult, ZORFormat::AsResultWithoutLink})
        all.Append(new ZORFormat(name));
      return all;
    }();
    return formats;
  }

  Features* Paste(Features& objects, Features* targets, const ZORFormat* format) override {
    ZORFeatureContainer& target = Container();
    const ZORFeature* const first = ZORFeature::Behind(objects[1]);
    const ZORISpecObject_var part = target.GetDocument() ? target.GetDocument()->GetPart() : nullptr;
    if (!first || !part) return new Features;
    RememberTarget(objects, targets);
    CopyRun run(*first->GetContainer(), target);
    run.Copy(objects, format, targets);
    for (const ZORISpecObject_var& copy : run.GetTopCopies()) PlaceGeometry(copy, part, targets);
    run.Keep();
    auto* const paths = new Features;
    for (const ZORISpecObject_var& copy : run.GetTopCopies()) {
      ZORPathElement_var path;
      ZORIPathAccess_var(copy)->GetPath(path.Receive());
      paths->Append(path);
    }
    return paths;
  }

  int Remove(Features& boundary, const ZORFormat*) override { return RemoveFromDocument(boundary); }
  // A container is no feature: nothing of its own is copied.
  int Create(ZORBaseUnknown_Associations&, const ZORFormat*) override { return 0; }
  int Update(ZORBaseUnknown_Associations&, const ZORFormat*, Features*) override { return 0; }

 private:
  ZORFeatureContainer& Container() const { return *ZORFeatureContainer::Behind(this); }

  // Adds all features of the container to the boundary. In the clipboard, the topmost copies come first.
  int OfferContent(Features& boundary) const {
    const int formerSize = boundary.Size();
    if (&Container() == &ZORGetClipboard()) {
      for (const ZORISpecObject_var& selected : ZORGetKeptSelection()) boundary.Append(selected);
    }
    for (ZORFeature* feature : Container().GetFeatures()) {
      if (!boundary.Locate(feature)) boundary.Append(feature);
    }
    return boundary.Size() - formerSize;
  }

  // Asks each selected feature, and adds up the numbers that they answer. A container in the selection isn't
  // asked: it would ask itself for ever.
  template <class Ask>
  static int SumAnswers(const Features& selection, Ask&& ask) {
    int sum = 0;
    for (const ZORBaseUnknown_var& object : selection) {
      const ZORICutAndPastable_var pastable(object);
      if (pastable && ZORFeature::Behind(object)) sum += ask(*pastable);
    }
    return sum;
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ContainerCCP)
