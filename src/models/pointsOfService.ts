import { decimal, int, listOf, nested, oneOf, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';

/** "altogether" is the filter for both kinds; no point has it. */
const pokTypes = ['atm', 'department', 'altogether'] as const;
export type PokType = (typeof pokTypes)[number];

export class Atm extends record('models_atm.AtmModel', {
  atmId: text,
  atmBank: text,
  atmCity: text,
  atmZipCode: text,
  atmStreet: text,
  atmPlace: text,
  atmBankDepartment: text,
  latitude: text,
  longitude: text,
}) {}

export class AtmListResponse extends record('models_atm.AtmListModel', {
  ...listFields,
  atms: listOf(nested(() => Atm)),
}) {}

export class Department extends record('models_department.DepartmentModel', {
  departmentId: int,
  name: text,
  email: text,
  fax: text,
  place: text,
  departmentNumber: text,
  phone: text,
  street: text,
  type: text,
  latitude: text,
  longitude: text,
}) {}

export class DepartmentListResponse extends record('models_department.DepartmentListModel', {
  ...listFields,
  departments: listOf(nested(() => Department)),
}) {}

/** A branch or an ATM on the map. */
export class PointOfService extends record('models_pok.PokModel', {
  /** A running number of the application's own: branches and ATMs have ids that may be equal. */
  id: int,
  atmId: text,
  departmentId: int,
  name: text,
  city: text,
  zipCode: text,
  street: text,
  place: text,
  department: text,
  phone: text,
  email: text,
  fax: text,
  latitude: decimal,
  longitude: decimal,
  /** Kilometres from the customer. */
  distance: decimal,
  pokType: oneOf(pokTypes),
}) {
  static fromAtm(atm: Atm, id: number): PointOfService {
    return new PointOfService({
      id,
      atmId: atm.atmId,
      name: atm.atmBank,
      city: atm.atmCity,
      zipCode: atm.atmZipCode,
      street: atm.atmStreet,
      place: atm.atmPlace,
      department: atm.atmBankDepartment,
      latitude: coordinate(atm.latitude),
      longitude: coordinate(atm.longitude),
      pokType: 'atm',
    });
  }

  static fromDepartment(branch: Department, id: number): PointOfService {
    const { departmentId, name, street, place, departmentNumber: department, phone, email, fax } = branch;
    const latitude = coordinate(branch.latitude);
    const longitude = coordinate(branch.longitude);
    const contact = { phone, email, fax };
    const where = { street, place, department, latitude, longitude };
    return new PointOfService({ id, departmentId, name, ...where, ...contact, pokType: 'department' });
  }
}

/** Banks write "52,2297" as well as "52.2297"; a text that is no number gives no position. */
function coordinate(written: string | null): number | null {
  const value = Number(written?.replace(',', '.') || Number.NaN);
  return Number.isFinite(value) ? value : null;
}
