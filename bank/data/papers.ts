/*
 * Produces what the bank tells a customer: letters, news and push messages. Letters and news are
 * placed on fixed days of the current and earlier months, counted from today, and their ids are
 * computed from those days, so they stay the same until the month changes. Push messages are
 * instead derived from the operations and reuse their ids. The builders message and news fill in
 * the defaults that the record lists then override.
 */
import type { Operation } from './books.ts';
import { type Day, dayNumber, moment, monthDay, monthName } from './days.ts';
import { amountText } from './numbers.ts';
import type { Profile } from './profiles.ts';

/**
 * A thread is held together by parentBankMessageId alone: an answer names the first message, and a
 * first message has null.
 */
export interface Message {
  bankMessageId: number;
  title: string;
  content: string;
  assigned: boolean;
  bankMessageCategoryId: number;
  bankMessageCategoryName: string;
  sender: string;
  /** 1 the bank, 2 the customer. */
  senderType: number;
  senderTypeName: string;
  date: string;
  received: boolean;
  /** The message that began the thread. */
  parentBankMessageId: number | null;
  mobileActions: string;
}

/**
 * Messages copy the category's name beside its id, so a renamed category shows up once the records
 * are built again.
 */
export const messageCategories = [
  { bankMessageCategoryId: 1, category: 'Rachunki' },
  { bankMessageCategoryId: 2, category: 'Karty płatnicze' },
  { bankMessageCategoryId: 3, category: 'Kredyty' },
  { bankMessageCategoryId: 4, category: 'Inne sprawy' },
];

/**
 * A customer's name in from marks the message as sent by the customer; without it the bank is the
 * sender. Messages count as received unless told otherwise.
 */
export function message(
  id: number,
  date: string,
  categoryId: number,
  [title, content]: [string, string],
  from: { customer?: string; parent?: number; received?: boolean } = {},
): Message {
  // An id that is not in the list keeps its number but gets the name of the last category.
  const category = messageCategories.find(
    ({ bankMessageCategoryId }) => bankMessageCategoryId === categoryId,
  );
  return {
    bankMessageId: id,
    title,
    content,
    assigned: false,
    bankMessageCategoryId: categoryId,
    bankMessageCategoryName: category?.category ?? 'Inne sprawy',
    sender: from.customer ?? 'Bank Lipowy',
    senderType: from.customer ? 2 : 1,
    senderTypeName: from.customer ? 'Klient' : 'Bank',
    date,
    received: from.received ?? true,
    parentBankMessageId: from.parent ?? null,
    mobileActions: 'history,receive,create',
  };
}

/** Ids follow from the day, so that tomorrow's list calls the same letter by the same id. */
const idOf = (day: Day, number: number): number => dayNumber(day) * 10 + number;

export function messageRecords(profile: Profile, today: Day): Message[] {
  // For 10 May 2024 these are 1 May, 8 April and 20 March. None of them lies after today, whatever
  // the day of the month.
  const [latest, earlier, asked] = [monthDay(today, 0, 1), monthDay(today, -1, 8), monthDay(today, -2, 20)];
  // Kept apart because the answer needs it twice, as its parent and, plus one, as its own id. The
  // answer's id thus belongs to the day of the question, not to the day it was written.
  const question = idOf(asked, 1);
  // A statement covers the month before the one in which it is announced.
  const statement = `Wyciąg za ${monthName(monthDay(today, -1, 1))}`;
  return [
    message(
      idOf(latest, 1),
      moment(latest, '07:30:00'),
      1,
      [
        statement,
        `<p>${statement} jest już gotowy. Na ekranie rachunku wybierz „Ustaw skróty” i włącz skrót <b>„Wyciągi”</b>.</p>`,
      ],
      { received: false },
    ),
    message(idOf(earlier, 1), moment(earlier, '09:05:00'), 2, [
      'Zmiana limitów karty',
      '<p>Limity Twojej karty zostały zmienione zgodnie z dyspozycją.</p>',
    ]),
    message(
      question,
      moment(asked, '18:42:00'),
      4,
      ['Zaświadczenie o rachunku', 'Dzień dobry, czy mogę otrzymać zaświadczenie o prowadzeniu rachunku?'],
      { customer: profile.name },
    ),
    message(
      question + 1,
      moment(monthDay(asked, 0, 21), '08:56:00'),
      4,
      [
        'Zaświadczenie o rachunku',
        'Dzień dobry, zaświadczenie przygotowaliśmy do odbioru w oddziale przy ul. Lipowej 47.<br>Pozdrawiamy',
      ],
      { parent: question },
    ),
  ];
}

/**
 * Whether an answer is due follows from status together with requiredAcceptType; mobileActions
 * lists the answers offered for that type.
 */
export interface News {
  bankNewsId: number;
  title: string;
  content: string;
  /** 0: not answered yet. */
  status: number;
  requiredAccept: boolean;
  /** 0 informs, 1 asks, 2 wants a confirmation. */
  requiredAcceptType: number;
  dateStart: string;
  dateEnd: string;
  bankNewsDate: string;
  current: boolean;
  attachments: object[];
  mobileActions: string;
}

/** How the customer can answer each type. */
const newsActions = ['receive', 'sign', 'receive,cancel'];

/** News that the customer has answered, as he has nearly all of it. */
export function news(id: number, date: string, type: 0 | 1 | 2, title: string, text: string): News {
  // Text that already begins with a tag is used as it stands, and plain text is wrapped in a
  // paragraph. The end date is the first of the month two months later, computed from the day
  // alone, so the time is cut off the date first.
  return {
    bankNewsId: id,
    title,
    content: `${text.startsWith('<') ? text : `<p>${text}</p>`}<p>Zespół <b>Banku Lipowego</b></p>`,
    status: 2,
    requiredAccept: false,
    requiredAcceptType: type,
    dateStart: date,
    dateEnd: moment(monthDay(date.slice(0, 10), 2, 1)),
    bankNewsDate: date,
    current: false,
    attachments: [],
    mobileActions: newsActions[type]!,
  };
}

/**
 * Begins with a tag, so news() does not wrap it; a list inside a paragraph would be invalid HTML.
 */
const fees = `<p>Od <b>przyszłego kwartału</b> obowiązuje nowa tabela opłat i prowizji. Najważniejsze zmiany:</p>
<ul><li>przelewy natychmiastowe do 1 000 PLN są bezpłatne,</li>
<li>wypłata gotówki za granicą kosztuje 5 PLN,</li>
<li>prowadzenie konta pozostaje bezpłatne.</li></ul>`;

/** None is in force and unanswered: such news opens by itself after a login, and the bank publishes it when told. */
export function newsRecords(today: Day): News[] {
  // The number serves both as the last digit of the id and as the minute, so it must be a single
  // digit and unique within a month. Number 3 gives 09:03.
  const written = (
    months: number,
    number: number,
    ...rest: [type: 0 | 1 | 2, title: string, text: string]
  ) => {
    const day = monthDay(today, months, 1);
    return news(idOf(day, number), moment(day, `09:0${number}:00`), ...rest);
  };
  // The warning about calls overrides the status with 0 after the spread, which makes it the one
  // unanswered entry. Its type only informs, so no consent is waited for.
  return [
    written(0, 1, 2, 'Nowa tabela opłat', fees),
    written(
      0,
      2,
      1,
      'Faktury elektroniczne',
      'Czy chcesz otrzymywać faktury od banku w formie elektronicznej?',
    ),
    {
      ...written(
        -1,
        3,
        0,
        'Uważaj na fałszywe telefony',
        'Pracownik banku nigdy nie prosi o kod PIN ani o kod BLIK.',
      ),
      status: 0,
    },
    written(
      -2,
      4,
      0,
      'Przerwa techniczna',
      'W nocy z soboty na niedzielę, od 1:00 do 4:00, usługi mogą być niedostępne.',
    ),
    written(
      -4,
      5,
      0,
      'Konkurs „Oszczędzam od małego”',
      'Zapraszamy dzieci naszych klientów do konkursu plastycznego.',
    ),
  ];
}

/**
 * The id is the decreeId of the operation it reports, which links the two.
 */
export interface PushMessage {
  mobilePushId: number;
  title: string;
  message: string;
  creationDate: string;
}

/**
 * Only a positive amount is titled as incoming; zero and negative ones take the name of the
 * operation type. The sign stays in the text, so -1234.5 reads as "-1 234,50".
 */
export const operationNote = ({ operationType, amount, currency, senderReceiver }: Operation) => ({
  title: amount.value > 0 ? 'Wpływ na rachunek' : operationType,
  body: `${amountText(amount.value, currency)}, ${senderReceiver}`,
});

/** The phone was told of each of the latest operations. */
export const pushRecords = (operations: readonly Operation[]): PushMessage[] =>
  operations.slice(-25).map((operation) => {
    // The slice takes the end of the list, so operations must come oldest first for these to be
    // the latest.
    const { decreeId, documentDate } = operation;
    const { title, body: message } = operationNote(operation);
    // The minute is derived from the id, so it stays the same on each call: 125 gives 08:05. Ids
    // that differ by 60 share a minute, so the time does not order messages within a day.
    const creationDate = moment(documentDate, `08:${String(decreeId % 60).padStart(2, '0')}:00`);
    return { mobilePushId: decreeId, title, message, creationDate };
  });
