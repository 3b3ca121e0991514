#pragma once
#include <Radaz.Patterns/Observer/Observer.h>

namespace Radaz::TouchInput
{

enum class BaseTouchableState { IsActive, IsDeactive };

// Base of what players touch. It tells its observers what happens to it.
class BaseTouchable : public Patterns::Observer::Subject
{
public:
	BaseTouchableState State = BaseTouchableState::IsActive; // free for derived classes

	bool IsActive() const { return _isActive; }
	void SetActive(bool isActive) { if (!ActiveStateOverride) _isActive = isActive; }
	bool IsActiveStateOverride() const { return ActiveStateOverride; } // holds it as it is
	void SetActiveStateOverride(bool isOverridden) { ActiveStateOverride = isOverridden; }

	// For whoever uses it: a lock, a group and a key of their own.
	bool IsTouchLocked() const { return _isTouchLocked; }
	void SetIsTouchLocked(bool isLocked) { _isTouchLocked = isLocked; }
	int GetObjKey() const { return ObjKey; }
	void SetObjKey(int key) { ObjKey = key; }
	int GetGroupKey() const { return GroupKey; }
	void SetGroupKey(int key) { GroupKey = key; }

private:
	bool _isActive = true;
	bool ActiveStateOverride = false;
	int GroupKey = -1;
	int ObjKey = -1;
	bool _isTouchLocked = false;

	FIELDS(_isActive, ActiveStateOverride, GroupKey, ObjKey, _isTouchLocked)
};

}
