import type { CSSProperties } from 'react';
import { typeset } from '../../ui/format/texts.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';
import type { ProductAction } from './actionList.ts';
import css from './ShortcutTile.module.css';

/** Names three shades and a background in the theme. */
export type TilePalette = 1 | 2 | 3 | 'neutral' | 'red' | 'blik';

interface ShortcutTileProps {
  action: Pick<ProductAction, 'group' | 'title' | 'icon' | 'image'>;
  palette: TilePalette;
  onPress: () => void;
}

/** One action of a product, as a coloured card. */
export function ShortcutTile({ action, palette, onPress }: ShortcutTileProps) {
  const { group, title, icon, image } = action;
  const shade = (name: string) => `var(--tile-${palette}-${name})`;
  const style = { '--light': shade('light'), '--middle': shade('middle'), '--dark': shade('dark') };
  const shapes = typeof palette === 'number' ? palette : 1;
  return (
    <button type="button" className={css.tile} style={style as CSSProperties} onClick={onPress}>
      <span className={css.card}>
        <Picture path={`resources/images/actions/bg_${shapes}.svg`} />
      </span>
      <span className={css.content}>
        <span className={css.badge}>
          {image ? <Picture path={image} width={36} height={36} /> : <Icon name={icon} size={24} />}
        </span>
        <span className={css.group}>{group}</span>
        <span className={css.title}>{typeset(title)}</span>
      </span>
    </button>
  );
}
