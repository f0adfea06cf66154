// What designers do to any element that they select.
#include "CombiningShapes.h"
#include "PlainBody.h"
#include "SpecificationsIn.h"
#include "UpgradeAsDesigner.h"
#include "Workbench.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORUdfTemplates.h"

namespace {

long SumOfStamps(const Workbench& bench) {
  long sum = 0;
  for (const auto& part : bench.parts) {
    for (const Feature& specification : part->ListSpecifications()) sum += specification->GetUpdateStamp();
  }
  return sum;
}

// Answers the body into which copies go. Null when a whole body is copied, as its copy is a new body.
Feature PlaceFor(const Workbench& bench, const Workbench::Body& body) {
  return bench.isBody ? nullptr : body.feature;
}

// Raises NotOffered when the body has a chamfer already. The operation may bring another chamfer for the same
// edge, which can be cut only once.
void DemandFreeEdge(const Workbench::Body& body) {
  if (body.solid.isChamfered) throw NotOffered();
}

// Copies the selection into `body`. When a whole body is selected, its copy is a new body in the same part as
// `body`. From then on, `body` stands for this new body.
void CopyTo(Workbench& bench, Workbench::Body& body) {
  DemandFreeEdge(body);
  const Selection copies = bench.PartOf(body.feature).Copy(bench.selection, PlaceFor(bench, body));
  body.solid = body.solid + bench.copied;
  if (!bench.isBody) return;
  body.feature = copies.at(0);
  // Imports in the copy may follow blocks of the selected body. So no further operation may change this body:
  // it would change the copy, too.
  bench.selection.clear();
}

void DemandImportable(const Workbench& bench) {
  if (bench.selection.size() > 1) throw NotOffered();
  DemandFreeEdge(bench.abroad);
}

void ImportAbroad(Workbench& bench) {
  DemandImportable(bench);
  bench.PartOf(bench.abroad.feature).Import(bench.selection[0], bench.abroad.feature);
  bench.abroad.solid = bench.abroad.solid + bench.taken;
}

Selection ListAllAtHome(const Workbench& bench) {
  OwnedList<ZORListValZORBaseUnknown_var> all;
  ListSpecificationsIn(bench.home.feature, all);
  return {all.begin(), all.end()};
}

// The designer of the home body works on its plate alone for a while.
void Hide(Workbench& bench) {
  bench.GetMain().WorkOn({ListAllAtHome(bench)[0]});
  bench.home.solid = bench.plate;
}

void ShowAll(Workbench& bench) {
  bench.GetMain().WorkOn(ListAllAtHome(bench));
  bench.home.solid = bench.with;
}

void UseFreeTemplate(Workbench& bench, const Workbench::Body& current) {
  Demand(
      ZORIFunctionalPartManagement_var(bench.GetMain().GetPart())->SetCurrentFunctionalBody(current.feature));
  const Feature made = ZORUdfTemplates::Make("UdfTemplate", "ZORHost.feat", "Free", ListOf(bench.selection));
  const auto copies = ZORUdfTemplates::InstantiateFree(made, ZORUdfTemplates::Inputs(), bench.home.feature,
                                                       ZORMbiPositionForInsertion_Inside);
  bench.Replace({copies.begin(), copies.end()});
}

void Upgrade(const Workbench::Body& body) {
  UpgradeAsDesigner(body.feature);
  int version = 0;
  ZORIFmVersionMngt_var(CombiningShapeOf(body.feature))->GetVersion(version);
  if (version != 2) Demand(E_FAIL);
}

}  // namespace

const std::vector<Operation> Operations = {
    {"updated again",
     [](Workbench& bench) {
       bench.Check("updated once");
       const long before = SumOfStamps(bench);
       bench.Check("updated again");
       // What has failed is built again with each update.
       if (!bench.isBroken && SumOfStamps(bench) != before)
         throw Fault("An update without a change builds something.");
     }},
    {"switched off and on",
     [](Workbench& bench) {
       if (bench.isOff) throw NotOffered();  // switching it on would change the solid
       bench.SwitchOn(false);
       bench.home.solid = bench.without;
       bench.Check("off");
       bench.SwitchOn(true);
       bench.home.solid = bench.with;
     }},
    {"moved into a set",
     [](Workbench& bench) {
       if (IsAPlainBody(bench.home.feature)) throw NotOffered();
       bench.MoveInto(bench.GetMain().AddSet(bench.home.feature));
     }},
    {"moved to another body and back",
     [](Workbench& bench) {
       DemandFreeEdge(bench.beside);
       bench.MoveInto(bench.beside.feature);
       const Solid before = std::exchange(bench.beside.solid, bench.beside.solid + bench.copied);
       bench.home.solid = bench.without;
       bench.Check("in the other body");
       bench.MoveInto(bench.home.feature);
       bench.home.solid = bench.with;
       bench.beside.solid = before;
     }},
    {"worked on alone, then all",
     [](Workbench& bench) {
       bench.GetMain().WorkOn(bench.isBody ? ListAllAtHome(bench) : bench.selection);
       bench.home.solid = bench.copied;
       bench.Check("alone");
       ShowAll(bench);
     }},
    {"copied in its place",
     [](Workbench& bench) {
       bench.Replace(bench.GetMain().Copy(bench.selection, PlaceFor(bench, bench.home)));
     }},
    {"copied into another body", [](Workbench& bench) { CopyTo(bench, bench.beside); }},
    {"copied into another part", [](Workbench& bench) { CopyTo(bench, bench.abroad); }},
    {"cut and pasted",
     [](Workbench& bench) {
       DesignedPart& part = bench.GetMain();
       const Feature place = PlaceFor(bench, bench.home);
       DesignedPart::Cut(bench.selection);
       try {
         bench.Replace(part.Paste(place));
       } catch (const std::runtime_error& refusal) {
         throw Fault(std::string("What was cut is lost: ") + refusal.what());
       }
     }},
    {"pasted as result",
     [](Workbench& bench) {
       DemandFreeEdge(bench.beside);
       bench.GetMain().CopyAsResult(bench.selection, bench.beside.feature);
       bench.beside.solid = bench.beside.solid + bench.taken;
       bench.selection.clear();  // later changes would show in both bodies
     }},
    {"deleted",
     [](Workbench& bench) {
       bench.Remove();
       bench.selection.clear();
       bench.home.solid = bench.without;
     }},
    {"made into a template",
     [](Workbench& bench) {
       const Feature made = DesignedPart::MakeTemplate("Template", bench.selection);
       const Feature instance = bench.GetMain().Instantiate(made, bench.home.feature);
       bench.Replace({instance});
       bench.taken = bench.copied;  // only the instance is selected: its import brings what a copy brings
     }},
    {"made into free features", [](Workbench& bench) { UseFreeTemplate(bench, bench.home); }},
    {"made into free features beside the current body",
     [](Workbench& bench) { UseFreeTemplate(bench, bench.beside); }},
    {"imported into another part",
     [](Workbench& bench) {
       ImportAbroad(bench);
       bench.selection.clear();
     }},
    {"hidden after it was imported",
     [](Workbench& bench) {
       ImportAbroad(bench);
       bench.Check("imported");
       Hide(bench);
       bench.Check("hidden");
       ShowAll(bench);
       bench.selection.clear();
     }},
    {"imported while it is hidden",
     [](Workbench& bench) {
       DemandImportable(bench);
       bench.Check("made");
       Hide(bench);
       bench.Check("hidden");
       ImportAbroad(bench);
       bench.Check("imported");
       ShowAll(bench);
       bench.selection.clear();
     }},
    {"upgraded with its body",
     [](Workbench& bench) {
       if (IsAPlainBody(bench.home.feature)) throw NotOffered();
       for (const Workbench::Body* const body : {&bench.source, &bench.sourceInside, &bench.home})
         Upgrade(*body);
     },
     true},
};
