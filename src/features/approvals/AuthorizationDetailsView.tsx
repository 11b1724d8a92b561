import { useEffect } from 'react';
import { endEarlierDoubtOf } from '../../core/session/doubts.ts';
import type { MobileAuthorization } from '../../models/authorization.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { authorizationIcon, authorizationStatusColour } from '../events/authorizationStatus.ts';
import { DetailItemList } from './DetailItemList.tsx';
import css from './AuthorizationDetailsView.module.css';

/** An operation that has been decided, or whose time has run out. */
export function AuthorizationDetailsView({ authorization }: { authorization: MobileAuthorization }) {
  useEffect(() => void endEarlierDoubtOf(String(authorization.id)), [authorization]);
  const colour = authorizationStatusColour(authorization);
  return (
    <ScreenFrame title="Szczegóły autoryzacji" className={css.page}>
      <AppIconView name={authorizationIcon(authorization)} size={36} colour={colour} />
      <AppTextLabel text={authorization.title} size={20} align="center" />
      <AppTextLabel text={authorization.statusText} size={12} colour={colour} align="center" />
      <AppTextView className={css.text} text={authorization.text} size={14} align="center" />
      <AppTextLabel as="h2" text="Szczegóły" size={16} />
      <DetailItemList items={authorization.payload} />
    </ScreenFrame>
  );
}
