import { Icon, type IconName } from '../icons/Icon.tsx';

const icons: Readonly<Record<string, IconName>> = {
  fingerprint: 'fingerprint',
  touch_id: 'fingerprint',
  face: 'face-id',
  face_id: 'face-id',
  iris: 'scan-eye',
};

/** The sensor that the phone offers. One that offers several gets no icon, as none would be right. */
export function BiometricTypeIcon({ types }: { types: readonly string[] }) {
  if (types.length > 1) return null;
  return <Icon name={icons[types[0] ?? ''] ?? 'help'} />;
}
