import {e} from '@lmco/core-runtime';
import type {MeasuredPage} from './messages';

const effects = e.effects(
  {
    /** Finds out how high the cards of a page will be, and answers with `redesignTypesReceived`. */
    calculateChunksTypes: e.payload<MeasuredPage>(),
  },
  'fmodule-products-list',
);

export const {calculateChunksTypes} = effects;
