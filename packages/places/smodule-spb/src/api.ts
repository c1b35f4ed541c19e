import {lateModule} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {Msg, SpbInvoker} from './messages';
import {makeIsInSpbMsg, makeSetAddressIsSpbMsg} from './messages';
import type {State} from './state';

export const spb = lateModule<Msg, State>('spb-account-addresses', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = spb;

export const publicSpbApi = {
  /** Checks where the point is, unless that is cached. */
  isSpb: (params: {readonly point: Point}, invoker?: SpbInvoker) => spb.send(makeIsInSpbMsg(params, invoker)),
  /** Stores the result if the caller already knows it. */
  setAddressAndIsSpb: (point: Point, isSpbOrLenObl: boolean) =>
    spb.send(makeSetAddressIsSpbMsg(point, isSpbOrLenObl)),
};

export const spawnSpbModule = (): void => {
  void spb.spawn();
};
