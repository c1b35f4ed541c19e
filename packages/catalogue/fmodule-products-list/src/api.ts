import type {ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import {productsList} from './ids';
import {msgs} from './messages';

export const publicApiProductsList = {
  changeSortValue: (instanceId: string, sortValue: string) =>
    productsList.send(msgs.onSortChange({sortValue}), instanceId),
  /**
   * Restarts the list. Parameters that `fetchParams` leaves out stay as they are: an empty `filter` clears
   * the old one.
   */
  restartProductsList: (instanceId: string, fetchParams: ProductListFetchParams) =>
    productsList.send(msgs.restartProductListAndSetFetchParams(fetchParams), instanceId),
  /** The subscriber gets the whole state after every change, until the list ends. */
  addSubscribeToState: (
    instanceId: string,
    subscriber: {readonly moduleId: string; readonly msgResult: string},
  ) => productsList.send(msgs.addSubscriber(subscriber), instanceId),
};
