import type {RowChanges} from '@lmco/dsgn-sstm/tab-views';

type Row = {readonly uniqId: string};

const idsOf = (rows: readonly Row[]) => new Set(rows.map(({uniqId}) => uniqId));

/** Returns which rows were added to a list and removed from it. */
export const findChanges = (before: readonly Row[], now: readonly Row[]): RowChanges => {
  const [known, left] = [idsOf(before), idsOf(now)];
  return {
    added: [...left].filter(id => !known.has(id)),
    removed: [...known].filter(id => !left.has(id)),
  };
};
