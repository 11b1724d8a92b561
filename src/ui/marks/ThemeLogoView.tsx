import { Picture } from '../pictures/Picture.tsx';
import { currentTheme } from '../theme/variables.ts';

/** The application's own mark in the colours of the theme. */
export function ThemeLogoView({ size = 140 }: { size?: number }) {
  return <Picture path={currentTheme().logo} width={size} height={size} />;
}
