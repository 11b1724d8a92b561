import { appContext } from '../../../core/appContext.ts';
import { pushScreen } from '../../../core/navigation/navigation.ts';
import { ScreenFrame } from '../../../ui/layout/ScreenFrame.tsx';
import { ThemeLogoView } from '../../../ui/marks/ThemeLogoView.tsx';
import { MenuRow } from '../../../ui/rows/MenuRow.tsx';
import { AppTextLabel } from '../../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../../ui/text/AppTextView.tsx';
import { LicenceTermsScreen, PrivacyPolicyScreen } from './legalScreens.tsx';
import { OpenSourceLicencesScreen } from './OpenSourceLicencesScreen.tsx';
import css from './AboutAppScreen.module.css';

/** Which version this is, and what its makers promise and ask for. */
export function AboutAppScreen() {
  const { productName, appVersion } = appContext();
  return (
    <ScreenFrame title="Informacje o aplikacji">
      <div className={css.maker}>
        <ThemeLogoView />
        <div>
          <AppTextLabel as="h2" text={productName} size={18} align="center" />
          <AppTextLabel as="p" text={`Wersja ${appVersion}`} weight={400} align="center" />
        </div>
        <AppTextView
          as="p"
          text={'Prawa do aplikacji należą do Tallo sp.\u00a0z\u00a0o.o.'}
          colour="text-2"
          align="center"
        />
      </div>
      <MenuRow
        title="Polityka prywatności"
        description="Zasady przechowywania danych w aplikacji."
        onPress={() => void pushScreen(<PrivacyPolicyScreen />)}
      />
      <MenuRow
        title="Licencja aplikacji"
        description="Informacje o licencji aplikacji."
        onPress={() => void pushScreen(<LicenceTermsScreen />)}
      />
      <MenuRow
        title="Licencje Open Source"
        description="Informacje o używanych bibliotekach Open Source."
        onPress={() => void pushScreen(<OpenSourceLicencesScreen />)}
      />
    </ScreenFrame>
  );
}
