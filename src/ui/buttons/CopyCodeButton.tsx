import { copyText } from '../links/copyText.ts';
import { AppTextButton } from './AppTextButton.tsx';

export function CopyCodeButton({ code, className }: { code: string; className?: string }) {
  return <AppTextButton className={className} label="SKOPIUJ KOD" onPress={() => void copyText(code)} />;
}
