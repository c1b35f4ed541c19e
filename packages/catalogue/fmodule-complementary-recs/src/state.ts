import type {ComplementaryRecsPublicState, RecsData} from './ids';

/** A product, and the instance with its recommendations once that has started. */
export type Offer = {readonly recsData: RecsData; readonly recsId?: string | undefined};

export type State = {
  /** Disabled: the customer has closed the block. Idle: there is nothing to show yet, or no longer. */
  readonly type: 'Disabled' | 'Idle' | 'Ready';
  readonly data: Offer & {
    /** Next offer, which replaces the current one if enough recommendations load. */
    readonly nextOffer?: Offer | undefined;
    /** Type of the message that tells the list about the block. */
    readonly resultMsg?: string | undefined;
    readonly stopTaxonId?: RecsData['taxonId'] | undefined;
  };
};

export const selectPublicState = ({type, data}: State): ComplementaryRecsPublicState => ({
  isReady: type === 'Ready',
  recsData: type === 'Disabled' ? null : data.recsData,
});
