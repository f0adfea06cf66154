#include "GenerateFunctionalResults.h"

#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZORMfErrUpdate.h"

void GenerateFunctionalResults(ZORBaseUnknown* element, unsigned int results) {
  try {
    TrevalonFunctionalResultServices::GenerateAllFunctionalResults(element, results);
  } catch (ZORError* error) {
    // CreateUpdateError also stores the error at the element. The error isn't raised, as the element's own
    // shape is right.
    const auto kept = ZORHandle<ZORMfErrUpdate>::Adopt(TrevalonErrorServices::CreateUpdateError(
        element, error, ZORMbiErrorMngtType_New, nullptr, nullptr, FALSE));
    error->Flush();
  }
}
