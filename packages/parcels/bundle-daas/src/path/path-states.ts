import type {PathData, PointTarget} from '@lmco/smodule-daas-select-address';
import {t} from '../texts';

/** When a courier can come. */
export type Slot = {
  readonly id: string;
  readonly title: string;
  readonly displayText: string;
  /** What the way costs then, and how long it takes. */
  readonly pathData?: PathData;
  /** Moments, as the service writes them. */
  readonly pickupAt?: string | undefined;
  readonly deliveryAt?: string | undefined;
};

export type PathState =
  /** A point is missing. */
  | {readonly status: 'idle'}
  | {readonly status: 'loading'}
  /** "refreshing" is valid, and being asked again. */
  | {readonly status: 'valid' | 'refreshing'; readonly slots: readonly Slot[]}
  | {
      readonly status: 'invalid';
      readonly error: string;
      readonly errorShort: string;
      /** The end that no courier comes to. */
      readonly target?: PointTarget;
    };

export const ASAP: Slot = {id: 'ASAP', title: 'Быстро', displayText: '5-15 минут'};

const invalid = (error = '', errorShort = error) => ({status: 'invalid', error, errorShort}) as const;

export const pathStates = {
  idle: (): PathState => ({status: 'idle'}),
  loading: (): PathState => ({status: 'loading'}),
  valid: (slots: readonly Slot[]): PathState => ({status: 'valid', slots}),
  validAsap: (fields: Partial<Slot> = {}): PathState => ({status: 'valid', slots: [{...ASAP, ...fields}]}),
  invalidNoSlots: (): PathState => invalid(t('errors.invalidNoSlots')),
  invalidZone: (target?: PointTarget): PathState => ({...invalid(t('errors.invalidZone')), target}),
  invalidPathDistance: (distance: string): PathState =>
    invalid(t('errors.invalidPath', {distance}), t('errors.invalidPathShort', {distance})),
};

export const isReady = ({status}: PathState): boolean => status === 'valid' || status === 'refreshing';
