// Lets the shapes of copied specifications go into their solid in the same order as those of the sources,
// which may differ from the order of the tree. Copies of contributions are deleted when their specification
// wasn't copied along.
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TurnsInSolid.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORExtension.h"
#include "ZORIContribution.h"
#include "ZORICopyCompletion.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORSpecIsClipSource.h"

class ZORECopyCompletionContribution
    : public ZORExtension<ZORECopyCompletionContribution, ZORICopyCompletion> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICopyCompletion::MetaObject, {"PartContainer", ZORClipboardContainerType}};

  void CompleteCopies(const ZORBaseUnknown_Associations& copied) override {
    for (const int pair : copied.FindPairs(ZORIContribution::ClassId())) {
      ZORIFunctionalSpecification_var specification;
      TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(copied.WasAssociatedTo(pair),
                                                                          &specification.Receive());
      if (specification && !copied.IsAssociatedTo(specification.Get()))
        TrevalonBasicServices::DeleteFeature(copied.IsAssociatedTo(pair));
    }
    // The contributions are put in order through the results that they bring.
    Features sources, copies;
    for (const int pair : copied.FindPairs(ZORIFunctionalResultToConnect::ClassId()))
      sources.Append(copied.WasAssociatedTo(pair));
    for (const ZORBaseUnknown_var& source : InOrderOfSolid(sources))
      copies.Append(copied.IsAssociatedTo(source));
    TakeTurns(copies);
  }
};
ZOR_REGISTER_BOA(ZORICopyCompletion, ZORECopyCompletionContribution)
