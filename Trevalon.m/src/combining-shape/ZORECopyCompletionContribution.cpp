// Copies go into their solid in the order in which their sources do, wherever they stand in the tree.
#include "TurnsInSolid.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORExtension.h"
#include "ZORICopyCompletion.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORSpecIsClipSource.h"

class ZORECopyCompletionContribution
    : public ZORExtension<ZORECopyCompletionContribution, ZORICopyCompletion> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICopyCompletion::MetaObject, {"PartContainer", ZORClipboardContainerType}};

  void CompleteCopies(const ZORBaseUnknown_Associations& copied) override {
    Features sources, copies;
    for (const int pair : copied.FindPairs(ZORIFunctionalResultToConnect::ClassId()))
      sources.Append(copied.WasAssociatedTo(pair));
    for (const ZORBaseUnknown_var& source : InOrderOfSolid(sources))
      copies.Append(copied.IsAssociatedTo(source));
    TakeTurns(copies);
  }
};
ZOR_REGISTER_BOA(ZORICopyCompletion, ZORECopyCompletionContribution)
