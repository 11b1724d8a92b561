import { useState } from 'react';
import { themes } from '../ui/theme/themes.ts';
import { applyTheme } from '../ui/theme/variables.ts';
import { sections } from './sections.ts';
import css from './KitBrowser.module.css';

const sizes = ['360 × 740', '412 × 915'] as const;

/** Every view of the kit in a frame as large as a phone's screen, in each theme. */
export function KitBrowser() {
  const [section, setSection] = useState(location.hash.slice(1) || [...sections.keys()][0]);
  const [theme, setTheme] = useState(themes[0]!);
  const [size, setSize] = useState<string>(sizes[0]);
  const [width, height] = size.split(' × ');
  return (
    <div className={css.page}>
      <nav className={css.list}>
        {[...sections].map(([name, { title }]) => (
          <a key={name} href={`#${name}`} aria-current={name === section} onClick={() => setSection(name)}>
            {title}
          </a>
        ))}
      </nav>
      <div className={css.stage}>
        <div className={css.tools}>
          <Choice
            label="Theme"
            options={themes.map(({ title }) => title)}
            chosen={theme.title}
            onChoose={(title) => {
              const next = themes.find((candidate) => candidate.title === title)!;
              applyTheme(next);
              setTheme(next);
            }}
          />
          <Choice label="Screen" options={sizes} chosen={size} onChoose={setSize} />
        </div>
        <iframe
          className={css.screen}
          title={section}
          width={width}
          height={height}
          src={`?section=${section}&theme=${theme.name}`}
        />
      </div>
    </div>
  );
}

interface ChoiceProps {
  label: string;
  options: readonly string[];
  chosen: string;
  onChoose: (option: string) => void;
}

function Choice({ label, options, chosen, onChoose }: ChoiceProps) {
  return (
    <fieldset className={css.choice} aria-label={label}>
      {options.map((option) => (
        <button key={option} type="button" aria-pressed={option === chosen} onClick={() => onChoose(option)}>
          {option}
        </button>
      ))}
    </fieldset>
  );
}
