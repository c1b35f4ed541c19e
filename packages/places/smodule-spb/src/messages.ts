import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {Point} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {DivisionsAnswer} from './server';

export type SpbInvoker = Invoker<{readonly point: Point; readonly isSpbOrLenObl: boolean}>;

/** Several requests may be pending, so each response contains its point and caller. */
export type SpbQuery = {
  readonly point: Point;
  readonly invoker?: SpbInvoker | undefined;
  /** The number of sign-outs before the request. */
  readonly signOuts?: number | undefined;
};

export const msgs = m.messages({
  CACHE_LOADED: m.payload<StoredText>(),
  IS_IN_SPB: m.payload<{readonly params: {readonly point: Point}; readonly invoker?: SpbInvoker}>(),
  ON_GEOCODING_RESPONSE: m.payload<HttpAnswer<DivisionsAnswer, SpbQuery>>(),
  SET_ADDRESS_IS_SPB: m.payload<{readonly point: Point; readonly isSpbOrLenObl: boolean}>(),
  ADDRESS_SUBSCRIPTION: m.payload<Point | null>(),
  customerSignedOut: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeIsInSpbMsg = (params: {readonly point: Point}, invoker?: SpbInvoker) =>
  msgs.IS_IN_SPB({params, invoker});

export const makeSetAddressIsSpbMsg = (point: Point, isSpbOrLenObl: boolean) =>
  msgs.SET_ADDRESS_IS_SPB({point, isSpbOrLenObl});
