/*
 * Tells Refs when their object ends. The small Life record is made for the first watcher and
 * counts the object too, so whoever lets go last deletes it.
 */
#include "Object.h"
#include "TypeName.h"

namespace Engine
{

Object::~Object()
{
	MarkDestroyed();
	WeakLife::Release(m_Life);
}

void Object::MarkDestroyed()
{
	m_IsDestroyed = true;
	if (m_Life) m_Life->isOver.store(true, std::memory_order_relaxed);
}

NoneError::NoneError(const std::type_info& expected) : std::logic_error(FullName(expected) + " expected, found none") {}

WeakLife::WeakLife(const Object* object)
{
	if (!object) return;
	if (!object->m_Life)
	{
		object->m_Life = new Object::Life;
		// An object may be destroyed before its first watcher comes; that one must read as over at
		// once.
		object->m_Life->isOver = object->m_IsDestroyed;
	}
	m_Life = object->m_Life;
	Watch();
}

void WeakLife::Release(Object::Life* life)
{
	if (life && life->watchers.fetch_sub(1, std::memory_order_acq_rel) == 1) delete life;
}

}
