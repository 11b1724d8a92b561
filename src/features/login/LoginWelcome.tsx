import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { AuthProfileSettingsBloc } from '../../core/settings/deviceSettings.ts';
import { useSettings } from '../../core/settings/useSettings.ts';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { followLink, phoneLink } from '../../ui/links/openLink.ts';
import { ProfileInitialsAvatar } from '../../ui/marks/ProfileInitialsAvatar.tsx';
import { notifyWarning } from '../../ui/notifications/notify.ts';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { StateIllustrationView } from '../../ui/states/StateIllustrationView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { changeProfile } from '../home/changeProfile.tsx';
import { QuickPreviewView } from '../home/preview/QuickPreviewView.tsx';
import { BankLogoView } from './BankLogoView.tsx';
import css from './LoginWelcome.module.css';

/** Whose bank this is, and who logs in. */
export function LoginWelcome() {
  const { bank, user, appName, isBlocked } = appContext();
  return (
    <>
      <div className={css.bank}>
        <BankLogoView className={css.logo} />
        <AppTextLabel text={bank?.name ?? appName} font="heading" size={16} />
      </div>
      {isBlocked && <Blocked />}
      {!isBlocked && user?.currentModulo && (
        <>
          <Profile />
          <QuickPreviewView />
          <Picture className={css.picture} path="resources/images/later_login.svg" />
        </>
      )}
      {!isBlocked && !user?.currentModulo && (
        <StateIllustrationView
          picture="resources/images/later_login.svg"
          header="Zaczynajmy!"
          className={css.message}
          body={`Kliknij przycisk poniżej, aby zalogować się do nowej bankowości ${appName}.`}
        />
      )}
    </>
  );
}

/** Shown only where the customer lets whoever holds his phone see it. */
function Profile() {
  const { user } = appContext();
  const settings = useSettings(blocProvider.get(AuthProfileSettingsBloc));
  if (!user || !settings?.enabled) return null;
  const hasOthers = (user.modulo?.size ?? 0) > 1;
  return (
    <AppInkWell className={css.profile} onPress={hasOthers ? () => void changeProfile() : null}>
      <ProfileInitialsAvatar profile={user.currentModulo} />
      <span className={css.name}>
        <AppTextLabel text={user.name} size={16} maxLines={2} />
        {hasOthers && <AppTextView text="Zmień profil" colour="text-2" />}
      </span>
      {hasOthers && <Icon name="chevron-down" size={12} />}
    </AppInkWell>
  );
}

function Blocked() {
  const phone = appContext().bank?.phone;
  return (
    <>
      <StateIllustrationView
        picture="resources/images/no_permission.svg"
        className={css.message}
        header="Dostęp zablokowany"
        body="Aby go odblokować, skontaktuj się z bankiem."
      />
      {phone && (
        <AppTextButton
          label={`ZADZWOŃ: ${phone.replaceAll(' ', '\u00a0')}`}
          size={14}
          onPress={() => void followLink(phoneLink(phone), tellNoCalls)}
        />
      )}
    </>
  );
}

const tellNoCalls = () => notifyWarning('Przepraszamy, nie można zadzwonić z tego urządzenia.');
