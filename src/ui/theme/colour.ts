/**
 * Names the theme's CSS variables as types, so that a misspelt colour does not compile; a numbered
 * name such as text-9 is checked for its group only, not against the length of its list.
 */
type Numbered =
  'text' | 'surface' | 'button' | 'banner' | 'trio' | 'status' | 'chart' | 'pair1' | 'pair2' | 'pair3';

/** A colour of the theme, by the name of its CSS variable. */
export type Colour =
  | `${Numbered}-${number}`
  | 'background'
  | 'accent'
  | 'accent-tint'
  | 'strong-text'
  | 'shadow'
  | 'divider'
  | 'text-hint'
  | 'text-title'
  | 'text-error'
  | 'text-on-colour'
  | 'surface-header'
  | 'surface-bar'
  | 'surface-card'
  | 'surface-outline'
  | 'amount-incoming'
  | 'amount-outgoing'
  | 'navigation-active'
  | 'navigation-inactive'
  | 'badge-background'
  | 'failure-background'
  | 'tooltip-background'
  | 'chart-income'
  | 'chart-expense';
