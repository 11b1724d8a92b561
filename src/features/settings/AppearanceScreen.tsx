import { useState } from 'react';
import { RadioGroup } from 'react-aria-components/RadioGroup';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import {
  ProductCategorySettingsBloc,
  ProductHistoryChartSettingsBloc,
} from '../../core/settings/deviceSettings.ts';
import { ThemeBloc } from '../../core/themeBloc.ts';
import { delay } from '../../core/timing.ts';
import { ProductCategorySettings, ProductHistoryChartSettings } from '../../models/settings.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { InfoTextRow } from '../../ui/text/InfoTextRow.tsx';
import type { ThemeRecord } from '../../ui/theme/themes.ts';
import { SettingsSwitchRow } from './SettingsSwitchRow.tsx';
import { ThemeOptionRow } from './ThemeOptionRow.tsx';
import css from './AppearanceScreen.module.css';

/** The application's colours, and how the customer's products are shown. */
export function AppearanceScreen() {
  const themes = blocProvider.get(ThemeBloc<ThemeRecord>);
  const categories = blocProvider.get(ProductCategorySettingsBloc);
  const chart = blocProvider.get(ProductHistoryChartSettingsBloc);
  const [isChanging, setChanging] = useState(false);

  /** Covers the page meanwhile: colours that change one after another flicker. */
  async function choose(name: string): Promise<void> {
    const theme = themes.items.find((item) => item.name === name);
    setChanging(true);
    await Promise.all([theme && themes.setTheme(theme), delay(1000)]);
    setChanging(false);
  }

  return (
    <ModalProgress busy={isChanging} opacity={1} dimsAtOnce>
      <ScreenFrame title="Wygląd aplikacji">
        <InfoTextRow text="Motywy aplikacji" />
        <RadioGroup
          className={css.themes}
          aria-label="Motywy aplikacji"
          value={themes.current?.name ?? null}
          onChange={(name) => void choose(name)}
        >
          {themes.items.map((theme) => (
            <ThemeOptionRow key={theme.name} theme={theme} />
          ))}
        </RadioGroup>
        <InfoTextRow text="Widok produktów" />
        <div className={css.switches}>
          <SettingsSwitchRow
            title="Kategorie produktów"
            description="Twoje produkty na ekranie startowym będą wyświetlane w grupach: Rachunki, Lokaty, Kredyty i Karty kredytowe."
            section={categories}
            onChange={(enabled) => categories.save(new ProductCategorySettings({ enabled, switcher: false }))}
          />
          <SettingsSwitchRow
            title="Wykres przychodów i wydatków"
            description="Przychody i wydatki w formie graficznej dla Twoich rachunków."
            section={chart}
            onChange={(enabled) =>
              chart.save(new ProductHistoryChartSettings({ enabled, range: 'months_6' }))
            }
          />
        </div>
      </ScreenFrame>
    </ModalProgress>
  );
}
