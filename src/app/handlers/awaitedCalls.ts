import type { RestRequest } from '../../api/restRequest.ts';
import { screenNavigator } from '../../core/navigation/navigation.ts';
import type { Page } from '../../core/navigation/navigator.ts';
import { enteredFields } from '../../core/session/enteredFields.ts';

/** The pages on which the customer was when he made these calls. */
const callers = new WeakMap<RestRequest, Page>();
/** What is read after the bank has told of a change is read by itself, until the customer does something. */
let readsForCustomer = true;

export function noteChange(): void {
  readsForCustomer = false;
}

export function noteActivity(): void {
  readsForCustomer = true;
}

/** For each call as it goes out. */
export function noteCaller(request: RestRequest): void {
  const { top } = screenNavigator;
  const isHis = request.method !== 'get' || readsForCustomer;
  if (isHis && top && screenNavigator.isOnTop(top)) callers.set(request, top);
}

/** Whether the customer made the call and still waits for it. While he fills in a form, he waits only for what he sends. */
export function isAwaited(request: RestRequest): boolean {
  const page = callers.get(request);
  const isInSight = page !== undefined && screenNavigator.isOnTop(page);
  return isInSight && !request.quiet && (request.method !== 'get' || enteredFields.size === 0);
}
