#include "DiveruVivarController.h"
#include "DiveruVivarShootingController.h"
#include "DiveruVivarWinObject.h"
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DiveruVivar
{

namespace
{

constexpr float Near = 1.6f;
constexpr float Slip = 0.06f; // widths of the picture

constexpr int Patience = 3;    // times that it turns the tower
constexpr float GoodPatch = 7; // blocks: the better it plays, the longer it looks for one

// Throws at the prize as soon as a block is behind it, else at the largest patch of the ball's colour that it sees. Without skill
// any block of that colour will do. Where there is none it takes the other ball, or throws away one.
class Thrower : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Controller = Scenes::FindOne<DiveruVivarController>();
		m_Shooting = Scenes::FindOne<DiveruVivarShootingController>();
		m_Prize = Scenes::FindOne<DiveruVivarWinObject>();
	}

	void Play() override
	{
		const auto* ball = m_Shooting->CurrentProjectile();
		if (!ball || Time::SinceStart() < m_Next) return;
		m_Next = Time::SinceStart() + 1;
		const glm::vec2 slip = Widths({Mistake() * Slip, Mistake() * Slip});
		if (m_Prize && m_Prize->Owner().IsActive()) return HasBlockBehind(*m_Prize) ? Tap(SeenAt(m_Prize->Owner()) + slip) : Swipe(Widths({0.4f, 0}));
		const auto* block = Best([&](const auto& each) { return each.Color() == ball->Color(); });
		const bool isGood = block && (m_Searched >= Patience || float(Patch(*block)) >= GoodPatch * skill);
		if (!isGood && ++m_Searched <= Patience) return Swipe(Widths({0.4f, 0}));
		if (!block && m_Searched == Patience + 1) return Tap(*Scenes::FindObject("Swap"));
		if (!block) block = Best([](const auto&) { return true; });
		m_Searched = 0;
		if (block) Tap(SeenAt(block->Owner()) + slip);
	}

private:
	template <class IsMeant> const DiveruVivarBlock* Best(IsMeant isMeant)
	{
		const Camera* camera = Camera::ThatShows(Layers::Default);
		const DiveruVivarBlock* best = nullptr;
		float most = 0;
		for (const auto* block : m_Controller->Tower())
		{
			if (!camera || !block->IsInPlay() || !isMeant(*block) || !IsSeen(*block, *camera)) continue;
			const float worth = float(Patch(*block)) * skill + m_Random.Value();
			if (worth <= most) continue;
			most = worth;
			best = block;
		}
		return best;
	}

	// How many blocks would pop with it.
	size_t Patch(const DiveruVivarBlock& block) const
	{
		std::vector<const DiveruVivarBlock*> patch{&block};
		for (size_t i = 0; i < patch.size(); ++i)
			for (const auto* other : m_Controller->Tower())
				if (other->IsInPlay() && other->Color() == block.Color() && glm::distance(other->Owner().Position(), patch[i]->Owner().Position()) < Near
					&& std::find(patch.begin(), patch.end(), other) == patch.end()) patch.push_back(other);
		return patch.size();
	}

	static bool HasBlockBehind(const DiveruVivarWinObject& prize)
	{
		const glm::vec3 camera = Camera::ThatShows(Layers::Default)->Owner().Position();
		const auto hits = Physics3D::RayCast({camera, glm::normalize(prize.Owner().Position() - camera)}, AimLength, {.layers = Layers::Bit(BlockLayer()), .most = 1});
		return !hits.empty() && DiveruVivarBlock::Of(*hits.front().collider)->IsInPlay();
	}

	static bool IsSeen(const DiveruVivarBlock& block, const Camera& camera)
	{
		const auto hits = Physics3D::LineCast(camera.Owner().Position(), block.Owner().Position(), {.layers = Layers::Bit(BlockLayer()), .most = 1});
		return !hits.empty() && DiveruVivarBlock::Of(*hits.front().collider) == &block;
	}

	Ref<DiveruVivarController> m_Controller;
	Ref<DiveruVivarShootingController> m_Shooting;
	Ref<DiveruVivarWinObject> m_Prize;
	int m_Searched = 0;
	double m_Next = 0;
};

const AutopilotFor<Thrower> s_Thrower("DIVERU_VIVAR");

}

}
