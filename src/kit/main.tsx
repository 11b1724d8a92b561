import { I18nProvider } from 'react-aria-components/I18nProvider';
import { createRoot } from 'react-dom/client';
import { setTranslations, TranslationMap } from '../core/translate.ts';
import { HostError, installHost } from '../platform/host.ts';
import pl from '../resources/lang/pl.json';
import '../ui/base.css';
import { themes } from '../ui/theme/themes.ts';
import { applyTheme } from '../ui/theme/variables.ts';
import { KitBrowser } from './KitBrowser.tsx';
import { SectionPage } from './SectionPage.tsx';
import { sections } from './sections.ts';

// With a section in its address, the page shows that section alone, as the phone's screen would.
const address = new URLSearchParams(location.search);
const name = address.get('section');
const theme = themes.find(({ name }) => name === address.get('theme')) ?? themes[0]!;

/** Nothing happens to this phone, and it can do nothing. */
installHost({
  on: () => () => {},
  call: () => Promise.reject(new HostError('no-host', 'The kit has no phone.')),
});
setTranslations(new TranslationMap('pl', pl));
applyTheme(theme);
createRoot(document.getElementById('root')!).render(
  <I18nProvider locale="pl-PL">
    {name ? <SectionPage section={sections.get(name)} /> : <KitBrowser />}
  </I18nProvider>,
);
