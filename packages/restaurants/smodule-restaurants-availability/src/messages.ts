import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';

/** `extra` is returned with the response. */
export type AvailabilityAnswer = HttpAnswer<{readonly available: boolean}, string>;

export type AvailabilityCheck = {
  readonly address: Point;
  readonly extra: string;
  readonly invoker: Invoker<AvailabilityAnswer>;
};

export const msgs = m.messages({checkRestaurantsAvailability: m.payload<AvailabilityCheck>()});
export type Msg = MessageOf<typeof msgs>;

export const makeCheckRestaurantsAvailabilityMsg = msgs.checkRestaurantsAvailability;
