import type { BankApp } from '../core.ts';
import { departments, machines } from '../data/points.ts';
import { listAnswer } from '../query.ts';

/** Where customers find the bank; also before they log in. */
export function pointRoutes(app: BankApp): void {
  app.get('/restapi/departments', (c) => listAnswer('departments', departments, c.var.record.query));
  app.get('/restapi/atms', (c) => listAnswer('atms', machines, c.var.record.query));
}
