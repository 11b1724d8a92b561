/*
 * Shows a system message below a top bar and fills the slot for its action with one button. `busy`
 * goes to the progress wrapper around the message and its button, so the bar stays outside of it.
 */
import { AppTopBar } from '../../ui/bars/AppTopBar.tsx';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { SystemMessage } from './SystemMessage.tsx';

interface SystemScreenProps {
  barTitle: string;
  picture: string;
  title: string;
  text: string;
  button: string;
  onPress: () => void;
  busy?: boolean;
}

/** Stands in the way until maintenance, an old version or a lost connection is over. */
export function SystemScreen({ barTitle, busy = false, button, onPress, ...message }: SystemScreenProps) {
  return (
    <>
      <AppTopBar title={barTitle} />
      <ModalProgress busy={busy}>
        <SystemMessage {...message}>
          <AppFilledButton label={button} onPress={onPress} />
        </SystemMessage>
      </ModalProgress>
    </>
  );
}
