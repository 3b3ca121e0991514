#pragma once
#include "TouchHandler.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <engine/core/Claims.h>
#include <engine/drawing/Camera.h>
#include <engine/physics/Hit.h>
#include <functional>
#include <unordered_map>

namespace Radaz::TouchInput
{

// Takes each finger to what it touches. When one comes down, everything with a collider that a known camera sees below it is
// asked in turn, by priority and then by distance, whether it wants the finger; who accepts it holds it until it goes up.
//
// Objects join through the components in Components/. Fingers are handed on before the physics steps of the same frame, so
// that what answers them is seen at once.
class TouchManager : public Patterns::Singleton::SingletonComponent<TouchManager>
{
public:
	using Modifier = std::function<TouchEvent(const TouchEvent&)>;

	Event<const TouchEvent&> OnTouchBegan, OnTouchMoved, OnTouchEnded; // of every finger, before anybody else hears of it

	// Off: nobody is touched any more, and whoever holds a finger loses it. A screen that changes claims this for a while.
	bool IsHandlingTouches() const { return _isHandlingTouches; }
	void SetIsHandlingTouches(bool isHandling);
	static Claim ClaimTouchesOff();
	void CancelAllTouches();

	int MaxTouchesCount() const { return _maxTouchesCount; } // more fingers than these aren't read
	void SetMaxTouchesCount(int count) { _maxTouchesCount = count; }

	void AddTouchHandler(TouchHandler& handler); // the first one of an object counts
	void RemoveTouchHandler(TouchHandler& handler);
	TouchHandler* HandlerOf(const SceneObject& owner) const;

	// While none is known, all that draw to the screen count.
	void AddCamera(Camera* camera);
	void RemoveCamera(Camera* camera);
	bool HasCamera(const Camera* camera) const;

	// What lay below a finger when it last began or moved, in the order of being asked. Throws for one that never began.
	const std::vector<TouchHit>& GetRaycastHitsList(int fingerId) const { return _previousTouchHits.at(fingerId); }
	const std::map<int, std::vector<TouchHit>>& PreviousTouchHits() const { return _previousTouchHits; }
	bool IsOver(int fingerId, const SceneObject& object) const;
	bool IsHeld(int fingerId) const; // by anybody
	const Touch* FreePointer() const; // the newest finger, unless anybody holds it; for who reads touches himself
	bool IsAnotherPlaying(int fingerId) const; // one that is held and no thumb, and hasn't gone up in this very frame

	// While any is listed, only these get new fingers: for tutorials.
	const std::vector<Ref<TouchHandler>>& AllowedTouchHandlers() const { return _allowedTouchHandlers; }
	void AddToAllowableTouches(TouchHandler& handler);
	void AddToAllowableTouches(const std::vector<TouchHandler*>& handlers) { for (TouchHandler* handler : handlers) AddToAllowableTouches(*handler); }
	void RemoveFromAllowableTouches(TouchHandler& handler) { std::erase(_allowedTouchHandlers, &handler); }
	void RemoveFromAllowableTouches(const std::vector<TouchHandler*>& handlers) { for (TouchHandler* handler : handlers) RemoveFromAllowableTouches(*handler); }
	void ClearAllowableTouches() { _allowedTouchHandlers.clear(); }

	void UpdateTouchInput(const Modifier& modifier = {}); // one frame's fingers
	void HandleTouchEvent(const TouchEvent& touch);
	TouchEvent TouchToTouchEvent(const Touch& touch, const Modifier& modifier = {}) const;
	void GetTouchHits(const TouchEvent& touch, std::vector<TouchHit>& hits) const; // sorted
	glm::vec2 ConfineToLargestPixelRect(glm::vec2 position) const;

	static glm::vec2 ScreenToViewportPointInvariant(const Camera& camera, glm::vec2 position);
	static bool IsPointInAnyPixelRect(const Few<Camera*>& cameras, glm::vec2 point);

protected:
	void Initialize() override;
	void Clear() override;

private:
	void DispatchTouches();
	Few<Camera*> Cameras() const;
	void Raise(const TouchEvent& touch);
	void LetThumbsGo(const TouchEvent& touch);
	void Offer(const TouchEvent& touch);
	void TellHolder(TouchHandler& handler, const TouchEvent& touch);
	void AddHit(SceneObject& object, float distance, const TouchEvent& touch, std::vector<TouchHit>& results) const;
	void RaycastToTouchHits(const TouchEvent& touch, const Hits& hits, std::vector<TouchHit>& results) const;
	void Collider2DToTouchHits(const TouchEvent& touch, const Colliders& colliders, const Camera& camera, std::vector<TouchHit>& results) const;

	std::vector<Ref<Camera>> _cameras;
	std::vector<Ref<TouchHandler>> _touchHandlers;
	std::unordered_map<const SceneObject*, Ref<TouchHandler>> m_HandlersByOwner;
	std::vector<Ref<TouchHandler>> _activeTouchHandlers;         // that hold fingers, in the order in which they got them
	std::vector<Ref<TouchHandler>> _activeTouchHandlersToRemove; // when this frame's fingers are through
	std::vector<Ref<TouchHandler>> _allowedTouchHandlers;
	std::map<int, std::vector<TouchHit>> _previousTouchHits;
	int _maxTouchesCount = 5;
	bool _isHandlingTouches = true;

	FIELDS(_maxTouchesCount)
};

}
