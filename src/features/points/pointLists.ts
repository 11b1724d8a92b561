import { fetchAtms, fetchDepartments } from '../../api/pointsOfService.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import { appContext } from '../../core/appContext.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { appStorage, StorageKey } from '../../core/storage.ts';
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
  /** Both are missing when nobody knows where the customer is. */
  readonly nearestPoint: PointOfService | null;
  readonly nearbyCount: number | null;
}

export async function loadBranchRecords(): Promise<readonly Department[]> {
  const request = fetchDepartments(appContext().firstAuthToken);
  const answer = await keptOrFetched(StorageKey.DEPARTMENTS, DepartmentListResponse, request);
  return (answer?.departments ?? []).filter((branch) => branch !== null);
}

export async function loadAtmRecords(): Promise<readonly Atm[]> {
  const request = fetchAtms(appContext().firstAuthToken);
  const answer = await keptOrFetched(StorageKey.ATMS, AtmListResponse, request);
  return (answer?.atms ?? []).filter((atm) => atm !== null);
}

/** The phone keeps the lists until the bank says that they have changed. */
async function keptOrFetched<T extends object>(
  key: string,
  type: new () => T,
  request: RestRequest<T>,
): Promise<T | null> {
  const kept = (await appStorage.read(key, type)) as T | null;
  if (kept) return kept;
  const { data, rawText, isNoContent } = await send(request);
  if (isNoContent) return null;
  if (!data) throw new AnswerError('The answer cannot be read.');
  await appStorage.write(key, rawText);
  return data;
}

/** Those without a position are left out; one that cannot be read keeps a point off the map, but in the lists. */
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
