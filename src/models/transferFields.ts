import { bool, decimal, text } from '../registry/kinds.ts';

/** Groups of fields that orders, standing orders and saved recipients share. */

export const recipientLines = { recipient1: text, recipient2: text, recipient3: text, recipient4: text };

export const titleLines = { title1: text, title2: text, title3: text, title4: text };

/** Payments to the social insurance (ZUS). */
export const insuranceFields = {
  zusPaymentType: text,
  zusDeclarationMonth: text,
  zusDeclarationYear: text,
  zusDeclarationNumber: text,
  zusDecisionNumber: text,
  zusNip: text,
  zusTypeIdentifierUz: text,
  zusIdentifierUz: text,
  zusPayerName: text,
};

export const insuranceAmounts = {
  zusAmount51: decimal,
  zusAmount52: decimal,
  zusAmount53: decimal,
  zusAmount54: decimal,
};

/** Payments to a tax office. */
export const taxFields = {
  usTypeIdentifier: text,
  usIdentifier: text,
  usFormSymbol: text,
  usPeriodType: text,
  usPeriod1: text,
  usPeriod2: text,
  usPeriod3: text,
  usCommitmentIdentifier: text,
};

/** Payments whose VAT goes to the recipient's VAT account. */
export const splitPaymentFields = {
  splitPayment: bool,
  splitPaymentProviderIdentifier: text,
  splitPaymentInvoiceNumber: text,
  splitPaymentVatAmount: decimal,
  splitPaymentDescription: text,
};

/** What the codes of the tax and insurance fields mean, in the bank's words. */
export const codeDescriptions = {
  usTypeIdentifierDescription: text,
  usPeriodTypeDescription: text,
  usPeriod1Description: text,
  usPeriod2Description: text,
  usPeriod3Description: text,
  usPeriod2Label: text,
  usPeriod3Label: text,
  zusPaymentTypeDescription: text,
  zusDeclarationMonthDescription: text,
  zusTypeIdentifierUzDescription: text,
};
