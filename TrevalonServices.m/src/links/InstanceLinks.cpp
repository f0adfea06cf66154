#include "InstanceLinks.h"

#include "ArgumentError.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "PrdFindCommonAncestor.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonFlags.h"
#include "ZORFmIsMMLContext.h"
#include "ZORIAsmPiecesFactory.h"
#include "ZORIConnector.h"
#include "ZORIContainer.h"
#include "ZORILinkableObject.h"
#include "ZORIPrdContextInput.h"
#include "ZORIProduct.h"
#include "ZORISpecObject.h"

namespace {

// Returns the product of the object's part itself, which all instances of the part share.
ZORIProduct_var ReferenceProductOf(ZORBaseUnknown* object) {
  ZORBaseUnknown_var product;
  TrevalonDocumentServices::GetUniqueProduct(object, &product.Receive());
  return product;
}

// Whether the search for `context` ends at the other context. It ends at a context from another assembly or,
// with the flag DisableMultiCtx, at any other context.
bool EndsSearch(const ZORISpecObject_var& other, const ZORIProduct_var& context) {
  return TrevalonFlags::MM_DisableMultiCtx() ||
         !ZORIProduct_var::Adopt(PrdFindCommonAncestor(ZORIProduct_var(other), context));
}

// Finds the index at which the reference product keeps the context. If the search ends before it reaches that
// index, or the context isn't kept, the context is added.
HRESULT FindOrAddContext(const ZORIProduct_var& reference, const ZORIProduct_var& context, int& index) {
  // `context` is an instance of `reference`, and passes this question on to it.
  const int count = context->GetContextCount();
  for (index = 1; index <= count; ++index) {
    ZORISpecObject_var other;
    reference->GetContext(index, other.Receive());
    if (!other) continue;
    if (other->IsEqual(context)) return S_OK;
    if (EndsSearch(other, context)) break;
  }
  return reference->AddContext(context, index);
}

// Removes the input from all contexts, and the contexts that have no other input.
void LeaveContexts(const ZORIProduct_var& reference, ZORISpecObject* input) {
  const int count = reference->GetContextCount();
  for (int index = 1; index <= count; ++index) {
    reference->RemoveContextInput(index, input);
    OwnedList<ZORListValZORBaseUnknown_var> inputs;
    if (Succeeded(reference->ListContextInputs(index, inputs.Receive())) && !inputs.Size())
      reference->RemoveContext(index);
  }
}

ZORISpecObject_var MakeContextInput(ZORIContainer* container) {
  const ZORIAsmPiecesFactory_var factory(container);
  ZORBaseUnknown_var made;
  if (factory) factory->CreateContextInput(made.Receive());
  return made;
}

HRESULT ConnectInput(const ZORIPrdContextInput_var& input, const ZORIConnector_var& connector) {
  if (!input || Failed(input->SetConnector(connector))) return E_FAIL;
  return InHostFrame([&] {
    input->Finalize(nullptr);
    return S_OK;
  });
}

}  // namespace

HRESULT MakeInstanceInput(ZORISpecObject* source, ZORIContainer* container, const ZORFmIsMMLContext& context,
                          ZORISpecObject*& input) {
  input = nullptr;
  const ZORIProduct_var holder(context.sourceProduct), target(context.targetProduct);
  if (!holder || !target) return ArgumentError();
  const ZORILinkableObject_var element(source);
  const ZORIProduct_var reference = ReferenceProductOf(container);
  ZORIConnector_var connector;
  int index = 0;
  if (!element || !reference || Failed(holder->CreateConnector(element, nullptr, connector.Receive())) ||
      Failed(FindOrAddContext(reference, target, index))) {
    return E_FAIL;
  }
  ZORISpecObject_var made = MakeContextInput(container);
  if (made && Succeeded(reference->AddContextInput(index, made)) &&
      Succeeded(ConnectInput(ZORIPrdContextInput_var(made), connector))) {
    return HandOut(made, input);
  }
  LeaveContexts(reference, made);
  if (made && !made->IsNull()) TrevalonBasicServices::DeleteFeature(made);
  return E_FAIL;
}

HRESULT RemoveInstanceInput(ZORBaseUnknown* import, ZORISpecObject* input) {
  const ZORIProduct_var reference = ReferenceProductOf(import);
  if (!reference || !input) return E_FAIL;
  LeaveContexts(reference, input);
  return S_OK;
}
