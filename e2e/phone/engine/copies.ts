import type {Foreign, Realm} from './realm';

/** Creates a copy of a value in the given engine. */
export type Make = (realm: Realm) => Foreign;

/**
 * Values that are passed between the two engines of a phone. The app gets only references, each of which can
 * create the value in either engine.
 */
export const createCopies = (hidden: WeakMap<object, unknown>) => {
  const makes = hidden as WeakMap<object, Make>;

  const makeOf = (ref: Foreign): Make => {
    if (ref === undefined) return () => undefined;
    const make = Object(ref) === ref ? makes.get(ref) : undefined;
    // The same is true on a phone: a function that isn't a worklet can't be called there.
    if (!make)
      throw new Error(
        `[Worklets] Only worklets and plain data can be passed to the UI thread: ${String(ref)}`,
      );
    return make;
  };

  const newObject = (realm: Realm, keys: readonly string[], values: readonly unknown[]): object => {
    const made = realm.object();
    for (const [index, key] of keys.entries()) made[key] = values[index];
    return made;
  };

  const refer = (realm: Realm, make: Make): object => {
    const ref = newObject(realm, [], []);
    makes.set(ref, make);
    return ref;
  };

  /** Creates only one copy in each engine. */
  const once = (make: Make): Make => {
    const made = new Map<Realm, unknown>();
    return realm => {
      if (!made.has(realm)) made.set(realm, make(realm));
      return made.get(realm);
    };
  };

  const objectOf = (value: Record<string, unknown>, source: object = value): Make => {
    const keys = Object.keys(value);
    const fields = keys.map(key => makeOf(value[key]));
    const behind = makes.get(source);
    return realm => {
      const made = newObject(
        realm,
        keys,
        fields.map(make => make(realm)),
      );
      // Copies of a view's wrapper still refer to the same view.
      if (behind) makes.set(made, behind);
      return made;
    };
  };

  const arrayOf = (values: Iterable<unknown>): Make => {
    const items = Array.from(values, makeOf);
    return realm => realm.array(items.map(make => make(realm)));
  };

  return {makeOf, newObject, refer, once, objectOf, arrayOf};
};

export type Copies = ReturnType<typeof createCopies>;
