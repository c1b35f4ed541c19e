import type {ShipAddress} from '@lmco/core-utils';
import {isPointsEqual} from '@lmco/core-utils';

export type Data = {
  readonly isBarsArenaEnabled: boolean;
  readonly stadiumAddress: ShipAddress;
  /** The current delivery address. */
  readonly shippingAddress: ShipAddress | null;
  readonly isShowBanner: boolean;
  readonly isShowStoriesOnFoodAtTheStadiumScreenInit: boolean;
  /** Whether the order is for an address in the city of the stadium. */
  readonly isKazanCity: boolean;
  readonly isStadiumAddress: boolean;

  /** Whether the last known position of the device was near the stadium. */
  readonly isNear: boolean;
  // The dialogs that can still be shown.
  readonly isCanShowKnowModal: boolean;
  readonly isCanShowYouInTheStadiumModal: boolean;
  /** Time of the last dialog, in milliseconds. */
  readonly lastDialogAt: number | null;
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

type InitialData = Pick<Data, 'isBarsArenaEnabled' | 'stadiumAddress' | 'shippingAddress'>;

export const makeInitialReadyState = (start: InitialData): State =>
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
        lastDialogAt: null,
      },
    },
    {},
  );

/** Updates the data, including the fields that depend on the delivery address and the position. */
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
