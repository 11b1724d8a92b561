import { fetchAtms, fetchDepartments } from '../../api/pointsOfService.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import { appContext } from '../../core/appContext.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { appStorage, StorageKey } from '../../core/storage.ts';
import type { PagedListResponse } from '../../models/list.ts';
import {
  type Atm,
  AtmListResponse,
  type Department,
  DepartmentListResponse,
  PointOfService,
} from '../../models/pointsOfService.ts';
import type { Location } from '../../platform/geolocator.ts';
import { distanceKm } from './distance.ts';

/** Within so many kilometres a point is near. */
const nearby = 5;

/** Branches and cash machines, the nearest first. */
export interface ProcessedPoints {
  readonly branchPoints: readonly PointOfService[];
  readonly atmPoints: readonly PointOfService[];
  readonly allPoints: readonly PointOfService[];
  /** The nearest point and the count are missing when nobody knows where the customer is. */
  readonly nearestPoint: PointOfService | null;
  readonly nearbyCount: number | null;
}

export const loadBranchRecords = (): Promise<readonly Department[]> =>
  keptOrFetched(
    StorageKey.DEPARTMENTS,
    DepartmentListResponse,
    fetchDepartments(appContext().firstAuthToken),
    ({ departments }) => departments,
  );

export const loadAtmRecords = (): Promise<readonly Atm[]> =>
  keptOrFetched(StorageKey.ATMS, AtmListResponse, fetchAtms(appContext().firstAuthToken), ({ atms }) => atms);

/** The phone keeps the lists until the bank says that they have changed. */
async function keptOrFetched<T extends PagedListResponse, P>(
  key: string,
  type: new () => T,
  request: RestRequest<T>,
  rowsOf: (answer: T) => (P | null)[] | null,
): Promise<P[]> {
  const pointsOf = (answer: T | null) =>
    answer && (rowsOf(answer) ?? (answer.count === 0 ? [] : null))?.filter((point) => point !== null);
  const kept = pointsOf((await appStorage.read(key, type)) as T | null);
  if (kept) return kept;
  const { data, rawText, isNoContent } = await send(request);
  if (isNoContent) return [];
  const points = pointsOf(data);
  if (!points) throw new AnswerError('The answer holds no points.');
  await appStorage.write(key, rawText);
  return points;
}

/** Leaves out points without a position. One whose position cannot be read is not on the map, but in the lists. */
export function processPoints(
  branches: readonly Department[],
  atms: readonly Atm[],
  device: Location | null,
): ProcessedPoints {
  const isSomewhere = ({ latitude, longitude }: Atm | Department) => latitude !== null && longitude !== null;
  const machines = atms.filter(isSomewhere);
  const atmPoints = machines.map(PointOfService.fromAtm);
  const branchPoints = branches
    .filter(isSomewhere)
    .map((branch, i) => PointOfService.fromDepartment(branch, machines.length + i));
  if (device) for (const points of [atmPoints, branchPoints]) sortFrom(device, points);
  const allPoints = [...branchPoints, ...atmPoints];
  return {
    branchPoints,
    atmPoints,
    allPoints,
    nearestPoint: device && nearer(atmPoints[0], branchPoints[0]),
    nearbyCount: device && allPoints.filter(({ distance }) => (distance ?? 0) <= nearby).length,
  };
}

function sortFrom(device: Location, points: PointOfService[]): void {
  for (const point of points) {
    const location = locationOf(point);
    if (location) point.distance = distanceKm(device, location);
  }
  const far = Number.POSITIVE_INFINITY;
  points.sort((one, other) => (one.distance ?? far) - (other.distance ?? far) || 0);
}

function nearer(atm: PointOfService | undefined, branch: PointOfService | undefined): PointOfService | null {
  const isBranch = (atm?.distance ?? 0) > (branch?.distance ?? 0);
  return (isBranch ? branch : atm) ?? null;
}

export function locationOf({ latitude, longitude }: PointOfService): Location | null {
  return latitude === null || longitude === null ? null : { latitude, longitude };
}
