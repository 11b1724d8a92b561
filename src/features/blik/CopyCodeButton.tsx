import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { copyText } from '../../ui/links/copyText.ts';

export function CopyCodeButton({ code }: { code: string }) {
  return <AppTextButton label="SKOPIUJ KOD" onPress={() => void copyText(code)} />;
}
