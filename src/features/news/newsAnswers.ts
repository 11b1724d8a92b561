import { type AclAction, parseAclActions } from '../../models/acl.ts';
import type { BankNews } from '../../models/bankNews.ts';

const answering = ['sign', 'receive', 'cancel'] as const satisfies readonly AclAction[];
/** Yes or no, "I have it", or "not now". */
export type NewsAnswer = (typeof answering)[number];

/** The ways in which the bank lets the customer answer, the weightiest first. */
export function answersTo({ mobileActions }: BankNews): NewsAnswer[] {
  const allowed = parseAclActions(mobileActions);
  return answering.filter((answer) => allowed.includes(answer));
}

/** In force, and not answered yet. */
export const isNew = ({ answer, current }: BankNews): boolean => answer === 'unanswered' && current === true;

/** The customer has to answer before he goes on. News without a way to answer holds nobody. */
export const mustBeAnswered = (news: BankNews): boolean =>
  isNew(news) && news.requiredAccept === true && answersTo(news).length > 0;
