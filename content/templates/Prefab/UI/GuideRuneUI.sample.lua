like "GuideEquipUI"
