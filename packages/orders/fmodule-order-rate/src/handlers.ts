import {regEffect} from '@lmco/core-runtime';
import {DGisService} from '@lmco/utils-map';
import {effects} from './effects';

regEffect(effects.MoveToPoints, ({data: {id, points, paddings, scale}}) =>
  DGisService.shared.moveToPoints(id, points, paddings, scale),
);
