#include "DiveruVivarCameraController.h"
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
constexpr float SlowTurn = 10; // degrees a second: before that nobody can aim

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
		m_Camera = Scenes::FindOne<DiveruVivarCameraController>();
	}

	void Play() override
	{
		const auto* ball = m_Shooting->CurrentProjectile();
		if (!ball || Time::SinceStart() < m_Next || std::abs(m_Camera->TurningSpeed()) > SlowTurn) return;
		m_Next = Time::SinceStart() + 1;
		const glm::vec2 slip = Widths({Mistake() * Slip, Mistake() * Slip});
		if (!m_Prize) m_Prize = Scenes::FindOne<DiveruVivarWinObject>(); // hidden until enough blocks have gone
		if (m_Prize && m_Prize->Owner().IsActive())
		{
			const auto place = BlockBehind(*m_Prize);
			return place ? Tap(SeenAt(*place) + slip) : Swipe(Widths({0.4f, 0}));
		}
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

	// Where on the prize, or close beside it, a block is seen that a ball would fly to.
	static std::optional<glm::vec3> BlockBehind(const DiveruVivarWinObject& prize)
	{
		const SceneObject& camera = Camera::ThatShows(Layers::Default)->Owner();
		for (const glm::vec2 beside : {glm::vec2(0, 0), glm::vec2(0, 0.7f), glm::vec2(-0.7f, 0), glm::vec2(0.7f, 0)})
		{
			const glm::vec3 place = prize.Owner().Position() + camera.Rotation() * glm::vec3(beside, 0);
			const auto hits = Physics3D::RayCast({camera.Position(), glm::normalize(place - camera.Position())}, AimLength, {.layers = Layers::Bit(BlockLayer()), .most = 1});
			if (!hits.empty() && DiveruVivarBlock::Of(*hits.front().collider)->IsInPlay()) return place;
		}
		return {};
	}

	static bool IsSeen(const DiveruVivarBlock& block, const Camera& camera)
	{
		const auto hits = Physics3D::LineCast(camera.Owner().Position(), block.Owner().Position(), {.layers = Layers::Bit(BlockLayer()), .most = 1});
		return !hits.empty() && DiveruVivarBlock::Of(*hits.front().collider) == &block;
	}

	Ref<DiveruVivarController> m_Controller;
	Ref<DiveruVivarShootingController> m_Shooting;
	Ref<DiveruVivarWinObject> m_Prize;
	Ref<DiveruVivarCameraController> m_Camera;
	int m_Searched = 0;
	double m_Next = 0;
};

const AutopilotFor<Thrower> s_Thrower("DIVERU_VIVAR");

}

}
