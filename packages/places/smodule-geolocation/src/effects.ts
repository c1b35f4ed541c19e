import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {LocationAccess, PositionResult} from './position.types';

export type PositionCheck = {
  /** The point that was asked about: an older answer is told by it. */
  readonly address: Point;
  readonly position: PositionResult;
  /** In metres; null where the position isn't known. */
  readonly distance: number | null;
  readonly isInRadius: boolean | null;
};

export type PositionCheckRequest = {
  readonly address: Point;
  readonly maxDistance: number;
  readonly resultMsg: AnswerType<PositionCheck>;
};

export const effects = e.effects(
  {
    currentPosition: e.payload<{readonly resultMsg: AnswerType<PositionResult>}>(),
    knownPosition: e.payload<{readonly resultMsg: AnswerType<PositionResult>}>(),
    checkPositionInRadius: e.payload<PositionCheckRequest>(),
    requestAccess: e.payload<{readonly resultMsg: AnswerType<LocationAccess>}>(),
  },
  'smodule-geolocation',
);

export const makeCurrentPositionEffect = effects.currentPosition;
/** The position where the app may read it already; nobody is asked. */
export const makeKnownPositionEffect = effects.knownPosition;
export const makeCheckPositionInRadiusEffect = effects.checkPositionInRadius;
/** Asks the customer for the position where they haven't answered yet. */
export const makeRequestAccessEffect = effects.requestAccess;
