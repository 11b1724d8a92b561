/*
 * Holds the fixed tables that fill in or correct the free map data; there is no logic here, only
 * values that other scripts read. underBridges looks up the river point nearest to each entry of
 * bridges and pulls the river towards the entry, so a wrong coordinate bends a river. readTowns
 * looks up polishNames by the exact spelling in its source and keeps that spelling where no entry
 * matches. placesOf appends the three lists of named places to the towns it was given, and the
 * list an entry stands in decides its rank: 1 for townsAbroad, 3 for smallerTownsAbroad, the last
 * one for districts.
 */
import type { Point } from './shapes.ts';

/** Where the great rivers flow through towns. */
export const bridges: readonly Point[] = [
  // Kraków
  [19.8035, 50.0205],
  [19.914, 50.0528],
  [19.9295, 50.0536],
  [19.9363, 50.0482],
  [19.9467, 50.0464],
  [19.953, 50.0487],
  [19.9607, 50.0524],
  [19.987, 50.0528],
  [20.022, 50.0545],
  // Warszawa
  [20.9505, 52.3072],
  [20.9756, 52.288],
  [21.0106, 52.2611],
  [21.0225, 52.2484],
  [21.0335, 52.2421],
  [21.0415, 52.236],
  [21.0565, 52.2255],
  [21.0935, 52.2148],
  // Sandomierz, Puławy, Płock, Włocławek, Toruń, Grudziądz, Tczew
  [21.7525, 50.6715],
  [21.9435, 51.4205],
  [19.6835, 52.5393],
  [19.0745, 52.6585],
  [18.599, 53.006],
  [18.7355, 53.475],
  [18.806, 54.0935],
  // Przemyśl
  [22.772, 49.7835],
  // Opole, Wrocław, Słubice, Szczecin
  [17.917, 50.666],
  [17.0527, 51.1095],
  [14.556, 52.3483],
  [14.5625, 53.4245],
  // Poznań, Gorzów Wielkopolski
  [16.9463, 52.4024],
  [16.9482, 52.411],
  [15.2385, 52.7305],
];

/** What the list of places spells otherwise than Poles do. */
export const polishNames: Readonly<Record<string, string>> = {
  Warsaw: 'Warszawa',
  'Bielsko-Biala': 'Bielsko-Biała',
};

/**
 * Longitude comes first, as in Point. placesOf spreads the tuple and puts a rank behind it, so the
 * order must stay that of the first three items of Place: ['Wilda', 16.923, 52.388] becomes
 * ['Wilda', 16.923, 52.388, 8], and Berlin ends in 1. Such entries get no reach, and their
 * coordinates go out as written, without the rounding to four decimals that towns from the list
 * get. A name is no key: 'Stare Miasto' and 'Śródmieście' stand here for several towns, told apart
 * by their coordinates alone.
 */
type Named = readonly [name: string, longitude: number, latitude: number];

/** Parts of large towns that the list of places lacks. */
export const districts: readonly Named[] = [
  ['Stare Miasto', 19.937, 50.0615],
  ['Kazimierz', 19.9455, 50.0515],
  ['Podgórze', 19.957, 50.0405],
  ['Zabłocie', 19.9655, 50.0475],
  ['Dębniki', 19.917, 50.0445],
  ['Zwierzyniec', 19.895, 50.0565],
  ['Krowodrza', 19.918, 50.0745],
  ['Bronowice', 19.884, 50.0815],
  ['Grzegórzki', 19.9635, 50.0595],
  ['Prądnik Biały', 19.925, 50.094],
  ['Prądnik Czerwony', 19.972, 50.086],
  ['Czyżyny', 20.008, 50.0705],
  ['Nowa Huta', 20.0375, 50.0725],
  ['Mistrzejowice', 20.012, 50.095],
  ['Płaszów', 19.978, 50.038],
  ['Prokocim', 20.002, 50.021],
  ['Bieżanów', 20.035, 50.022],
  ['Ruczaj', 19.903, 50.024],
  ['Łagiewniki', 19.9335, 50.0255],
  ['Borek Fałęcki', 19.927, 50.011],
  ['Swoszowice', 19.945, 49.992],

  ['Stare Miasto', 16.934, 52.4085],
  ['Jeżyce', 16.897, 52.416],
  ['Łazarz', 16.903, 52.396],
  ['Grunwald', 16.878, 52.398],
  ['Wilda', 16.923, 52.388],
  ['Rataje', 16.958, 52.391],
  ['Winogrady', 16.935, 52.433],
  ['Piątkowo', 16.914, 52.461],
  ['Naramowice', 16.953, 52.456],
  ['Dębiec', 16.91, 52.366],

  ['Śródmieście', 19.458, 51.771],
  ['Bałuty', 19.43, 51.797],
  ['Widzew', 19.53, 51.763],
  ['Górna', 19.465, 51.735],
  ['Polesie', 19.42, 51.76],
  ['Retkinia', 19.398, 51.746],
  ['Radogoszcz', 19.433, 51.818],

  ['Śródmieście', 18.65, 54.35],
  ['Wrzeszcz', 18.606, 54.38],
  ['Oliwa', 18.563, 54.411],
  ['Przymorze', 18.59, 54.41],
  ['Zaspa', 18.603, 54.396],
  ['Nowy Port', 18.668, 54.401],
  ['Chełm', 18.625, 54.334],
  ['Orunia', 18.64, 54.32],
  ['Osowa', 18.47, 54.427],
  ['Stogi', 18.7, 54.37],

  ['Śródmieście', 18.53, 54.515],
  ['Orłowo', 18.555, 54.48],
  ['Chylonia', 18.47, 54.542],
  ['Oksywie', 18.545, 54.545],
  ['Witomino', 18.51, 54.505],

  ['Śródmieście', 14.553, 53.43],
  ['Pogodno', 14.51, 53.442],
  ['Niebuszewo', 14.548, 53.452],
  ['Gumieńce', 14.5, 53.412],
  ['Warszewo', 14.535, 53.47],
  ['Dąbie', 14.67, 53.397],

  ['Śródmieście', 22.56, 51.248],
  ['Czuby', 22.52, 51.228],
  ['Czechów', 22.54, 51.268],
  ['Kalinowszczyzna', 22.59, 51.257],
  ['Bronowice', 22.595, 51.237],

  ['Śródmieście', 19.02, 50.259],
  ['Ligota', 18.975, 50.227],
  ['Brynów', 18.998, 50.235],
  ['Bogucice', 19.04, 50.268],
  ['Giszowiec', 19.075, 50.225],
  ['Szopienice', 19.095, 50.262],

  ['Śródmieście', 18.005, 53.125],
  ['Szwederowo', 17.995, 53.108],
  ['Wyżyny', 18.05, 53.103],
  ['Bartodzieje', 18.045, 53.127],
  ['Osowa Góra', 17.905, 53.142],
];

/** Large towns around Poland, as Poles call them. */
export const townsAbroad: readonly Named[] = [
  ['Berlin', 13.405, 52.52],
  ['Praga', 14.42, 50.088],
  ['Wiedeń', 16.372, 48.208],
  ['Bratysława', 17.11, 48.148],
  ['Budapeszt', 19.04, 47.498],
  ['Wilno', 25.28, 54.687],
  ['Królewiec', 20.51, 54.71],
  ['Mińsk', 27.56, 53.9],
  ['Lwów', 24.03, 49.84],
  ['Kijów', 30.52, 50.45],
  ['Ryga', 24.106, 56.95],
  ['Kopenhaga', 12.568, 55.676],
  ['Sztokholm', 18.07, 59.33],
  ['Hamburg', 9.99, 53.55],
  ['Monachium', 11.576, 48.137],
];

/** The same, seen from nearer. */
export const smallerTownsAbroad: readonly Named[] = [
  ['Drezno', 13.738, 51.05],
  ['Lipsk', 12.37, 51.34],
  ['Chociebuż', 14.33, 51.76],
  ['Brno', 16.608, 49.195],
  ['Ostrawa', 18.29, 49.835],
  ['Ołomuniec', 17.251, 49.594],
  ['Żylina', 18.74, 49.223],
  ['Koszyce', 21.258, 48.716],
  ['Brześć', 23.69, 52.098],
  ['Grodno', 23.83, 53.678],
  ['Kowno', 23.9, 54.9],
  ['Łuck', 25.325, 50.747],
];
