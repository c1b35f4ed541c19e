import type {InteractiveFlags} from './ids';

export type State = {
  readonly type: 'Ready';
  readonly data: Pick<InteractiveFlags, 'promocode' | 'bannerDescription' | 'interactionType'> & {
    /** Whether the promo code is visible. */
    readonly isCracked: boolean;
  };
};

export const makeReadyState = ({promocode, bannerDescription, interactionType}: InteractiveFlags): State => ({
  type: 'Ready',
  data: {promocode, bannerDescription, interactionType, isCracked: false},
});

export const makeIsCrackedState = (state: State): State => ({
  ...state,
  data: {...state.data, isCracked: true},
});
