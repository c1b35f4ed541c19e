import {multiModule} from '@lmco/core-runtime';
import type {Shelf} from '@lmco/smodule-shelves';
import type {Msg} from './messages';
import type {State} from './state';

export type PersonalProductsFlags = {
  readonly shelfCode: string;
  /** Where the shelf is shown. `undefined` on the main screen. */
  readonly source?: 'goals_modal' | 'store_filter' | undefined;
  readonly shelfInfo?: Pick<Shelf, 'code' | 'title'> | undefined;
};

/** Shelves whose products can be added to a pickup order. */
export const whiteListDepartmentTypes: readonly string[] = ['pulse_pick_up'];

/** One instance for each shelf. */
export const personalProducts = multiModule<Msg, State, PersonalProductsFlags>('fmodule-personal-products');
export const definitionId = personalProducts.moduleId;
