import type { ReactElement } from 'react';
import type { OrderRequest } from '../../api/orders.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { pushKeepingHome } from '../../core/navigation/navigation.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AclLevel } from '../../core/rights/rights.ts';
import type { Recipient } from '../../models/recipients.ts';
import { openPaymentForm } from '../payments/openPaymentForm.tsx';
import type { AnyPaymentForm, PaymentKind, PaymentSummary, ResultAction } from '../payments/paymentKind.ts';

/** A kind of recipient that the customer can save, and remove again. */
export interface RecipientKind<F extends AnyPaymentForm = AnyPaymentForm> extends PaymentKind<F> {
  /** Of one that the bank has on file. */
  summaryOfSaved(recipient: Recipient): PaymentSummary;
}

type Load = () => Promise<RecipientKind>;

const internal: Load = async () => (await import('./internal/internalRecipient.tsx')).internalRecipient;
const us: Load = async () => (await import('./us/usRecipient.tsx')).usRecipient;
const mobile: Load = async () => (await import('./mobile/mobileRecipient.tsx')).mobileRecipient;

const opens = (load: Load) => async (source?: unknown, push?: (screen: ReactElement) => unknown) =>
  openPaymentForm(await load(), source, push);

/** Opens the form of each kind; `source` fills it in. */
export const recipientForms = { internal: opens(internal), us: opens(us), mobile: opens(mobile) } as const;

const byOrderType: Readonly<Record<number, Load>> = { 1: internal, 3: us, 25: mobile };

export async function recipientKindOf({ orderType }: Recipient): Promise<RecipientKind> {
  const load = byOrderType[orderType ?? 0];
  if (!load) throw new Error(`Undefined recipient type ${orderType}.`);
  return load();
}

/** For the result of a payment: the customer may save whom he has paid. */
export const savesRecipient =
  (kind: keyof typeof recipientForms) =>
  async (order: OrderRequest): Promise<ResultAction[]> => {
    const isAllowed = await blocProvider.get(AclService).checkAccess('templates', AclLevel.create);
    const run = () => recipientForms[kind](order, pushKeepingHome);
    return isAllowed ? [{ label: 'UTWÓRZ ODBIORCĘ', run }] : [];
  };
