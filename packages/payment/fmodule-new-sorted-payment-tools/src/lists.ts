/** -1 for an id that is no text, and for one that nobody has. */
export const findIndexById = (items: readonly {readonly id?: unknown}[], id: unknown): number =>
  typeof id === 'string' ? items.findIndex(item => item.id === id) : -1;

/** An empty text makes no badge. */
export const findItemWithBadge = <Item extends {readonly badges?: readonly {readonly text: string}[]}>(
  items: readonly Item[],
): Item | undefined => items.find(({badges}) => badges?.some(({text}) => text !== ''));
