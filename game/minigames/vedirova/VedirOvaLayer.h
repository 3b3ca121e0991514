#pragma once
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::VedirOva
{

// A ring of the flower. Light runs round it from its foot, to the right and over the top, until it is full.
class VedirOvaLayer : public Component
{
public:
	void InitializeLayer(const Color& color, bool isEnabled);
	int FillLayer(float amount); // answers the points that it was worth

	float FillRatio() const { return m_LayerFillRatio; }
	bool IsFilled() const { return m_LayerFillRatio >= 1; }
	const Color& GetColor() const { return m_Color; }
	float Radius() const; // of its middle, before the flower's own scale

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	struct Part // that the light consists of
	{
		Ref<Radaz::Sprites::RadazSprite> sprite;
		uint32_t version = 0; // of its mesh when it was cut
	};

	void Cut(Part& part) const;

	int m_LayerNumber = 1; // 1 to 4, the innermost is 1

	Ref<SceneObject> m_Background, m_Visual;
	std::vector<Part> m_Parts;
	Color m_Color = Color::White;
	float m_LayerFillRatio = 0, m_ShownRatio = -1;

	FIELDS(m_LayerNumber)
};

}
