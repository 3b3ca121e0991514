#pragma once
#include <engine/animation/Animator.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::RiroZArar
{

// Stands across the tunnel, and lets the drill through in one way only. A trigger on its object says how long it is.
class Obstacle : public Component
{
public:
	virtual bool MustBeCut() const = 0;                      // else the saw has to be folded
	virtual void BeEntered() = 0;                            // in the right way
	virtual void BeLeft(float /*secondsSinceLettingGo*/) {}  // the drill is through
	bool NeedsRoomAt(float y) const;                         // no ring of the wall may stand there

private:
	float m_RoomBefore = 0, m_RoomBehind = 0;

	FIELDS(m_RoomBefore, m_RoomBehind)
};

// A grump with teeth. Who is folded slips through.
class Shutter : public Obstacle
{
public:
	bool MustBeCut() const override { return false; }
	void BeEntered() override;
	void BeLeft(float secondsSinceLettingGo) override;

private:
	Ref<Animator> m_Animator;

	FIELDS(m_Animator)
};

// A trigger ahead of what is narrow, which is its parent and has heard the drill.
class Growl : public Component
{
protected:
	void OnTriggerEnter(Collider& other) override;

private:
	FIELDS()
};

// A cork of jelly that sleeps. Who cuts it sets it free.
class Jelly : public Obstacle
{
public:
	bool MustBeCut() const override { return true; }
	void BeEntered() override;

private:
	Ref<Animator> m_Animator;

	FIELDS(m_Animator)
};

}
