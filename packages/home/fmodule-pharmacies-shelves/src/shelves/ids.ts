import type {AnswerType} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {Pharmacy, ProductsShelf, State} from './state';

export type ShelvesFlags = {
  readonly shelves: readonly ProductsShelf[];
  /** Receives the pharmacy of a shelf, and opens it. */
  readonly selectPharmacy: {readonly moduleId: string; readonly resultMsg: AnswerType<Pharmacy>};
};

export const pharmaciesShelves = multiModule<Msg, State, ShelvesFlags>('fmodule-pharmacies-shelves');
export const definitionId = pharmaciesShelves.moduleId;
