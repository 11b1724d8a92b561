import type { CSSProperties } from 'react';
import { Radio } from 'react-aria-components/RadioGroup';
import { Icon } from '../../ui/icons/Icon.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import type { ThemeRecord } from '../../ui/theme/themes.ts';
import css from './ThemeOptionRow.module.css';

/** One theme, with a sample of its own colours. */
export function ThemeOptionRow({ theme: { name, title, colours, tiles } }: { theme: ThemeRecord }) {
  return (
    <Radio value={name} className={css.row}>
      {({ isSelected }) => (
        <>
          <span className={css.swatch} style={{ '--swatch': colours.background } as CSSProperties}>
            {tiles.groups.map(({ middle }) => (
              <span key={middle} className={css.dot} style={{ background: middle }} />
            ))}
          </span>
          <span className={css.name}>{title}</span>
          {isSelected ? <Icon name="circle-check" size={22} className={css.mark} /> : <RowChevron />}
        </>
      )}
    </Radio>
  );
}
