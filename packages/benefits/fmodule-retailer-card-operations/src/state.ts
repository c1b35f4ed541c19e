import type {RetailerLoyalty} from '@lmco/smodule-retailer-loyalties';
import type {ProgrammeInfo} from './server';

export type State = {
  /** "GUEST": cards belong to customers. "CARD_ADDED" and "CARD_ADD_ERROR" are loaded too. */
  readonly type: 'GUEST' | 'LOADING' | 'ERROR' | 'LOADED' | 'CARD_ADDED' | 'CARD_ADD_ERROR';
  readonly retailer: RetailerLoyalty | null;
  readonly info: ProgrammeInfo | null;
  /** The customer knew of the card before they came here. */
  readonly wasOffered?: boolean;
  /** A card is being added or removed. */
  readonly isProcessing: boolean;
  /** By which the shop finds cards, as it is shown. */
  readonly phone: string;
  /** Why the card couldn't be added. */
  readonly problem: string;
};

export const isLoadedState = ({type}: State): boolean =>
  type === 'LOADED' || type === 'CARD_ADDED' || type === 'CARD_ADD_ERROR';
