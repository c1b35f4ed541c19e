/** Returns -1 if the ID isn't a string, or if no item has it. */
export const findIndexById = (items: readonly {readonly id?: unknown}[], id: unknown): number =>
  typeof id === 'string' ? items.findIndex(item => item.id === id) : -1;

/** Badges with an empty text don't count. */
export const findItemWithBadge = <Item extends {readonly badges?: readonly {readonly text: string}[]}>(
  items: readonly Item[],
): Item | undefined => items.find(({badges}) => badges?.some(({text}) => text !== ''));
