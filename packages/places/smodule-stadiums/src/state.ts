import type {ShipAddress} from '@lmco/core-utils';
import {isPointsEqual} from '@lmco/core-utils';

export type Data = {
  readonly isBarsArenaEnabled: boolean;
  readonly stadiumAddress: ShipAddress;
  /** Where the order goes now. */
  readonly shippingAddress: ShipAddress | null;
  readonly isShowBanner: boolean;
  readonly isShowStoriesOnFoodAtTheStadiumScreenInit: boolean;
  /** The order goes to a place in the stadium's own city. */
  readonly isKazanCity: boolean;
  readonly isStadiumAddress: boolean;

  /** The device was near the stadium when its position was known last. */
  readonly isNear: boolean;
  // Which of the questions may still be asked.
  readonly isCanShowKnowModal: boolean;
  readonly isCanShowYouInTheStadiumModal: boolean;
  /** When somebody was asked last, in milliseconds. */
  readonly askedAt: number | null;
};

export const EStateType = {READY: 'READY', CHANGING_ADDRESS: 'CHANGING_ADDRESS'} as const;

export type State = {readonly type: (typeof EStateType)[keyof typeof EStateType]; readonly data: Data};

export type PublicState = Pick<
  Data,
  | 'isShowBanner'
  | 'isShowStoriesOnFoodAtTheStadiumScreenInit'
  | 'isKazanCity'
  | 'isStadiumAddress'
  | 'isBarsArenaEnabled'
>;

type Start = Pick<Data, 'isBarsArenaEnabled' | 'stadiumAddress' | 'shippingAddress'>;

export const makeInitialReadyState = (start: Start): State =>
  withData(
    {
      type: EStateType.READY,
      data: {
        ...start,
        isShowBanner: false,
        isShowStoriesOnFoodAtTheStadiumScreenInit: false,
        isKazanCity: false,
        isStadiumAddress: false,
        isNear: false,
        isCanShowKnowModal: true,
        isCanShowYouInTheStadiumModal: true,
        askedAt: null,
      },
    },
    {},
  );

/** What follows from where the order goes, and from where the customer is, is always kept with it. */
export const withData = (state: State, changes: Partial<Data>): State => {
  const data = {...state.data, ...changes};
  const {shippingAddress, stadiumAddress, isBarsArenaEnabled, isNear} = data;
  const isStadiumAddress = shippingAddress !== null && isPointsEqual(shippingAddress, stadiumAddress);
  return {
    ...state,
    data: {
      ...data,
      isStadiumAddress,
      isKazanCity: shippingAddress?.city === stadiumAddress.city,
      isShowBanner: isBarsArenaEnabled && (isStadiumAddress || isNear),
    },
  };
};

export const selectorFoodAtTheStadiumBannerWrapper = ({type, data}: State) => ({
  isShowBanner: type === EStateType.READY && data.isShowBanner,
});

export const selectPublicState = (state: State): PublicState => {
  const {isShowStoriesOnFoodAtTheStadiumScreenInit, ...data} = state.data;
  return {
    ...selectorFoodAtTheStadiumBannerWrapper(state),
    isShowStoriesOnFoodAtTheStadiumScreenInit:
      state.type === EStateType.READY && isShowStoriesOnFoodAtTheStadiumScreenInit,
    isKazanCity: data.isKazanCity,
    isStadiumAddress: data.isStadiumAddress,
    isBarsArenaEnabled: data.isBarsArenaEnabled,
  };
};

export const selectorYouInTheStadiumModal = ({type, data}: State) => ({
  isChangingAddress: type === EStateType.CHANGING_ADDRESS,
  stadiumAddress: type === EStateType.READY ? data.stadiumAddress : null,
});
