import { useEffect } from 'react';
import { useBackKey } from '../../../core/navigation/backKey.ts';
import { keepUntilRead } from '../../../core/session/unreadResults.ts';

/** While the bank saves a change, nothing takes its page away: who left now would not read what holds then. */
export function useStayWhileSaving(isSaving: boolean): void {
  useBackKey(() => true, isSaving);
  useEffect(() => (isSaving ? keepUntilRead() : undefined), [isSaving]);
}
