#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/text/TextMesh.h>

// Writes its text in another font wherever the player's language isn't English, for letters that the first one lacks or for
// lines that sit higher.
class FontOverride : public Component
{
protected:
	void OnWake() override
	{
		const auto* localization = Radaz::Core::CoreServices::Get<Radaz::Localization::Services::ILocalizationService>();
		if (!localization || !localization->Locale() || localization->Locale()->ID() == "en" || !m_TextMesh || !m_Renderer) return;
		m_TextMesh->font = m_Font;
		m_Renderer->SetSharedMaterial(m_Material);
		SceneObject& moved = m_OffsetAnchor ? *m_OffsetAnchor : Owner();
		moved.SetLocalPosition(moved.LocalPosition() + m_LocalOffset);
	}

private:
	Ref<Font> m_Font;
	Ref<Material> m_Material;
	glm::vec3 m_LocalOffset{0};
	Ref<SceneObject> m_OffsetAnchor;
	Ref<TextMesh> m_TextMesh;
	Ref<MeshRenderer> m_Renderer;

	FIELDS(m_Font, m_Material, m_LocalOffset, m_OffsetAnchor, m_TextMesh, m_Renderer)
};
REGISTER(FontOverride)
