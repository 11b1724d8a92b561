import {
  CountryListResponse,
  CurrencyRatesTable,
  ForeignTransferDictionaries,
  TaxFormSymbolList,
  TaxOfficeList,
} from '../models/dictionaries.ts';
import { RestFilter, RestListQuery } from './listQuery.ts';
import { RestHeaderNames, RestRequest } from './restRequest.ts';

const currencyFilters = {
  supported: { field: 'supported', value: 'true' },
  pln: { field: 'symbol', value: 'PLN' },
  foreign: { field: 'foreignTransfer', value: 'true' },
};

/** The currencies that a form offers; the bank wants the profile's static token here. */
export const fetchCurrencies = (offer: keyof typeof currencyFilters, token: string | null) =>
  RestRequest.create('currencies', CurrencyRatesTable)
    .setListQuery(
      new RestListQuery({
        filters: [new RestFilter({ ...currencyFilters[offer], header: '', matchMode: '=' })],
      }),
    )
    .putHeaderIfAbsent(RestHeaderNames.authToken, token);

export const fetchForeignTransferDictionaries = () =>
  RestRequest.create('dictionaries', ForeignTransferDictionaries).setPathSuffix('dynamic/all');

export const fetchCountries = () =>
  RestRequest.create('dictionaries', CountryListResponse).setPathSuffix('countries');

export const fetchTaxFormSymbols = () =>
  RestRequest.create('kir', TaxFormSymbolList).setPathSuffix('us-form-symbol').setResponseLogging(false);

export const fetchTaxOffices = () =>
  RestRequest.create('kir', TaxOfficeList).setPathSuffix('us').setResponseLogging(false);
