import type {ExcludeFromTabOrder} from './copies.types';

/** On phones the keyboard doesn't reach hidden elements. */
export const excludeFromTabOrder: ExcludeFromTabOrder = () => {};
