import type {PopUpRequest} from './messages';

export interface State {
  readonly waiting: readonly (PopUpRequest & {
    readonly until: number;
    readonly isScreenLoaded: boolean;
  })[];
  /** The pop-up that got the turn since the app came to the foreground. */
  readonly current: PopUpRequest | null;
  /** The pop-up has opened, so no other one can get its turn. */
  readonly isCurrentOpened: boolean;
  /**
   * Keys of the screens on which the customer has pressed or scrolled since the app came to the foreground.
   */
  readonly touchedScreens: readonly string[];
}
