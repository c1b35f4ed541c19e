import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer, PathEntry} from '@lmco/smodule-http';

export type ShelvesParams = {readonly lat: number; readonly lon: number};

/** A request of the main page, such that the same one can be sent again. */
export type PageRequestParams = {
  readonly path: PathEntry;
  /** The service's own host when missing. */
  readonly host?: string;
  /** Of those that the services of the start have yet to find out. */
  readonly headers?: Readonly<Record<string, string>>;
};

export const msgs = m.messages({
  storageResult: m.payload<StoredText>(),
  shelvesCame: m.payload<HttpAnswer>(),
  updateShelvesRequestParams: m.payload<ShelvesParams>(),
  updateRestaurantsRequestParams: m.payload<PageRequestParams>(),
  updateStoresRequestParams: m.payload<PageRequestParams>(),
  updateHeroBannerRequestParams: m.payload<PageRequestParams>(),
  customerLeft: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
