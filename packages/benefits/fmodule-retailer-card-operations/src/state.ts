import type {RetailerLoyalty} from '@lmco/smodule-retailer-loyalties';
import type {ProgrammeInfo} from './server';

export type State = {
  /**
   * "GUEST": only signed-in customers can have cards. "CARD_ADDED" and "CARD_ADD_ERROR" also count as loaded.
   */
  readonly type: 'GUEST' | 'LOADING' | 'ERROR' | 'LOADED' | 'CARD_ADDED' | 'CARD_ADD_ERROR';
  readonly retailer: RetailerLoyalty | null;
  readonly info: ProgrammeInfo | null;
  /** The card has already been offered to the customer in another place. */
  readonly wasOfferedElsewhere?: boolean;
  /** A card is being added or removed. */
  readonly isProcessing: boolean;
  /** The phone number by which the retailer finds cards, formatted for display. */
  readonly phone: string;
  /** Why the card couldn't be added. */
  readonly errorMessage: string;
};

export const isLoadedState = ({type}: State): boolean =>
  type === 'LOADED' || type === 'CARD_ADDED' || type === 'CARD_ADD_ERROR';
