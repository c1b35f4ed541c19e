import type {ComplementaryRecsPublicState, RecsData} from './ids';

/** A product with the recommendations for it, once their instance runs. */
export type Offer = {readonly recsData: RecsData; readonly recsId?: string | undefined};

export type State = {
  /** Disabled: the customer has closed the block. Idle: there is nothing to place yet, or any more. */
  readonly type: 'Disabled' | 'Idle' | 'Ready';
  readonly data: Offer & {
    /** What will take the place of the offer if it comes to anything. */
    readonly awaited?: Offer | undefined;
    /** How the list wants to hear of it. */
    readonly resultMsg?: string | undefined;
    readonly stopTaxonId?: RecsData['taxonId'] | undefined;
  };
};

export const selectPublicState = ({type, data}: State): ComplementaryRecsPublicState => ({
  isReady: type === 'Ready',
  recsData: type === 'Disabled' ? null : data.recsData,
});
