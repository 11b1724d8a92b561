import type { ReactNode } from 'react';
import type { Colour } from '../theme/colour.ts';

/** What validators are told about the moment in which they are asked. */
export interface ValidationTrigger {
  /** The customer is typing into the field. */
  readonly isFocused: boolean;
  /** The field holds no text. */
  readonly isEmpty: boolean;
  /** The last change made the text longer. */
  readonly isGrowing: boolean;
}

/** A value that the customer has finished, or a form that he sends. */
export const finishedValue: ValidationTrigger = { isFocused: false, isEmpty: false, isGrowing: true };

/** Answers the text that the customer reads under the field, or nothing when the value will do. */
export type FormValidator<V = unknown> = (
  value: V | null,
  trigger: ValidationTrigger,
) => string | null | Promise<string | null>;

/** One choice of a field. */
export interface SelectOption<V> {
  readonly value: V;
  /** A text or the key of one. Chips and rows leave out choices without a label. */
  readonly label: string | null;
  /** Drawn in place of the label where there is room for it. */
  readonly view?: () => ReactNode;
  readonly colour?: Colour;
}

/** The settings that fields and groups share. */
export interface FormMemberModel {
  /** A text or the key of one. */
  readonly label: string | null;
  readonly required: boolean;
  readonly disabled: boolean;
  /** Some views are hidden while their field is not enabled. */
  readonly enabled: boolean;
}

/** What captions and frames show of a field's state. */
export interface CheckedModel extends FormMemberModel {
  /** The outcome of the last validation, in the order of the validators. */
  readonly errors: readonly string[];
}

/** All settings and the state of one field. Never changes: each change makes a new one. */
export interface FormFieldModel<V = unknown> extends CheckedModel {
  readonly value: V | null;
  readonly hint: string | null;
  readonly maxLength: number | null;
  readonly options: readonly SelectOption<V>[];
  readonly validators: readonly FormValidator<V>[];
}

export type FormFieldSettings<V> = Partial<
  Pick<FormFieldModel<V>, 'value' | 'label' | 'hint' | 'required' | 'maxLength' | 'options' | 'validators'>
> & {
  /** How the field writes a value, wherever it comes from: typed, pasted or from the bank. */
  clean?: (value: V) => V;
  /** Fetches the choices; the field shows once they are there. */
  optionsLoader?: () => Promise<readonly SelectOption<V>[]>;
};

export type FormGroupSettings = Partial<FormMemberModel>;
