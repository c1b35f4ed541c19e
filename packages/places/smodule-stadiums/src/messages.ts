import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import type {Point, ShipAddress} from '@lmco/core-utils';
import type {LossesAnswer} from '@lmco/smodule-address-losses';
import type {MoveAnswer} from '@lmco/smodule-current-order';
import type {PositionResult} from '@lmco/smodule-geolocation';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RestaurantsAvailabilityResponseHttpSchema} from '@lmco/utils-restaurants';

export type BannerPlace = 'main' | 'restaurants';

type Availability = z.infer<typeof RestaurantsAvailabilityResponseHttpSchema.shape>;

export const msgs = m.messages({
  GO_BACK: m.payload('void'),
  IM_IN_THE_STADIUM_PRESS: m.payload('void'),
  BANNER_PRESS: m.payload<{readonly place: BannerPlace}>(),
  STORES_SCREEN_PRESS: m.payload('void'),
  NAVIGATE_TO_FOOD_AT_THE_STADIUM: m.payload('void'),
  CHANGE_ADDRESS_PRESS: m.payload('void'),

  CHECK_IS_CAN_SHOW_MODAL: m.payload('void'),
  CHECK_POSITION_IN_RADIUS: m.payload<Point>(),
  SET_STATE_AS_READY: m.payload('void'),
  CHANGE_IS_SHOW_STORIES_ON_FOOD_TH_THE_STADIUM_SCREEN_INIT: m.payload<boolean>(),
  CHANGE_IS_CAN_SHOW_KNOW_MODAL: m.payload<boolean>(),
  CHANGE_YOU_IN_THE_STADIUM_MODAL: m.payload<boolean>(),

  SYNC_SHIPPING_ADDRESS: m.payload<ShipAddress | null>(),
  dialogTimeRead: m.payload<StoredText>(),
  positionKnown: m.payload<PositionResult>(),
  popUpAllowed: m.payload('void'),
  availabilityReceived: m.payload<HttpAnswer<Availability>>(),
  lossesAnswered: m.payload<LossesAnswer>(),
  orderMoved: m.payload<MoveAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;

export const {
  CHECK_POSITION_IN_RADIUS: makeCheckPositionInRadiusMsg,
  BANNER_PRESS: makeBannerPressMsg,
  CHANGE_IS_SHOW_STORIES_ON_FOOD_TH_THE_STADIUM_SCREEN_INIT:
    makeChangeIsShowStoriesOnFoodAtTheStadiumScreenInitMsg,
  CHANGE_IS_CAN_SHOW_KNOW_MODAL: makeChangeIsCanShowKnowModalMsg,
  CHANGE_YOU_IN_THE_STADIUM_MODAL: makeChangeYouInTheStadiumModalMsg,
} = msgs;
export const goBackMsg = msgs.GO_BACK();
export const imInTheStadiumPressMsg = msgs.IM_IN_THE_STADIUM_PRESS();
export const storesScreenPressMsg = msgs.STORES_SCREEN_PRESS();
export const navigateToFoodAtTheStadiumMsg = msgs.NAVIGATE_TO_FOOD_AT_THE_STADIUM();
export const setStateAsReadyMsg = msgs.SET_STATE_AS_READY();
export const checkIsCanShowModalMsg = msgs.CHECK_IS_CAN_SHOW_MODAL();
export const changeAddressPressMsg = msgs.CHANGE_ADDRESS_PRESS();
