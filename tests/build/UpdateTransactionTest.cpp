// Update transactions: opened once, and never left open.
#include <stdexcept>
#include <vector>

#include "FeatureTest.h"
#include "TrevalonUpdateDataCollectorServices.h"
#include "UpdateInTransaction.h"
#include "ZOREFmUpdateContextAdpt.h"
#include "ZORExtension.h"
#include "ZORFeatureCatalog.h"
#include "ZORIFmConditionalReportMngt.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMbiUpdateDataCollectorElem.h"

namespace {

// A feature with an update context, and a conditional report that can fail.
class Transaction : public ZORExtension<Transaction, ZOREFmUpdateContextAdpt, ZORIFmConditionalReportMngt> {
 public:
  // Ties the implementation to the type "Chamfer", which is the type of the fixture's m_feature.
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"Chamfer"}};
  static inline bool s_startFails = false;
  static inline bool s_reportFails = false;
  static inline int s_openReports = 0;

  // Can fail after it has opened the transaction.
  HRESULT StartUpdateTransaction() override {
    // The base class runs first even when the start is meant to fail. So E_FAIL comes back with
    // the transaction already open, and the caller has to close it.
    const HRESULT started = ZOREFmUpdateContextAdpt::StartUpdateTransaction();
    return s_startFails ? E_FAIL : started;
  }
  unsigned int GetUpdateContextBehavior() override { return ZORMbiUpdateDataCollector_Analyze_Basic; }

  HRESULT StartConditionalReportManager() override {
    // Refuses before it counts, so a failed start needs no matching end and s_openReports stays as
    // it was.
    if (s_reportFails) return E_FAIL;
    ++s_openReports;
    return S_OK;
  }
  HRESULT EndConditionalReportManager() override {
    --s_openReports;
    return S_OK;
  }
  // Both ways to end a report lower the same counter. A balanced run gives 0, whether the update
  // succeeded or raised an error.
  HRESULT EndConditionalReportManagerWithError(ZORError*) override { return EndConditionalReportManager(); }
  HRESULT CheckInputResultForConditionalReport(ZORBaseUnknown*, const unsigned int&,
                                               const ZORListValZORBaseUnknown_var&, ZORBoolean&,
                                               ZORUnicodeString*) override {
    return E_NOTIMPL;
  }
  HRESULT CompareResultBodies(ZORBaseUnknown*, ZORTopData*, const ZORBody_var&, const ZORBody_var&,
                              ZORBoolean&) override {
    return E_NOTIMPL;
  }
  HRESULT GetInternalStatus(ZORBaseUnknown*, unsigned int&) const override { return E_NOTIMPL; }
  HRESULT GetImpactReport(ZORBoolean&) const override { return E_NOTIMPL; }
  HRESULT UnsetImpactReport() override { return E_NOTIMPL; }
};
ZOR_REGISTER_BOA(ZORIFmUpdateContext, Transaction)
ZOR_REGISTER_BOA(ZORIFmConditionalReportMngt, Transaction)

// A feature with a conditional report, but without update context.
class Report : public ZORExtension<Report, Transaction> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"Fillet"}};
};
// Registers the report interface alone. The class inherits the code of the update context from
// Transaction, but isn't registered for ZORIFmUpdateContext.
ZOR_REGISTER_BOA(ZORIFmConditionalReportMngt, Report)

class UpdateTransaction : public FeatureTest {
 protected:
  // The flags are static and outlive a test. WhatFollowsAnUpdateIsDoneOnce, for one, ends with
  // s_startFails still set, which would make later starts fail. The counter s_openReports isn't
  // reset, so every test has to leave it balanced.
  ~UpdateTransaction() override { Transaction::s_startFails = Transaction::s_reportFails = false; }

  bool IsOpen() const {
    ZORBoolean open = FALSE;
    EXPECT_EQ(TrevalonUpdateDataCollectorServices::IsInUpdateTransaction(m_feature, open), S_OK);
    return open;
  }

  // The type is dereferenced without a check, so the catalog has to know "Chamfer" before the
  // fixture is made.
  const ZORISpecObject_var m_feature{
      &m_document->GetContainer()->Make(*ZORFeatureCatalog::FindType("Chamfer"))};
};

TEST_F(UpdateTransaction, IsOpenedAndClosedOnce) {
  const ZORISpecAttrKey_var key = Add(m_feature, "Input", tk_specobject, sp_IN);
  ZORISpecAttrAccess_var(m_feature)->SetSpecObject(key, Make());
  EXPECT_EQ(TrevalonUpdateDataCollectorServices::StartUpdateTransaction(m_feature), S_OK);
  // S_FALSE tells that the transaction was open already. Starts don't nest: after these two, the
  // first end closes it and the second end finds nothing to close.
  EXPECT_EQ(TrevalonUpdateDataCollectorServices::StartUpdateTransaction(m_feature), S_FALSE);
  ZORListPtrZORMbiUpdateDataCollectorElem elements;
  EXPECT_EQ(TrevalonUpdateDataCollectorServices::GetListOfUpdateDataCollectorElem(m_feature, elements), S_OK);
  ASSERT_EQ(elements.Size(), 1);
  EXPECT_EQ(elements[1]->GetAttributeName(), "Input");

  EXPECT_EQ(TrevalonUpdateDataCollectorServices::EndUpdateTransaction(m_feature), S_OK);
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(TrevalonUpdateDataCollectorServices::EndUpdateTransaction(m_feature), S_FALSE);
  EXPECT_EQ(TrevalonUpdateDataCollectorServices::GetListOfUpdateDataCollectorElem(m_feature, elements),
            E_FAIL);
  EXPECT_EQ(TrevalonUpdateDataCollectorServices::StartUpdateTransaction(Make()), S_FALSE);
}

TEST_F(UpdateTransaction, IsClosedAgainWhenItsStartFailsHalfWay) {
  // Covers a failure after the transaction was opened and one in the conditional report. Each flag
  // is cleared at the end of its round, so the two failures don't mix.
  for (bool* const fails : {&Transaction::s_startFails, &Transaction::s_reportFails}) {
    *fails = true;
    EXPECT_EQ(TrevalonUpdateDataCollectorServices::StartUpdateTransaction(m_feature), E_FAIL);
    EXPECT_FALSE(IsOpen());
    *fails = false;
  }
}

TEST_F(UpdateTransaction, WhatFollowsAnUpdateIsDoneOnce) {
  // Runs the update, and after it a step that adds 1 to the update's result. Lists the results that this step
  // was given: 1 stands for an update that has raised an error.
  const auto listResults = [&](auto&& update) {
    std::vector<int> told;
    try {
      // The step gets the result by reference, and its change reaches the caller: the update
      // returns 0, the step records 0 and raises it to 1, and 1 is returned.
      EXPECT_EQ(UpdateInTransaction(m_feature, update, [&](int& result) { told.push_back(result++); }), 1);
    } catch (ZORError* error) {
      error->Flush();
    }
    return told;
  };
  const auto raise = []() -> int { ZORError::Throw(new ZORError, __FILE__, __LINE__); };
  EXPECT_EQ(listResults([] { return 0; }), std::vector{0});
  // The step is given 1 and the error still has to reach the caller. If it were swallowed, the
  // step would have raised the result to 2, and the comparison with 1 in listResults would fail.
  EXPECT_EQ(listResults(raise), std::vector{1});
  Transaction::s_startFails = true;
  // A transaction that can't be started doesn't keep the update from running, nor the step from
  // following it exactly once.
  EXPECT_EQ(listResults([] { return 0; }), std::vector{0});
}

TEST_F(UpdateTransaction, LeavesAFeatureLateWhenWhatFollowsItsUpdateFails) {
  // In the first round the step after the update throws. In the second the step does nothing, and
  // the error has to come from the failed start.
  for (const bool isOpened : {true, false}) {
    SCOPED_TRACE(isOpened);
    Transaction::s_startFails = !isOpened;
    const auto update = [&] {
      m_feature->SetUpToDate(TRUE);
      return 0;
    };
    const auto after = [&](int&) {
      if (isOpened) ZORError::Throw(new ZORError, __FILE__, __LINE__);
    };
    try {
      UpdateInTransaction(m_feature, update, after);
      ADD_FAILURE() << "no error";
    } catch (ZORError* error) {
      error->Flush();
    }
    // The update itself marked the feature as up to date. It is late here only if
    // UpdateInTransaction took that mark back before it passed the error on.
    EXPECT_FALSE(m_feature->IsUpToDate(nullptr));
  }
}

TEST_F(UpdateTransaction, IsClosedWhicheverWayTheUpdateEnds) {
  const ZORISpecObject_var onlyReports(
      &m_document->GetContainer()->Make(*ZORFeatureCatalog::FindType("Fillet")));
  for (const ZORISpecObject_var& feature : {m_feature, onlyReports}) {
    SCOPED_TRACE(testing::PrintToString(feature));
    // The inner call finds the work of the outer one open and has to leave it so. If it ended the
    // report too, the counter would fall to -1 instead of 0 once the outer call ends its own.
    EXPECT_EQ(UpdateInTransaction(feature,
                                  [&] {
                                    EXPECT_EQ(Transaction::s_openReports, 1);
                                    return UpdateInTransaction(feature, [] { return 0; });
                                  }),
              0);
    EXPECT_EQ(Transaction::s_openReports, 0);
    // An exception that isn't a ZORError has to pass through with its type unchanged, and the
    // report has to be ended on the way.
    EXPECT_THROW(UpdateInTransaction(feature, []() -> int { throw std::runtime_error("out of reach"); }),
                 std::runtime_error);
    EXPECT_EQ(Transaction::s_openReports, 0);
    EXPECT_FALSE(IsOpen());
  }
}

}  // namespace
