import {multiModule} from '@lmco/core-runtime';
import type {Shelf} from '@lmco/smodule-shelves';
import type {Msg} from './messages';
import type {State} from './state';

export type PersonalProductsFlags = {
  readonly shelfCode: string;
  /** Where the shelf stands; absent on the main page. */
  readonly source?: 'goals_modal' | 'store_filter' | undefined;
  readonly shelfInfo?: Pick<Shelf, 'code' | 'title'> | undefined;
};

/** From these shelves goods may go into an order that the customer collects. */
export const whiteListDepartmentTypes: readonly string[] = ['pulse_pick_up'];

/** One instance for each shelf. */
export const personalProducts = multiModule<Msg, State, PersonalProductsFlags>('fmodule-personal-products');
export const definitionId = personalProducts.moduleId;
