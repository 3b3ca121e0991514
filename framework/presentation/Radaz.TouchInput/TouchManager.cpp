/*
 * Reads the device's touches once a frame, in the input phase, and takes each through the same
 * path: it becomes a TouchEvent, is raised for general listeners, and is then either offered to
 * what lies below it or told to those that hold it. Handlers are found by the object that owns the
 * hit collider. Who holds what is kept twice, in each handler's _claimedTouches and in
 * _activeTouchHandlers, and both must change together. Handlers may add, remove or cancel while
 * they are called, hence the many copies and repeated checks.
 */
#include "TouchManager.h"
#include <Radaz.Types/Errors.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/physics2d/Physics2D.h>
#include <engine/physics3d/Physics3D.h>

namespace Radaz::TouchInput
{

REGISTER(TouchManager)

namespace
{

constexpr float LeastSlope = 1e-4f; // of a camera's view, or it never meets what is flat

template <class T> void AddOnce(std::vector<Ref<T>>& list, T* item)
{
	if (std::find(list.begin(), list.end(), item) == list.end()) list.emplace_back(item);
}

}

void TouchManager::Initialize()
{
	SingletonComponent::Initialize();
	FrameLoop::Add<TouchManager>(FramePhase::Input, Callback<>(this, &TouchManager::DispatchTouches));
}

void TouchManager::Clear()
{
	SingletonComponent::Clear();
	FrameLoop::Remove<TouchManager>(FramePhase::Input);
	_activeTouchHandlers.clear();
	_activeTouchHandlersToRemove.clear();
	_touchHandlers.clear();
}

void TouchManager::DispatchTouches() { if (_isHandlingTouches && IsActiveAndEnabled()) UpdateTouchInput(); }

void TouchManager::SetIsHandlingTouches(bool isHandling)
{
	// Only the step from on to off cancels, so switching off twice tells nobody a second time.
	if (_isHandlingTouches && !isHandling) CancelAllTouches();
	_isHandlingTouches = isHandling;
}

Claim TouchManager::ClaimTouchesOff()
{
	// A claim may be given back after the manager has gone, so the setter checks for it before it
	// touches the instance.
	static PerRun<Claims<bool>> s_Claims{{+[] { return Instance().IsHandlingTouches(); }, +[](bool isOn) { if (!IsInstanceNull()) Instance().SetIsHandlingTouches(isOn); }}};
	return s_Claims->Add(false);
}

void TouchManager::CancelAllTouches()
{
	// Goes through a copy, because a handler that is told may register or remove others. The guard
	// is inside the loop, so an error in one still lets the next ones be cancelled.
	for (const Ref<TouchHandler>& handler : std::vector(_touchHandlers)) if (handler) Log::Guard(this, [&] { handler->CancelAllTouches(); });
}

// ---- who takes part ----

void TouchManager::AddTouchHandler(TouchHandler& handler)
{
	if (!handler.Delegate) throw ArgumentNullError("Delegate");
	const SceneObject& owner = handler.Delegate->Owner();
	// A second handler for the same object is ignored without an error, and so is registering the
	// same one twice.
	if (HandlerOf(owner) || std::find(_touchHandlers.begin(), _touchHandlers.end(), &handler) != _touchHandlers.end()) return;
	m_HandlersByOwner[&owner] = &handler;
	_touchHandlers.emplace_back(&handler);
}

void TouchManager::RemoveTouchHandler(TouchHandler& handler)
{
	std::erase_if(m_HandlersByOwner, [&](const auto& entry) { return !entry.second || entry.second == &handler; });
	// One that holds fingers is only marked here, since this may be called from within a walk over
	// the active list. UpdateTouchInput takes it out once the frame's fingers are through; until
	// then it still hears of those it holds.
	if (std::find(_activeTouchHandlers.begin(), _activeTouchHandlers.end(), &handler) != _activeTouchHandlers.end()) AddOnce(_activeTouchHandlersToRemove, &handler);
	std::erase(_allowedTouchHandlers, &handler);
	std::erase(_touchHandlers, &handler);
}

TouchHandler* TouchManager::HandlerOf(const SceneObject& owner) const
{
	const auto found = m_HandlersByOwner.find(&owner);
	return found == m_HandlersByOwner.end() ? nullptr : found->second.Get();
}

void TouchManager::AddToAllowableTouches(TouchHandler& handler) { AddOnce(_allowedTouchHandlers, &handler); }

// ---- cameras ----

void TouchManager::AddCamera(Camera* camera) { AddOnce(_cameras, camera); }
void TouchManager::RemoveCamera(Camera* camera) { std::erase(_cameras, camera); }
bool TouchManager::HasCamera(const Camera* camera) const { return std::find(_cameras.begin(), _cameras.end(), camera) != _cameras.end(); }

Few<Camera*> TouchManager::Cameras() const
{
	Few<Camera*> cameras;
	for (Camera* camera : _cameras) if (camera) cameras.push_back(camera);
	return cameras.empty() ? Camera::AllEnabled() : cameras;
}

glm::vec2 TouchManager::ScreenToViewportPointInvariant(const Camera& camera, glm::vec2 position) { return glm::vec2(camera.ScreenToViewport({position, 0})); }

bool TouchManager::IsPointInAnyPixelRect(const Few<Camera*>& cameras, glm::vec2 point)
{
	return std::any_of(cameras.begin(), cameras.end(), [&](const Camera* camera) { return camera && camera->PixelRectangle().Contains(point); });
}

// Builds one box around the pixel rectangles of all active cameras and moves the point to the
// nearest place in it. With cameras from x 0 to 400 and from 400 to 1000, a finger at 1200 comes
// out at 1000. Without an active camera the position stays as it is.
glm::vec2 TouchManager::ConfineToLargestPixelRect(glm::vec2 position) const
{
	Bounds seen;
	for (const Camera* camera : Cameras())
	{
		if (!camera->IsActiveAndEnabled()) continue;
		const Rectangle pixels = camera->PixelRectangle();
		seen.Add({pixels.x, pixels.y, 0});
		seen.Add({pixels.Right(), pixels.Top(), 0});
	}
	return seen.IsEmpty() ? position : glm::vec2(seen.NearestTo({position, 0}));
}

// ---- what lies below a finger ----

void TouchManager::GetTouchHits(const TouchEvent& touch, std::vector<TouchHit>& hits) const
{
	hits.clear();
	for (const Camera* camera : Cameras())
	{
		if (!camera->IsActiveAndEnabled()) continue;
		const Ray ray = camera->ViewportRay(ScreenToViewportPointInvariant(*camera, touch.Position));
		// A camera that draws into a target is asked for 3D colliders only, and only if it is
		// orthographic; its layers don't narrow the search.
		if (camera->target)
		{
			if (camera->isOrthographic) RaycastToTouchHits(touch, Physics3D::RayCast(ray), hits);
			continue;
		}
		const QueryFilter seen{.layers = camera->layers};
		RaycastToTouchHits(touch, Physics3D::RayCast(ray, Physics3D::Endless, seen), hits);
		// A ray that runs almost along the flat plane has no usable meeting point with it, so the
		// 2D search is left out. The 3D hits found just before stay in the list.
		if (std::abs(ray.direction.z) < LeastSlope) continue;
		Collider2DToTouchHits(touch, Physics2D::OverlapPoint(camera->PlaceAt(touch.Position), seen), *camera, hits);
	}
}

void TouchManager::RaycastToTouchHits(const TouchEvent& touch, const Hits& hits, std::vector<TouchHit>& results) const
{
	for (const Hit& hit : hits) AddHit(hit.Object(), hit.distance, touch, results);
}

// The distance for flat colliders is the difference in z. With the camera at z -10, an object at
// -2 gets 8 and one at 0 gets 10, so at equal priority the first is asked earlier.
void TouchManager::Collider2DToTouchHits(const TouchEvent& touch, const Colliders& colliders, const Camera& camera, std::vector<TouchHit>& results) const
{
	for (const Ref<Collider>& collider : colliders)
		AddHit(collider->Owner(), collider->Owner().Position().z - camera.Owner().Position().z, touch, results);
}

void TouchManager::AddHit(SceneObject& object, float distance, const TouchEvent& touch, std::vector<TouchHit>& results) const
{
	const TouchHandler* handler = HandlerOf(object);
	if (!handler) return;
	const TouchHit hit{&object, distance, touch.FingerId, handler->Priority()};
	// Keeps the list sorted with each insertion, by priority first: a High hit at distance 9 goes
	// before a Medium one at 3. Among full equals the one found earlier stays in front.
	results.insert(std::upper_bound(results.begin(), results.end(), hit), hit);
}

bool TouchManager::IsOver(int fingerId, const SceneObject& object) const
{
	const auto found = _previousTouchHits.find(fingerId);
	return found != _previousTouchHits.end() && std::any_of(found->second.begin(), found->second.end(),
		[&](const TouchHit& hit) { return hit.ColliderTransform == &object; });
}

bool TouchManager::IsHeld(int fingerId) const
{
	return std::any_of(_activeTouchHandlers.begin(), _activeTouchHandlers.end(), [&](const auto& handler) { return handler && handler->Holds(fingerId); });
}

const Touch* TouchManager::FreePointer() const
{
	const Touch* pointer = Touches::Pointer();
	return pointer && !IsHeld(pointer->id) ? pointer : nullptr;
}

bool TouchManager::IsAnotherPlaying(int fingerId) const
{
	return std::any_of(Touches::All().begin(), Touches::All().end(), [&](const Touch& touch)
	{
		return touch.id != fingerId && touch.phase < TouchPhase::Ended && !touch.isThumb && IsHeld(touch.id);
	});
}

// ---- a frame's fingers ----

void TouchManager::UpdateTouchInput(const Modifier& modifier)
{
	// The switch is read again before each finger, as a handler may turn touching off halfway
	// through. With seven touches and a limit of five, the last two are left unread.
	for (int i = 0; i < std::min(int(Touches::All().size()), _maxTouchesCount) && _isHandlingTouches; ++i)
		HandleTouchEvent(TouchToTouchEvent(Touches::All()[i], modifier));
	for (const Ref<TouchHandler>& handler : _activeTouchHandlersToRemove)
	{
		if (handler) handler->ForgetAllTouches(); // or it would never take these fingers again, if it comes back
		std::erase(_activeTouchHandlers, handler);
	}
	_activeTouchHandlersToRemove.clear();
}

TouchEvent TouchManager::TouchToTouchEvent(const Touch& touch, const Modifier& modifier) const
{
	TouchEvent event{touch.id, ConfineToLargestPixelRect(touch.position), touch.delta, touch.deltaTime, touch.tapCount, touch.phase};
	// Tested with the raw position, because the confined one would put a finger from outside onto
	// whatever lies at the edge. As Cancelled it is never offered to anybody.
	if (touch.phase == TouchPhase::Began && !IsPointInAnyPixelRect(Cameras(), touch.position)) event.Phase = TouchPhase::Cancelled;
	return modifier ? modifier(event) : event;
}

// An error in one handler keeps the finger from nobody else, or a button would stay down for ever.
void TouchManager::HandleTouchEvent(const TouchEvent& touch)
{
	Log::Guard(this, [&] { Raise(touch); });
	// A resting finger is told to nobody. The walk goes by index from the newest holder to the
	// oldest and checks the size at each step, since telling a holder can shorten the list.
	if (touch.Phase == TouchPhase::Began) Offer(touch);
	else if (touch.Phase != TouchPhase::Stationary)
		for (int i = int(_activeTouchHandlers.size()) - 1; i >= 0; --i)
			if (i < int(_activeTouchHandlers.size()))
				if (const Ref<TouchHandler> handler = _activeTouchHandlers[i]; handler && handler->Holds(touch.FingerId)) TellHolder(*handler, touch);
}

void TouchManager::Raise(const TouchEvent& touch)
{
	if (touch.Phase == TouchPhase::Began) OnTouchBegan(touch);
	if (touch.Phase == TouchPhase::Moved) OnTouchMoved(touch);
	if (touch.Phase == TouchPhase::Ended) OnTouchEnded(touch);
}

// As soon as another finger plays, what they lie on is free for it. Only buttons may be held down while others are pressed.
void TouchManager::LetThumbsGo(const TouchEvent& playing)
{
	for (const Touch& touch : std::vector(Touches::All()))
	{
		if (!touch.isThumb || touch.id == playing.FingerId || touch.phase >= TouchPhase::Ended) continue;
		TouchEvent gone = TouchToTouchEvent(touch);
		gone.Phase = TouchPhase::Cancelled;
		gone.IsThumb = true;
		// A handler keeps its thumb only if it both takes several fingers and says that it may be
		// held; either alone isn't enough. The list is copied because TellHolder takes handlers
		// out of it.
		for (const Ref<TouchHandler>& handler : std::vector(_activeTouchHandlers))
			if (handler && handler->Holds(touch.id) && handler->Delegate && !(handler->HandleMultipleTouch && handler->Delegate->MayBeHeld())) TellHolder(*handler, gone);
	}
}

void TouchManager::Offer(const TouchEvent& touch)
{
	LetThumbsGo(touch);
	// The hits are stored before anybody is asked, so IsOver already answers for this finger
	// inside FingerBegin. The loop below uses a copy, which stays whole if the stored list
	// changes.
	GetTouchHits(touch, _previousTouchHits[touch.FingerId]);
	const std::vector<TouchHit> hits = _previousTouchHits[touch.FingerId];
	for (const TouchHit& hit : hits)
	{
		// Looked up again for each hit, because a handler asked earlier in this loop may have
		// removed this one.
		const Ref<TouchHandler> handler = hit.ColliderTransform ? HandlerOf(*hit.ColliderTransform) : nullptr;
		if (!handler || handler->Holds(touch.FingerId)) continue;
		if (!_allowedTouchHandlers.empty() && std::find(_allowedTouchHandlers.begin(), _allowedTouchHandlers.end(), handler) == _allowedTouchHandlers.end()) continue;
		bool isAccepted = false;
		// If the handler throws, isAccepted stays false and the finger goes on to the next hit.
		// The handler may also be gone after the call, so it is checked again.
		Log::Guard(this, [&] { isAccepted = handler->TouchBegan(touch); });
		if (!isAccepted || !handler) continue;
		if (handler->_claimedTouches.empty()) std::erase(_activeTouchHandlers, handler); // one that has cancelled its touches itself would keep its old turn
		handler->_claimedTouches.emplace(touch.FingerId, touch);
		AddOnce(_activeTouchHandlers, handler.Get());
		// With hits A, B and C in this order, where A and B accept and only B swallows, A and B
		// both hold the finger and C is never asked.
		if (handler->SwallowsTouches) return;
	}
}

void TouchManager::TellHolder(TouchHandler& held, const TouchEvent& touch)
{
	const Ref<TouchHandler> handler = &held;
	if (touch.Phase == TouchPhase::Moved)
	{
		// Refreshed before the holder hears of the move, so that IsOver tells it where the finger
		// is now. An end or a cancel leaves the hits of the last begin or move in place.
		GetTouchHits(touch, _previousTouchHits[touch.FingerId]);
		Log::Guard(this, [&] { handler->TouchMoved(touch); });
		return;
	}
	Log::Guard(this, [&] { touch.Phase == TouchPhase::Ended ? handler->TouchEnded(touch) : handler->TouchCanceled(touch); });
	if (!handler) return;
	// Let go only after the call, so Holds is still true while the handler is told. With its last
	// finger gone it also leaves the active list.
	handler->_claimedTouches.erase(touch.FingerId);
	if (handler->_claimedTouches.empty()) std::erase(_activeTouchHandlers, handler);
}

}
