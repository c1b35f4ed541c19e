/** Returns the stores that only one of the maps contains, or that differ between the maps. */
export const getChangedStores = <Id, Value>(
  before: ReadonlyMap<Id, Value>,
  after: ReadonlyMap<Id, Value>,
): readonly Id[] =>
  [...new Set([...before.keys(), ...after.keys()])].filter(
    id => before.has(id) !== after.has(id) || before.get(id) !== after.get(id),
  );
