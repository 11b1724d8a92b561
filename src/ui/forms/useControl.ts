import { useSyncExternalStore } from 'react';
import type { FormMember } from './formMember.ts';
import type { FormMemberModel } from './formModel.ts';

const neverChanges = () => () => {};
const nothing = () => null;

/** The settings and state of a field or group, drawn anew on each change; nothing until it is built. */
export function useControl<M extends FormMemberModel>(control: FormMember<M> | null): M | null {
  return useSyncExternalStore(control?.subscribe ?? neverChanges, control?.snapshot ?? nothing);
}
