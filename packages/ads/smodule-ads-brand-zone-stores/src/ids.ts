import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

/** Runs from the first list of stores on. */
export const brandZoneStores = lateModule<Msg, PublicState, undefined, State>(
  'ads-brand-zone-stores',
  'smodule',
);
export const instanceModuleId = brandZoneStores.id;
