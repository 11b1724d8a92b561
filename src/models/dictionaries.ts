import { any, bool, decimal, int, keyed, listOf, nested, presetAlways, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';

export class CurrencyRate extends record('models_currency.CurrencyModel', {
  /** Spelt as the bank spells it. */
  avarage: decimal,
  collectionDate: text,
  country: text,
  /** ISO 4217: 985 is PLN. */
  currencyId: int,
  /** Foreign transfers can be made in this currency. */
  foreignTransfer: bool,
  name: text,
  publicDate: text,
  purchase: decimal,
  purchaseExchange: decimal,
  sale: decimal,
  saleExchange: decimal,
  supported: bool,
  symbol: text,
  /** How many units the rates are for. */
  unit: int,
  updateDate: text,
}) {}

export class CurrencyRatesTable extends record('models_currency.CurrencyListModel', {
  currencyId: int,
  currencies: listOf(nested(() => CurrencyRate)),
  publicDate: text,
}) {}

/** `symbol`: the two letters that begin the country's IBANs. */
export class CountryEntry extends record('models_country.CountryModel', {
  id: int,
  name: text,
  symbol: text,
  isIban: bool,
}) {}

export class CountryListResponse extends record('models_country.CountryListModel', {
  countries: listOf(nested(() => CountryEntry)),
}) {}

export class TransferOption extends record('models_dictionary.DictionaryElementModel', {
  value: text,
  label: text,
  isDefault: keyed('default', bool),
}) {}

/** What the customer can choose for a foreign transfer. */
export class ForeignTransferDictionaries extends record('models_dictionary.DictionaryDynamicModel', {
  foreignCurrencyDate: keyed('foreign-currency-date', listOf(nested(() => TransferOption))),
  foreignOrderType: keyed('foreign-order-type', listOf(nested(() => TransferOption))),
  foreignTransactionCosts: keyed('foreign-transaction-costs', listOf(nested(() => TransferOption))),
}) {}

/** A tax form that is paid for, such as "PIT-37"; tax offices with the same `paymentType` take it. */
export class TaxFormSymbol extends record('models_kir.KirUsFormSymbolModel', {
  usFormSymbolId: int,
  name: text,
  paymentType: text,
  vatPayment: any,
  periodRequired: bool,
  /** The payer's own tax account takes it, too. */
  irpAllowed: presetAlways(bool, () => true),
}) {}

export class TaxFormSymbolList extends record('models_kir.KirUsFormSymbolListModel', {
  ...listFields,
  usFormSymbols: listOf(nested(() => TaxFormSymbol)),
}) {}

export class TaxOfficeAccount extends record('models_kir.KirUsModel', {
  usId: int,
  nrb: text,
  name: text,
  place: text,
  paymentType: text,
}) {}

export class TaxOfficeList extends record('models_kir.KirUsListModel', {
  ...listFields,
  us: listOf(nested(() => TaxOfficeAccount)),
}) {}
