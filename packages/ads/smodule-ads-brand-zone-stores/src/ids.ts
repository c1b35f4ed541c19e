import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

/** Started by the screen of a store. Until then, lists of stores send no requests for brand zones. */
export const brandZoneStores = lateModule<Msg, PublicState, undefined, State>(
  'ads-brand-zone-stores',
  'smodule',
);
export const instanceModuleId = brandZoneStores.id;
