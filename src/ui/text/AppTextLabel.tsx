import type { CSSProperties, ElementType } from 'react';
import { typeset } from '../format/texts.ts';
import type { Colour } from '../theme/colour.ts';
import { fittingWordsSize } from './fit.ts';
import css from './AppTextLabel.module.css';

export interface AppTextLabelProps {
  text: string | null | undefined;
  size?: number;
  weight?: 300 | 400 | 500 | 600;
  colour?: Colour;
  font?: 'body' | 'heading';
  align?: 'start' | 'center' | 'end';
  /** Cuts the text after so many lines; with large texts the same words take more of them. */
  maxLines?: number;
  /** In an inline-size container: a long word gets smaller letters before it breaks. */
  wholeWords?: boolean;
  as?: ElementType;
  id?: string;
  className?: string;
}

/** One line or paragraph in the kit's type. A missing text shows as "---". */
export function AppTextLabel(props: AppTextLabelProps) {
  const {
    text,
    size = 14,
    weight = 600,
    colour = 'text-1',
    font = 'body',
    align,
    maxLines,
    wholeWords,
    as: Tag = 'span',
  } = props;
  const fontSize = size < 18 ? `${size}px` : `calc(${size}px * var(--title-limit))`;
  const style: CSSProperties = {
    fontSize: wholeWords ? `min(${fontSize}, ${fittingWordsSize(size, text ?? '')})` : fontSize,
    fontWeight: text ? weight : 400,
    color: `var(--${colour})`,
    fontFamily: `var(--font-${font})`,
    lineHeight: font === 'heading' ? 1.25 : 1.5,
    textAlign: align,
    // A name in two lines leaves no "o.o." alone on the second; running text fills its lines.
    textWrap: align === 'center' || weight === 600 ? 'balance' : undefined,
    WebkitLineClamp: maxLines && `calc(${maxLines} * var(--text-zoom))`,
  };
  // A text of any length may come from the bank: what is cut anyway is not laid out, and no empty line has it cut.
  const shown = typeset(text || '---');
  const className = [css.label, maxLines && css.clamped, props.className].filter(Boolean).join(' ');
  return (
    <Tag id={props.id} className={className} style={style}>
      {maxLines ? shown.replace(/\n+/g, '\n').slice(0, maxLines * 200) : shown}
    </Tag>
  );
}
