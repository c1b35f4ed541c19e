import {keepTrying, noop, whenIdle} from '@lmco/core-utils';
import {askPreviousOrder} from '@lmco/smodule-order-repository';
import type {ComponentType} from 'react';
import type {PreviousOrderProps} from './views/previous-order';

let view: ComponentType<PreviousOrderProps> | undefined;

/** Nothing until its code is there. */
export const findPreviousOrderView = () => view;

export const loadPreviousOrderView = async () => {
  const {LoadedPreviousOrder} = await keepTrying(() => import('./views/previous-order'));
  view = LoadedPreviousOrder;
  return {default: LoadedPreviousOrder};
};

/**
 * The step of the start that gets what the customer has ordered last, once the device rests: above the goods of a shop
 * it can only stand if it is known when the page opens.
 */
export const makePreviousOrder = () => ({
  id: 'previous-order',
  run: (resolve: () => void): void => {
    resolve();
    const prepare = async () => {
      await whenIdle();
      await Promise.all([askPreviousOrder(), loadPreviousOrderView()]);
    };
    prepare().catch(noop);
  },
});
