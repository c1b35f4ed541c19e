import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoreFilters} from '@lmco/fmodule-store-filtered-screen';
import type {HttpAnswer} from '@lmco/smodule-http';

export const msgs = m.messages({
  recieveShippingMethodData: m.payload<HttpAnswer<{readonly data: StoreFilters}>>(),
  /**
   * `shippingMethodChanged` is sent for each pressed tab, the debounced one only for the tab on which the
   * customer stays.
   */
  shippingMethodChanged: m.payload<string>(),
  shippingMethodDebounceChanged: m.payload<string>(),
  resetShippingMethod: m.payload('void'),
  reloadShippingMethods: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
