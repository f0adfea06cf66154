#include "GenerateFunctionalResults.h"

#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZORMfErrUpdate.h"

void GenerateFunctionalResults(ZORBaseUnknown* element, unsigned int results) {
  try {
    TrevalonFunctionalResultServices::GenerateAllFunctionalResults(element, results);
  } catch (ZORError* error) {
    // This puts the error on the element. It isn't raised, as the element's own shape is right.
    const auto kept = ZORHandle<ZORMfErrUpdate>::Adopt(TrevalonErrorServices::CreateUpdateError(
        element, error, ZORMbiErrorMngtType_New, nullptr, nullptr, FALSE));
    error->Flush();
  }
}
