import type {Line} from './geometry';

/** A spatial index that finds things near a shape without checking the whole town. */
export const createGrid = <T>(cell: number) => {
  const cells = new Map<number, T[]>();

  /** Visits the cells that a shape touches until `enough` returns `true`. */
  const visit = (shape: Line, margin: number, enough: (key: number) => boolean): boolean => {
    let [west, south, east, north] = [Infinity, Infinity, -Infinity, -Infinity];
    for (const [x, y] of shape) {
      west = Math.min(west, x);
      east = Math.max(east, x);
      south = Math.min(south, y);
      north = Math.max(north, y);
    }
    const last = [Math.floor((east + margin) / cell), Math.floor((north + margin) / cell)] as const;
    for (let x = Math.floor((west - margin) / cell); x <= last[0]; x++) {
      for (let y = Math.floor((south - margin) / cell); y <= last[1]; y++) {
        if (enough(x * 10_000 + y)) return true;
      }
    }
    return false;
  };

  return {
    add: (shape: Line, item: T) =>
      void visit(shape, 0, key => {
        const there = cells.get(key);
        if (there) there.push(item);
        else cells.set(key, [item]);
        return false;
      }),
    /** Whether any item within this many metres passes the test. The same item may be tested twice. */
    hasNear: (shape: Line, margin: number, isSuch: (item: T) => boolean): boolean =>
      visit(shape, margin, key => cells.get(key)?.some(isSuch) ?? false),
  };
};
