import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';

export const restaurantsAvailability = lateModule<Msg, null>('restaurants-availability', 'smodule');
export const {moduleId: restaurantsAvailabilityModuleId, id: restaurantsAvailabilityInstanceModuleId} =
  restaurantsAvailability;
