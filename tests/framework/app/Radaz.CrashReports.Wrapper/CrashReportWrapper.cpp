/*
 * Sends attributes and breadcrumbs through the static CrashReportWrapper before and after a client
 * is set, with a client that only keeps what it is given. Attributes leave the queue once there is
 * a client, while a breadcrumb also needs that client to say that it records them.
 */
#include "TestRun.h"
#include <Radaz.CrashReports.Wrapper/CrashReportWrapper.h>

using namespace Radaz::CrashReports::Wrapper;

namespace
{

struct Client : ICrashReportClient
{
	Attributes attributes;
	std::string breadcrumbs;
	bool recordsBreadcrumbs = false;

	void SetAttributes(const Attributes& given) override { attributes = given; }
	bool RecordsBreadcrumbs() const override { return recordsBreadcrumbs; }
	void RecordBreadcrumb(const std::string& message, LogType, const std::optional<Attributes>&, BreadcrumbKind) override { breadcrumbs += message; }
};

}

TEST_CASE("Attributes and breadcrumbs wait for the client, and reach it at once when it is there")
{
	TestRun run;
	CrashReportWrapper::SetAttributes("scene", "menu");
	CrashReportWrapper::LogBreadcrumb("a");
	CrashReportWrapper::LogBreadcrumb("b");
	CHECK(CrashReportWrapper::QueuedAttributes()->at("scene") == "menu");

	const auto client = std::make_shared<Client>();
	CrashReportWrapper::SetClient(client);
	CrashReportWrapper::SetAttributes("scene", "game");
	CHECK(client->attributes == Attributes{{"scene", "game"}});
	CHECK_FALSE(CrashReportWrapper::QueuedAttributes());

	CrashReportWrapper::LogBreadcrumb("c"); // the client keeps none yet
	client->recordsBreadcrumbs = true;
	// The answer of RecordsBreadcrumbs counts at the moment of logging: "c" came while it was
	// false and joins "a" and "b" in the queue, and "d" goes straight to the client.
	CrashReportWrapper::LogBreadcrumb("d");
	CHECK(client->breadcrumbs == "d");
	std::string waiting;
	for (const BreadcrumbData& breadcrumb : CrashReportWrapper::QueuedBreadcrumbs()) waiting += breadcrumb.Message();
	CHECK(waiting == "abc");
}
