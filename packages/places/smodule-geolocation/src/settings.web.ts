import {noop} from '@lmco/core-utils';
import type {LocationSettings} from './settings.types';

export const canOpenLocationSetting: LocationSettings['canOpenLocationSetting'] = false;
export const openLocationSetting: LocationSettings['openLocationSetting'] = noop;
