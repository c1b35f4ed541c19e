import {availableParallelism} from 'node:os';

/** Journeys mostly wait: the machine carries as many at once as it has cores. */
export const PLACES = Math.max(2, availableParallelism());

let free = PLACES;
const queue: {count: number; begin: () => void}[] = [];

const beginNext = () => {
  for (let next = queue[0]; next && next.count <= free; next = queue[0]) {
    free -= next.count;
    queue.shift();
    next.begin();
  }
};

/** All kinds of tests run side by side, in the order in which they come: one that keeps several cores busy takes as many places. */
export const inPlaces = async <T>(count: number, work: () => Promise<T>): Promise<T> => {
  const taken = Math.min(count, PLACES);
  await new Promise<void>(begin => {
    queue.push({count: taken, begin});
    beginNext();
  });
  try {
    return await work();
  } finally {
    free += taken;
    beginNext();
  }
};
