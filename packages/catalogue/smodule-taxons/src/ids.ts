import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State, TaxonsHolderState} from './state';

export const taxons = lateModule<Msg, TaxonsHolderState, undefined, State>('taxons', 'smodule');
export const {moduleId, id: instId, spawn: spawnTaxons} = taxons;
