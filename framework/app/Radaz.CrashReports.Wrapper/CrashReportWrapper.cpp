/*
 * Passes attributes and breadcrumbs on to the crash report client, or keeps them in queues of this
 * run while there is none. SetClient moves nothing by itself, so whoever sets the client hands
 * over what waits beforehand.
 */
#include "CrashReportWrapper.h"
#include <engine/core/PerRun.h>

namespace Radaz::CrashReports::Wrapper
{

namespace
{

PerRun<std::shared_ptr<ICrashReportClient>> s_Client;
PerRun<std::optional<Attributes>> s_QueuedAttributes;
PerRun<std::deque<BreadcrumbData>> s_QueuedBreadcrumbs;

}

void CrashReportWrapper::SetClient(std::shared_ptr<ICrashReportClient> client) { *s_Client = std::move(client); }
const std::optional<Attributes>& CrashReportWrapper::QueuedAttributes() { return *s_QueuedAttributes; }
std::deque<BreadcrumbData>& CrashReportWrapper::QueuedBreadcrumbs() { return *s_QueuedBreadcrumbs; }

void CrashReportWrapper::SetAttributes(const Attributes& attributes)
{
	if (const auto client = *s_Client)
	{
		s_QueuedAttributes->reset();
		client->SetAttributes(attributes);
		return;
	}
	if (!*s_QueuedAttributes) s_QueuedAttributes->emplace();
	// Merged by name, the later value winning: a=1 and then a=2 leaves one entry with 2.
	for (const auto& [name, value] : attributes) (**s_QueuedAttributes)[name] = value;
}

void CrashReportWrapper::LogBreadcrumb(const std::string& message, LogType logType, const std::optional<Attributes>& attributes, BreadcrumbKind kind)
{
	const auto client = *s_Client;
	// While the client records no breadcrumbs they go on waiting here, and can be handed over once
	// other settings turn recording on.
	if (client && client->RecordsBreadcrumbs()) return client->RecordBreadcrumb(message, logType, attributes, kind);
	s_QueuedBreadcrumbs->emplace_back(message, logType, attributes, kind);
	if (s_QueuedBreadcrumbs->size() > MostBreadcrumbs) s_QueuedBreadcrumbs->pop_front();
}

}
