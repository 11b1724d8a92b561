export type Changes = Record<string, object | null>;

/**
 * Rows that the bank makes anew at each start, with what the customer changed laid over them:
 * only his changes are kept in the bank's file.
 */
export class Table<T extends object> {
  private readonly rows = new Map<string, T>();

  constructor(
    readonly key: keyof T & string,
    made: Iterable<T>,
    private readonly changes: Changes,
  ) {
    for (const row of made) this.rows.set(this.idOf(row), row);
    for (const [id, row] of Object.entries(changes)) {
      if (row) this.rows.set(id, row as T);
      else this.rows.delete(id);
    }
  }

  private idOf(row: T): string {
    return String(row[this.key]);
  }

  all(): T[] {
    return [...this.rows.values()];
  }

  get(id: unknown): T | undefined {
    return this.rows.get(String(id));
  }

  put(row: T): T {
    this.rows.set(this.idOf(row), row);
    this.changes[this.idOf(row)] = row;
    return row;
  }

  change(id: unknown, values: Partial<T>): T | undefined {
    const row = this.get(id);
    return row && this.put({ ...row, ...values });
  }

  remove(id: unknown): void {
    this.rows.delete(String(id));
    this.changes[String(id)] = null;
  }
}
