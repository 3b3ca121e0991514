#include "TextMeshController.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(TextMeshController)

namespace
{

constexpr float Height = 5;
constexpr float Size = 0.0085f;
constexpr int ShortText = 3;      // longer ones are written smaller, or they would hide what comes

}

void TextMeshController::SetScoreAndMoveUp(int bonusScore, glm::vec3 from)
{
	SceneObject* object = &Owner();
	object->SetActive(true); // the text has its material from then on
	Material* material = Need<MeshRenderer>().OwnMaterial();
	Tweens::Kill(object);
	Tweens::Kill(material);
	Need<TextMesh>().text = fmt::format("+{}", bonusScore);
	object->SetLocalScale(Size * std::min(float(ShortText) / float(Need<TextMesh>().text.size()), 1.f));
	object->SetPosition(from);
	object->ShowHereAtOnce();
	material->SetAlpha(1);
	Tween::Move(object, Axis::Y, from.y + Height, Height / m_MovingUpSpeed).Ease(Ease::Linear);
	Tween::Alpha(material, 0, Height / m_MovingUpSpeed).Ease(Ease::Linear).OnComplete(object, [object] { object->SetActive(false); });
}

}
