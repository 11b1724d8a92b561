import type { ExpressionSpecification, StyleSpecification } from 'maplibre-gl';

export type GroundPart = 'water' | 'rivers' | 'home' | 'borders' | 'places';

/** Colours of the theme by the names of their CSS variables. */
const colour = (name: string) =>
  getComputedStyle(document.documentElement).getPropertyValue(`--map-${name}`).trim();

/** With each step nearer the names of one more rank are seen; within a town only those of its parts. */
const rankFilter = [
  'step',
  ['zoom'],
  ['<=', ['get', 'rank'], 1],
  ...[5, 6, 7, 8, 9, 10, 11].flatMap((zoom) => [zoom, ['<=', ['get', 'rank'], zoom - 3]]),
  12,
  ['>=', ['get', 'rank'], 3],
] as unknown as ExpressionSpecification;

/** Pixels of a kilometre in the middle of Poland, at zoom 0. */
const kilometre = 0.0207;
const kilometresAt = (zoom: number): ExpressionSpecification => [
  '*',
  ['get', 'reach'],
  kilometre * 2 ** zoom * 1.4,
];

const attribution =
  '© <a href="https://www.openstreetmap.org/copyright">OpenStreetMap</a>, <a href="https://www.geonames.org">GeoNames</a>';

/** Land, water and names, in the quiet colours of the theme. */
export function groundStyle(): StyleSpecification {
  const source = (part: GroundPart) => ({ type: 'geojson', data: `ground://${part}` }) as const;
  return {
    version: 8,
    sources: {
      water: source('water'),
      rivers: source('rivers'),
      home: { ...source('home'), attribution },
      borders: source('borders'),
      places: source('places'),
      // In large tiles, else a town would end where its middle leaves the screen.
      towns: { ...source('places'), maxzoom: 4 },
    },
    layers: [
      { id: 'abroad', type: 'background', paint: { 'background-color': colour('abroad') } },
      { id: 'home', type: 'fill', source: 'home', paint: { 'fill-color': colour('land') } },
      {
        id: 'towns',
        type: 'circle',
        source: 'towns',
        filter: ['has', 'reach'],
        paint: {
          'circle-color': colour('town'),
          'circle-blur': 0.7,
          'circle-pitch-alignment': 'map',
          // As large on the ground at every zoom.
          'circle-radius': [
            'interpolate',
            ['exponential', 2],
            ['zoom'],
            4,
            kilometresAt(4),
            20,
            kilometresAt(20),
          ],
        },
      },
      {
        id: 'borders',
        type: 'line',
        source: 'borders',
        paint: { 'line-color': colour('border'), 'line-width': 0.5 },
      },
      {
        id: 'border',
        type: 'line',
        source: 'home',
        paint: { 'line-color': colour('border'), 'line-width': 1.2 },
      },
      {
        id: 'rivers',
        type: 'line',
        source: 'rivers',
        layout: { 'line-cap': 'round', 'line-join': 'round' },
        paint: {
          'line-color': colour('water'),
          'line-width': ['interpolate', ['exponential', 1.7], ['zoom'], 4, 0.8, 9, 2.5, 11.5, 7, 14, 26],
          // So close, the course is no longer exact enough.
          'line-opacity': ['interpolate', ['linear'], ['zoom'], 14, 1, 15, 0],
        },
      },
      { id: 'water', type: 'fill', source: 'water', paint: { 'fill-color': colour('water') } },
      {
        id: 'names',
        type: 'symbol',
        source: 'places',
        filter: rankFilter,
        layout: {
          'text-field': ['get', 'name'],
          'text-font': ['Poppins'],
          'text-size': ['match', ['get', 'rank'], 1, 14, [2, 3, 4], 12, 11],
          'text-padding': 6,
          'symbol-sort-key': ['get', 'rank'],
        },
        paint: { 'text-color': colour('label'), 'text-halo-color': colour('land'), 'text-halo-width': 1.5 },
      },
    ],
  };
}
