/*
 * Turns a theme record into CSS variables and puts them on an element of the page. The set of
 * variables is filled in steps: the derived colours, then the record's own, then the tile
 * gradients, and at the end the roles, which are looked up among those already there. Applying a
 * theme also leaves its name on the element, and the current theme is read back from that
 * attribute of the document element. Without a known name there, the first theme of the list
 * counts.
 */
import { type ThemeRecord, themes } from './themes.ts';

/** Roles that no numbered colour fills with enough contrast for text. */
const derived: Record<string, Record<string, string>> = {
  light: {
    'amount-incoming': '#0c7b71',
    'navigation-active': '#3949ab',
    'navigation-inactive': '#696986',
    'badge-background': '#3949ab',
    'failure-background': '#bc474c',
    'tooltip-background': '#474555',
    'tile-shade': 'rgb(0 0 0 / 24%)',
    'map-water': '#cdd8f3',
    'map-land': '#f7f7fc',
    'map-abroad': '#eceef6',
    'map-town': '#e4e7f4',
    'map-border': '#bbbbcc',
    'map-label': '#676578',
  },
  green: {
    'amount-incoming': '#1b7c4c',
    'navigation-active': '#177f4c',
    'navigation-inactive': '#656664',
    'badge-background': '#007d3f',
    'failure-background': '#bf4941',
    'tooltip-background': '#4c4d4b',
    'tile-shade': 'rgb(0 0 0 / 40%)',
    'map-water': '#c9e2e4',
    'map-land': '#f8faf6',
    'map-abroad': '#ecf0e9',
    'map-town': '#e3ecdc',
    'map-border': '#bdc9b6',
    'map-label': '#656664',
  },
  dark: {
    'amount-incoming': '#6cc7d2',
    'navigation-active': '#6b98f8',
    'navigation-inactive': '#9aa4bb',
    'badge-background': '#435cd9',
    'failure-background': '#ae5665',
    'tooltip-background': '#4c5167',
    'tile-shade': 'rgb(0 0 0 / 28%)',
    'map-water': '#263a69',
    'map-land': '#1a1e30',
    'map-abroad': '#151827',
    'map-town': '#20263b',
    'map-border': '#52586b',
    'map-label': '#9aa4bb',
  },
};

/**
 * The theme as CSS variables: numbered ones such as `--text-1`, and names for what a colour is used for.
 * No colour value stands in a view.
 */
function themeVariables(theme: ThemeRecord): Record<string, string> {
  const { colours, tiles, markers } = theme;
  const variables: Record<string, string> = {
    'tint-opacity': String(theme.tintOpacity),
    'map-cluster': markers.cluster,
    'map-cluster-text': markers.clusterText,
    ...derived[theme.name],
  };
  for (const [group, value] of Object.entries(colours)) {
    // So accentTint becomes accent-tint, while pair1 has no capital and stays as it is.
    const name = group.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);
    if (typeof value === 'string') variables[name] = value;
    else
      for (const [i, colour] of (value as readonly string[]).entries())
        variables[`${name}-${i + 1}`] = colour;
  }
  // The spread adds neutral, red and blik under their own names, but also the groups list itself,
  // which the loop has to leave out.
  const named = { 1: tiles.groups[0], 2: tiles.groups[1], 3: tiles.groups[2], ...tiles };
  for (const [name, tile] of Object.entries(named)) {
    // Passes over the groups list, and over the gap that a theme with fewer than three groups
    // would leave.
    if (!tile || Array.isArray(tile) || !('light' in tile)) continue;
    for (const shade of ['light', 'middle', 'dark'] as const)
      variables[`tile-${name}-${shade}`] = tile[shade];
  }
  const roles: Record<string, string> = {
    'text-hint': 'text-3',
    'text-title': 'text-4',
    'text-error': 'text-9',
    'text-on-colour': 'text-8',
    'surface-header': 'surface-2',
    'surface-bar': 'surface-4',
    'surface-card': 'surface-5',
    'surface-outline': 'surface-9',
    divider: 'surface-6',
    placeholder: 'pair2-1',
    'placeholder-light': 'pair2-2',
    'amount-outgoing': 'trio-2',
    'chart-income': 'chart-11',
    'chart-expense': 'chart-14',
  };
  // Has to come after the colours, since a role copies a value that is already set: in the light
  // theme text-hint takes #696986 from text-3.
  for (const [role, colour] of Object.entries(roles)) variables[role] = variables[colour] ?? '';
  return variables;
}

/**
 * A theme applied to another root colours that part alone; currentTheme looks at the document
 * element and does not notice it.
 */
export function applyTheme(theme: ThemeRecord, root: HTMLElement = document.documentElement): void {
  for (const [name, value] of Object.entries(themeVariables(theme)))
    root.style.setProperty(`--${name}`, value);
  // Tells the browser how to draw its own parts, such as scroll bars. A theme by any name other
  // than "dark" counts as light.
  root.style.colorScheme = theme.name === 'dark' ? 'dark' : 'light';
  root.dataset.theme = theme.name;
}

/** The theme that the page is drawn in. */
export function currentTheme(): ThemeRecord {
  const { theme } = document.documentElement.dataset;
  return themes.find(({ name }) => name === theme) ?? themes[0]!;
}
