import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

/** The page of a store starts it: until then lists of stores ask the service nothing. */
export const brandZoneStores = lateModule<Msg, PublicState, undefined, State>(
  'ads-brand-zone-stores',
  'smodule',
);
export const instanceModuleId = brandZoneStores.id;
