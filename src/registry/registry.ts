import type { JsonMap } from './json.ts';
import type { RecordClass, RecordInstance } from './record.ts';

/**
 * The application's registered classes. Records register themselves by their declaration, blocs and
 * services by a static `registeredName`; everything else is read off the class.
 */
export interface RegisteredClass {
  readonly simpleName: string;
  readonly qualifiedName: string;
  /** Members by name, with how many arguments a call takes. */
  readonly members: ReadonlyMap<string, number>;
  createInstance(constructorName: '' | 'fromJson', args: unknown[]): object;
}

type AnyClass = new () => object;

/** By exact class: a subclass of a registered class is not registered through it. */
export function isRegistered(type: AnyClass): boolean {
  if (Object.hasOwn(type, 'registeredName')) return !Object.hasOwn(type, 'schema');
  const base = Object.getPrototypeOf(type);
  return base !== null && Object.hasOwn(base, 'registeredName') && Object.hasOwn(base, 'schema');
}

export function entryOf(type: AnyClass): RegisteredClass {
  if (!isRegistered(type)) throw new TypeError(`${type.name} is not registered.`);
  return {
    simpleName: type.name,
    qualifiedName: (type as RecordClass).registeredName,
    members: membersOf(type),
    createInstance: (constructorName, args) => createInstance(type, constructorName, args),
  };
}

export function invokeToJson(object: object): JsonMap {
  const type = object.constructor as AnyClass;
  if (!isRegistered(type) || !('toJson' in object)) throw new TypeError(`${type.name} has no JSON form.`);
  return (object as RecordInstance).toJson();
}

function createInstance(type: AnyClass, constructorName: '' | 'fromJson', args: unknown[]): object {
  if (constructorName === '' && args.length === 0) return new type();
  if (constructorName === 'fromJson' && args.length === 1 && 'fromJson' in type) {
    return (type.fromJson as (json: unknown) => object)(args[0]);
  }
  throw new TypeError(`${type.name} has no constructor "${constructorName}" for ${args.length} arguments.`);
}

function membersOf(type: AnyClass): Map<string, number> {
  const members = new Map<string, number>();
  for (const { name } of (type as Partial<RecordClass>).schema?.fields ?? []) members.set(name, 0);
  for (let level = type.prototype; level !== Object.prototype; level = Object.getPrototypeOf(level)) {
    for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(level))) {
      const argumentCount = typeof value === 'function' ? value.length : 0;
      if (name !== 'constructor' && !members.has(name)) members.set(name, argumentCount);
    }
  }
  return members;
}
