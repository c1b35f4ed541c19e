import {regEffect} from '@lmco/core-runtime';
import {DGisService} from '@lmco/utils-map';
import {mapEffects} from './map-effects';

regEffect(mapEffects.moveToPoint, ({data: {id, point, scale}}) =>
  DGisService.shared.moveToPoint(id, point, {scale}),
);
