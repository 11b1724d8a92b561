import { parseAmountValue } from '../../models/amount.ts';

/** What a transfer code tells; a text that it leaves out is empty. */
interface TransferRequest {
  /** 26 digits. */
  readonly nrb: string;
  readonly name: string;
  readonly title: string;
  readonly amount: number | null;
}

/** Nine fields with "|" between them, as all banks in Poland write them. The unnamed ones stay empty. */
export class QrTransferData implements TransferRequest {
  readonly nrb: string;
  readonly name: string;
  readonly title: string;
  readonly amount: number | null;

  constructor({ nrb, name, title, amount }: TransferRequest) {
    this.nrb = nrb;
    this.name = name;
    this.title = title;
    this.amount = amount;
  }

  /** Anybody can print a code: nothing for one that does not hold exactly what it should. */
  static fromText(text: string): QrTransferData | null {
    const fields = text.split('|');
    const [, , nrb = '', hundredths = '', name = '', title = ''] = fields;
    const isSound =
      fields.length === 9 &&
      /^(\d{26})?$/.test(nrb) &&
      /^\d{0,15}$/.test(hundredths) &&
      !/[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]/u.test(text);
    if (!isSound) return null;
    return new QrTransferData({ nrb, name, title, amount: Number(hundredths) / 100 || null });
  }

  toText(): string {
    const hundredths = String(Math.round((this.amount ?? 0) * 100)).padStart(6, '0');
    return ['', '', this.nrb, hundredths, cut(this.name, 20), cut(this.title, 32), '', '', ''].join('|');
  }
}

const cut = (text: string, width: number): string => text.replaceAll('|', ' ').slice(0, width).trim();

/** For a sum as the customer types it. */
export const requestFor = (request: Omit<TransferRequest, 'amount'> & { amount: string | null }) =>
  new QrTransferData({ ...request, amount: parseAmountValue(request.amount) });
