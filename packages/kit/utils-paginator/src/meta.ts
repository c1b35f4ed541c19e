export type OffsetMeta = {readonly offset: number};

/** Answers that are paged by an offset say so where the others number their pages. */
export const isOffsetMeta = (meta: object): meta is OffsetMeta => 'offset' in meta;
