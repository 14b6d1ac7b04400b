export interface Palette {
  ground: string;
  deep: string;
  middle: string;
  accent: string;
  letters: string;
}

const palette = (ground: string, deep: string, middle: string, accent: string, letters: string): Palette => ({
  ground,
  deep,
  middle,
  accent,
  letters,
});

export const PALETTES: readonly Palette[] = [
  palette('#F4E3C8', '#22374E', '#D9694A', '#F2A541', '#22374E'),
  palette('#12263A', '#06101B', '#2F6690', '#F4B942', '#FFF3DC'),
  palette('#F9D5C7', '#5B2A3C', '#E0665C', '#FFB997', '#4A1F30'),
  palette('#0F3D3E', '#072425', '#3E8E7E', '#F2C14E', '#F7F1DE'),
  palette('#E8ECEB', '#1E2D2F', '#7FA99B', '#E4572E', '#1E2D2F'),
  palette('#2B1B3D', '#150B21', '#7A4EAB', '#FF8C61', '#FBE9DD'),
  palette('#FFD166', '#073B4C', '#EF476F', '#06D6A0', '#073B4C'),
  palette('#31263E', '#191320', '#C14953', '#E5DCC5', '#F5EFE0'),
  palette('#CFE3E2', '#0B3C49', '#4F9DA6', '#FFAD5A', '#0B3C49'),
  palette('#1D1F2B', '#0B0C12', '#4A5A8C', '#E63946', '#F1FAEE'),
  palette('#F7F3E9', '#3A4B2F', '#87A96B', '#E27D60', '#2C3A22'),
  palette('#B23A48', '#461220', '#FCB9B2', '#FED0BB', '#FFF4EF'),
];
