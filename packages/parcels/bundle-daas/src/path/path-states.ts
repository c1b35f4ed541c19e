import type {PathData, PointTarget} from '@lmco/smodule-daas-select-address';
import {t} from '../texts';

/** A time when a courier can come. */
export type Slot = {
  readonly id: string;
  readonly title: string;
  readonly displayText: string;
  /** Price and duration for this slot. */
  readonly pathData?: PathData;
  /** Timestamps in the format of the server. */
  readonly pickupAt?: string | undefined;
  readonly deliveryAt?: string | undefined;
};

export type PathState =
  /** A point is missing. */
  | {readonly status: 'idle'}
  | {readonly status: 'loading'}
  /** "refreshing": the slots are valid and being reloaded. */
  | {readonly status: 'valid' | 'refreshing'; readonly slots: readonly Slot[]}
  | {
      readonly status: 'invalid';
      readonly error: string;
      readonly errorShort: string;
      /** The point that is outside the delivery zone. */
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
