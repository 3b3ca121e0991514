/*
 * Keeps one entry for each type and hands out its raw pointer. An entry whose component has been
 * destroyed stays in the table but counts as absent.
 */
#include "ServiceLocator.h"

namespace Radaz::Patterns::Services
{

ServiceLocator::ServiceLocator() = default;
ServiceLocator::~ServiceLocator() = default;
void ServiceLocator::Clear() { m_Services.clear(); }

void* ServiceLocator::Find(std::type_index type) const
{
	const auto found = m_Services.find(type);
	return found == m_Services.end() || found->second.IsGone() ? nullptr : found->second.service;
}

void ServiceLocator::Put(std::type_index type, Entry entry)
{
	if (entry.service) m_Services.insert_or_assign(type, std::move(entry));
	else m_Services.erase(type);
}

void ServiceLocator::Remove(std::type_index type, bool disposing)
{
	const auto found = m_Services.find(type);
	if (found == m_Services.end()) return;
	// Dispose may change the table itself, so the entry is copied, which also keeps a shared
	// service alive meanwhile, and is erased by type, not by iterator.
	const Entry entry = found->second;
	if (disposing && entry.disposable && !entry.IsGone()) entry.disposable->Dispose();
	m_Services.erase(type);
}

}
