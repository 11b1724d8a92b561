import { Picture } from '../pictures/Picture.tsx';
import { themes } from '../theme/themes.ts';

/** The application's own mark in the colours of the theme. */
export function ThemeLogoView({ size = 140 }: { size?: number }) {
  const name = document.documentElement.dataset.theme;
  const theme = themes.find((candidate) => candidate.name === name) ?? themes[0];
  return theme && <Picture path={theme.logo} width={size} height={size} />;
}
