import {e} from '@lmco/core-runtime';
import type {MeasuredPage} from './messages';

const effects = e.effects(
  {
    /** Measures the cards of a page, and answers with `redesignTypesReceived`. */
    calculateChunksTypes: e.payload<MeasuredPage>(),
  },
  'fmodule-products-list',
);

export const {calculateChunksTypes} = effects;
