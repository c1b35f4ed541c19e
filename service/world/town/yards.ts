import {between, distanceBetween, edgesOf, isInside, type Line, roundCorners, type Spot} from './geometry';
import {blockArea, grounds, parks, streets} from './streets';

/** Returns the part of an area that is at least this many metres to the left of a line. */
const partLeftOf = (area: Line, a: Spot, b: Spot, metres: number): Line => {
  const length = distanceBetween(a, b);
  const left = ([x, y]: Spot) => ((b[0] - a[0]) * (y - a[1]) - (b[1] - a[1]) * (x - a[0])) / length - metres;
  return edgesOf(area).flatMap(([from, to]) => {
    const [here, there] = [left(from), left(to)];
    const edge = here >= 0 !== there >= 0 ? [between(from, to, here / (here - there))] : [];
    return here >= 0 ? [from, ...edge] : edge;
  });
};

const sizeOf = (area: Line) =>
  Math.abs(edgesOf(area).reduce((sum, [[ax, ay], [bx, by]]) => sum + ax * by - bx * ay, 0)) / 2;

/** Returns the green yards in the middle of the blocks. */
export const yards = (): Line[] =>
  grounds.flatMap(ground => {
    const inset = {dense: 40, slabs: 46, gardens: 11, halls: 0}[ground.building];
    if (inset === 0) return [];
    return ground.columns.slice(1).flatMap((_, column) =>
      ground.rows.slice(1).flatMap((_, row): Line[] => {
        const area = blockArea(ground, [column, row], [column, row], inset);
        const middle = between(area[0]!, area[8]!, 0.5);
        if (parks.some(park => isInside(middle, park.area))) return [];
        // A street through a block divides its yard.
        const cuts = streets.flatMap(({line}) => {
          const inside = line.filter(spot => isInside(spot, area));
          return inside.length > 1 ? [[inside[0]!, inside.at(-1)!] as const] : [];
        });
        return cuts
          .reduce<Line[]>(
            (areas, [a, b]) =>
              areas.flatMap(one => [partLeftOf(one, a, b, inset), partLeftOf(one, b, a, inset)]),
            [area],
          )
          .filter(one => one.length > 2 && sizeOf(one) > 700)
          .map(one => roundCorners(one, 0.2));
      }),
    );
  });
