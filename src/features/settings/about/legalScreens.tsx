import { HtmlText } from '../../../ui/html/HtmlText.tsx';
import { ScreenFrame } from '../../../ui/layout/ScreenFrame.tsx';
import licenceTermsHtml from './licenceTerms.html?raw';
import privacyPolicyHtml from './privacyPolicy.html?raw';
import css from './legalScreens.module.css';

export function PrivacyPolicyScreen() {
  return (
    <ScreenFrame title="Polityka prywatności" className={css.page}>
      <HtmlText html={privacyPolicyHtml} />
    </ScreenFrame>
  );
}

export function LicenceTermsScreen() {
  return (
    <ScreenFrame title="Licencja" className={css.page}>
      <HtmlText html={licenceTermsHtml} />
    </ScreenFrame>
  );
}
