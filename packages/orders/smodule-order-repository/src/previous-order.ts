import {BaseModule, sharedOf} from '@lmco/core-runtime';
import type {CurrentOrderDTO} from '@lmco/smodule-current-order';
import {endpoint, requestBy} from '@lmco/smodule-http';
import {PreviousOrderHttpSchema} from './server';

/** Clients that aren't modules have no way to ask aside. */
class PreviousOrderModule extends BaseModule {
  static override readonly moduleName = 'previous-order';
}

/** The last one that was brought; nothing for somebody new. */
export const fetchPreviousOrder = async (): Promise<CurrentOrderDTO | null> => {
  const {order} = await requestBy(sharedOf(PreviousOrderModule), 'get', {
    path: endpoint`orders/previous`,
    schema: PreviousOrderHttpSchema,
    isAside: true,
  });
  return order ?? null;
};
