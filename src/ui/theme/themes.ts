/** Everything that views take their looks from. The groups keep the order in which the numbered colours are named. */
export interface ThemeRecord {
  /** Stored as the customer's choice. */
  readonly name: string;
  /** What the customer reads when he chooses. */
  readonly title: string;
  /**
   * Full path of the picture, in contrast to defaultImage, which is a bare file name such as
   * default_light.png.
   */
  readonly logo: string;
  readonly defaultImage: string;
  readonly colours: ThemeColours;
  /** How strongly a colour lies as a tint behind icons. */
  readonly tintOpacity: number;
  /**
   * Only the three shades of a gradient become CSS variables, such as --tile-red-dark; the image
   * paths stay in the record.
   */
  readonly tiles: ActionTileGradients;
  readonly markers: MapMarkerStyle;
}

/**
 * Each key becomes part of a CSS variable name: a capital turns into a hyphen and a small letter,
 * so accentTint gives --accent-tint. A single string keeps that name, while a list is numbered
 * from 1, so text[0] gives --text-1. The place in a list is therefore its public name: a colour
 * put in the middle would rename all that follow it, so new ones belong at the end.
 */
export interface ThemeColours {
  background: string;
  accent: string;
  accentTint: string;
  strongText: string;
  /**
   * Nine in each theme; the roles for hint, title, text on colour and error point at places 3, 4,
   * 8 and 9.
   */
  text: readonly string[];
  surface: readonly string[];
  pair1: readonly string[];
  shadow: string;
  button: readonly string[];
  banner: readonly string[];
  pair2: readonly string[];
  ink: readonly string[];
  trio: readonly string[];
  status: readonly string[];
  /**
   * Fourteen in each theme, and the last is in use: chart-expense points at place 14, chart-income
   * at place 11.
   */
  chart: readonly string[];
  pair3: readonly string[];
}

/**
 * The first three groups become --tile-1 to --tile-3 with the shade added; a fourth would get no
 * variables. The other gradients are named after their key.
 */
export interface ActionTileGradients {
  /** Used in turn by the groups of actions. */
  readonly groups: readonly ActionTileGradient[];
  readonly neutral: ActionTileGradient;
  readonly red: ActionTileGradient;
  readonly blik: ActionTileGradient;
}

export interface ActionTileGradient {
  readonly light: string;
  readonly middle: string;
  readonly dark: string;
  readonly image: string;
}

/** What stands on the map of branches and cash machines. */
export interface MapMarkerStyle {
  readonly atm: string;
  readonly branch: string;
  readonly cluster: string;
  readonly clusterText: string;
}

/**
 * The theme name is part of both file names, so "light" asks for marker_atm_light.png and
 * marker_bank_light.png; a new theme needs pictures named to match.
 */
const markers = (theme: string, cluster: string, clusterText: string): MapMarkerStyle => ({
  atm: `resources/images/map/marker_atm_${theme}.png`,
  branch: `resources/images/map/marker_bank_${theme}.png`,
  cluster,
  clusterText,
});

/**
 * Takes the image relative to resources/images, so actions/bg_1.svg becomes
 * resources/images/actions/bg_1.svg. Inside, light and dark are shades and hide the palettes of
 * the same names below.
 */
const tile = (light: string, middle: string, dark: string, image: string): ActionTileGradient => ({
  light,
  middle,
  dark,
  image: `resources/images/${image}`,
});

/**
 * Places 3 and 4 of text hold the same value here and must both stay: the green theme gives them
 * different colours, and dropping one would move the error colour from place 9. The accentTint has
 * eight digits, the last two being its opacity: 1a is 26 of 255, about a tenth.
 */
const light: ThemeColours = {
  background: '#ffffff',
  accent: '#20cea8',
  accentTint: '#02cea51a',
  strongText: '#212121',
  text: ['#474555', '#676578', '#696986', '#696986', '#8d8b9e', '#bbbbcc', '#e7e6f2', '#ffffff', '#e35057'],
  surface: [
    '#f7f7fc',
    '#f0f2fc',
    '#3949ab',
    '#f2f6ff',
    '#ffffff',
    '#e7e6f2',
    '#e35057',
    '#39c5b2',
    '#bbbbcc',
    '#e7e6f2',
  ],
  pair1: ['#00ac9c', '#00c79c'],
  shadow: '#bbbbcc',
  button: ['#3949ab', '#ffffff', '#39c5b2', '#ffffff', '#e35057', '#ffffff', '#e7e6f2', '#bbbbcc', '#3949ab'],
  banner: ['#39c5b2', '#5261b9', '#f69e4c', '#e35057', '#ffffff', '#ffffff'],
  pair2: ['#e2e4ed', '#f3f5ff'],
  ink: ['#f0f2fc', '#f7f8fd'],
  trio: ['#39c5b2', '#474555', '#696986'],
  status: ['#676578', '#f69e4c', '#3949ab', '#39c5b2', '#e35057'],
  chart: [
    '#474555',
    '#3949ab',
    '#8c9ede',
    '#39c5b2',
    '#5261b9',
    '#f1c06f',
    '#b264ad',
    '#90cb6f',
    '#7764c2',
    '#ff856b',
    '#00ac9c',
    '#3299d5',
    '#3949ab',
    '#8d8b9e',
  ],
  pair3: ['#c4c4d4', '#ffffff'],
};
const green: ThemeColours = {
  background: '#ffffff',
  accent: '#39ab3d',
  accentTint: '#e5f4ed',
  strongText: '#4c4d4b',
  text: ['#4c4d4b', '#656664', '#727372', '#619b7c', '#8d8b9e', '#caccca', '#eaebea', '#ffffff', '#e65349'],
  surface: [
    '#f4faf0',
    '#ecf7e4',
    '#00954c',
    '#f1f7ed',
    '#ffffff',
    '#eaebea',
    '#e65349',
    '#39ab3d',
    '#caccca',
    '#eaebea',
  ],
  pair1: ['#00954c', '#bec861'],
  shadow: '#caccca',
  button: ['#00954c', '#ffffff', '#bec861', '#ffffff', '#e65349', '#ffffff', '#eaebea', '#caccca', '#00954c'],
  banner: ['#00954c', '#3e69b3', '#f69e4c', '#e65349', '#ffffff'],
  pair2: ['#e6e6e6', '#f8f8f8'],
  ink: ['#ebf7f1', '#f5fbf8'],
  trio: ['#00954c', '#4c4d4b', '#727372'],
  status: ['#656664', '#f69e4c', '#4c77bf', '#00954c', '#e65349'],
  chart: [
    '#4c4d4b',
    '#00954c',
    '#77c59b',
    '#39ab3d',
    '#5278b9',
    '#f1c06f',
    '#b264ad',
    '#bec861',
    '#7764c2',
    '#ff856b',
    '#00954c',
    '#3299d5',
    '#00954c',
    '#8d8d8d',
  ],
  pair3: ['#bdc9b6', '#ffffff'],
};
/**
 * Light and dark change sides here: text-1 is nearly white and the background nearly black. Places
 * 6 and 10 of surface, equal in the other two themes, differ in this one, so a view has to pick
 * the right one of the two.
 */
const dark: ThemeColours = {
  background: '#181b2c',
  accent: '#33bdcc',
  accentTint: '#2b3f56',
  strongText: '#d7d9de',
  text: ['#d7d9de', '#8690a5', '#9aa4bb', '#9aa4bb', '#6e758f', '#636b7d', '#3c414d', '#ffffff', '#eb6c82'],
  surface: [
    '#2e364f',
    '#2a3148',
    '#5088ff',
    '#242b42',
    '#2a3148',
    '#282d3e',
    '#eb6c82',
    '#33bdcc',
    '#636b7d',
    '#3c414d',
  ],
  pair1: ['#33bdcc', '#1fa3de'],
  shadow: '#131626',
  button: ['#5088ff', '#ffffff', '#33bdcc', '#ffffff', '#eb6c82', '#ffffff', '#2c3245', '#52586b', '#5088ff'],
  banner: ['#33bdcc', '#5088ff', '#f69e4c', '#eb6c82', '#ffffff'],
  pair2: ['#272c47', '#434b79'],
  ink: ['#313648', '#3e4459'],
  trio: ['#33bdcc', '#d7d9de', '#9aa4bb'],
  status: ['#8690a5', '#f69e4c', '#5088ff', '#33bdcc', '#eb6c82'],
  chart: [
    '#9aa4bb',
    '#5088ff',
    '#9aa4bb',
    '#00c79c',
    '#4457c9',
    '#f1c06f',
    '#b264ad',
    '#90cb6f',
    '#7764c2',
    '#ff856b',
    '#00ac9c',
    '#3299d5',
    '#5088ff',
    '#9aa4bb',
  ],
  pair3: ['#4c5167', '#ffffff'],
};

/**
 * The first entry is the fallback when the page names no known theme, so the order counts. The
 * name is also the key of the derived colours, the value of the data-theme attribute and the test
 * for a dark colour scheme. A new entry needs a set under the same name in derived, or its map
 * colours and amount-incoming are left out.
 */
export const themes: readonly ThemeRecord[] = [
  {
    name: 'light',
    title: 'Jasny niebieski',
    logo: 'resources/images/logo/light/logo_light.png',
    defaultImage: 'default_light.png',
    colours: light,
    tintOpacity: 0.1,
    tiles: {
      groups: [
        tile('#0090f1', '#303eba', '#1b2f94', 'actions/bg_1.svg'),
        tile('#32dbbf', '#10a6a6', '#0d9595', 'actions/bg_2.svg'),
        tile('#5d6370', '#2a313d', '#11151d', 'actions/bg_3.svg'),
      ],
      neutral: tile('#c2c9d6', '#8994a6', '#768194', 'actions/bg_1.svg'),
      red: tile('#ff8c92', '#e66b71', '#e35057', 'actions/bg_1.svg'),
      blik: tile('#5d6370', '#2a313d', '#11151d', 'logo_blik_no_background.png'),
    },
    markers: markers('light', '#474555', '#ffffff'),
  },
  {
    name: 'green',
    title: 'Jasny zielony',
    logo: 'resources/images/logo/green/logo_green.png',
    defaultImage: 'default_green.png',
    colours: green,
    tintOpacity: 0.1,
    tiles: {
      groups: [
        tile('#21c474', '#00944b', '#007d3f', 'actions/bg_1.svg'),
        tile('#a8e67f', '#75ae4f', '#639443', 'actions/bg_2.svg'),
        tile('#eaf392', '#bbc55f', '#969e4d', 'actions/bg_3.svg'),
      ],
      neutral: tile('#dbdedb', '#bbbebb', '#a1a4a1', 'actions/bg_1.svg'),
      red: tile('#ff8880', '#e65a51', '#cb4b40', 'actions/bg_1.svg'),
      blik: tile('#5d6370', '#2a313d', '#11151d', 'logo_blik_no_background.png'),
    },
    markers: markers('green', '#4c4d4b', '#ffffff'),
  },
  {
    name: 'dark',
    title: 'Ciemny niebieski',
    logo: 'resources/images/logo/dark/logo_dark.png',
    defaultImage: 'default_dark.png',
    colours: dark,
    tintOpacity: 0.18,
    tiles: {
      groups: [
        tile('#5088ff', '#435cd9', '#2d43b3', 'actions/bg_1.svg'),
        tile('#5ae6d9', '#2aafa3', '#048276', 'actions/bg_2.svg'),
        tile('#ac82e1', '#8a56cc', '#7647ae', 'actions/bg_3.svg'),
      ],
      neutral: tile('#4d5a84', '#2d3653', '#1f263d', 'actions/bg_1.svg'),
      red: tile('#ff809e', '#f55c80', '#cc4767', 'actions/bg_1.svg'),
      blik: tile('#4d4d99', '#2d2d66', '#22224d', 'logo_blik_no_background.png'),
    },
    markers: markers('dark', '#595f74', '#d7d9de'),
  },
];
