import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { copyText } from '../../ui/links/copyText.ts';

export function CopyCodeButton({ code, className }: { code: string; className?: string }) {
  return <AppTextButton className={className} label="SKOPIUJ KOD" onPress={() => void copyText(code)} />;
}
