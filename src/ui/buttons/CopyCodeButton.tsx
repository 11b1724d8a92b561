import { copyText } from '../links/copyText';
import { AppTextButton } from './AppTextButton';

export function CopyCodeButton({ code, className }: { code: string; className?: string }) {
  return <AppTextButton className={className} label="SKOPIUJ KOD" onPress={() => void copyText(code)} />;
}
