import type { TranslateKeys } from '../../core/translate.ts';
import type { AclResource } from '../../models/acl.ts';
import type { ProductType } from '../../models/products.ts';
import type { IconName } from '../../ui/icons/paths.ts';

interface ProductKind {
  /** Who lacks one of these sees no products of this kind. */
  rights: readonly AclResource[];
  icon: IconName;
  /** Names all products of this kind. */
  label: TranslateKeys;
  /** What leads to the details of one of them. */
  detailsLabel: TranslateKeys;
  /** What its sum is, where that is not money to spend. */
  amountLabel?: TranslateKeys;
}

/** In the order in which they are shown. */
export const productKinds: Record<ProductType, ProductKind> = {
  ACCOUNT: {
    rights: ['accounts'],
    icon: 'wallet',
    label: 'view_account_list_label',
    detailsLabel: 'view_desktop_label_button_account_details',
  },
  CARD: {
    rights: ['cards', 'cardsCredit'],
    icon: 'credit-card',
    label: 'view_credit_card_list_label',
    detailsLabel: 'view_desktop_label_button_credit_card_details',
    amountLabel: 'view_credit_card_limit_label',
  },
  DEPOSIT: {
    rights: ['deposits'],
    icon: 'pig-money',
    label: 'view_deposit_list_label',
    detailsLabel: 'view_desktop_label_button_deposit_details',
  },
  LOAN: {
    rights: ['credits'],
    icon: 'cash-banknote',
    label: 'view_loan_list_label',
    detailsLabel: 'view_desktop_label_button_loan_details',
  },
};
