import {regEffect} from '@lmco/core-runtime';
import {openLocationSetting} from '@lmco/smodule-geolocation';
import {DGisService} from '@lmco/utils-map';
import {effects} from './effects';

regEffect(effects.MoveToPoints, ({data: {id, point}}) => DGisService.shared.moveToPoint(id, point));
regEffect(effects.ShowPoints, ({data: {id, points}}) => DGisService.shared.moveToPoints(id, points));
regEffect(effects.OpenLocationSettings, () => openLocationSetting());
