/*
 * Mounts the notification banner above four buttons, each raising one kind of message: success,
 * information, warning or error. The buttons only call the notify functions and pass nothing to
 * the banner, so the two are joined outside this component.
 */
import { AppNotificationBanner } from '../../app/AppNotificationBanner.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { notifyError, notifyInfo, notifySuccess, notifyWarning } from '../../ui/notifications/notify.ts';
import { Specimen } from '../SectionPage.tsx';

/**
 * The samples cover both call shapes, a heading with a message and a single text. Pressing several
 * buttons quickly makes the messages queue.
 */
const Notifications = () => (
  <>
    <AppNotificationBanner />
    <div style={{ height: 160 }} />
    <Specimen title="They wait for each other">
      <AppTextButton label="SUKCES" onPress={() => notifySuccess('Ustawienia', 'Zmiany zostały zapisane.')} />
      <AppTextButton label="INFORMACJA" onPress={() => notifyInfo('Nowa wiadomość z banku')} />
      <AppTextButton
        label="OSTRZEŻENIE"
        onPress={() => notifyWarning('Przepraszamy, nie można otworzyć przeglądarki.')}
      />
      <AppTextButton
        label="BŁĄD"
        onPress={() =>
          notifyError(
            'Załącznik',
            'Przepraszamy, wystąpił błąd podczas próby otwarcia załącznika. Jeśli problem będzie sie powtarzał, skontaktuj się z obsługą Banku.',
          )
        }
      />
    </Specimen>
  </>
);

export default { title: 'Notifications', View: Notifications };
