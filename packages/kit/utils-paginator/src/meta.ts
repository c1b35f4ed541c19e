export type OffsetMeta = {readonly offset: number};

/** Whether the response uses offset pagination. Other responses have page numbers instead. */
export const isOffsetMeta = (meta: object): meta is OffsetMeta => 'offset' in meta;
