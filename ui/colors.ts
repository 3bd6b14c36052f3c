/** The fixed dark palette of the splash and of full-screen drills and cameras, whatever the edition and the theme. */
export const colors = {
  bg: '#080C09',
  surface: '#111A14',
  elevated: '#16211A',
  text: '#F4F7F2',
  textMuted: '#97A79C',
  line: '#1E2C24',
  accent: '#E6C57C',
  accentDeep: '#C39A4A',
  go: '#46BE71',
  noGo: '#EF4444',
  zone: '#1E2C24',
  marker: '#FFD23F',
} as const;
