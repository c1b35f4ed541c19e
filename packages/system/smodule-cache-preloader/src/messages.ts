import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer, PathEntry} from '@lmco/smodule-http';

export type ShelvesParams = {readonly lat: number; readonly lon: number};

/** A request of the main screen, with everything that is needed to send it again. */
export type PageRequestParams = {
  readonly path: PathEntry;
  /** `API_BASE` if missing. */
  readonly host?: string;
  /** Only headers that the startup has yet to determine. */
  readonly headers?: Readonly<Record<string, string>>;
};

export const msgs = m.messages({
  storageResult: m.payload<StoredText>(),
  shelvesLoaded: m.payload<HttpAnswer>(),
  updateShelvesRequestParams: m.payload<ShelvesParams>(),
  updateRestaurantsRequestParams: m.payload<PageRequestParams>(),
  updateStoresRequestParams: m.payload<PageRequestParams>(),
  updateHeroBannerRequestParams: m.payload<PageRequestParams>(),
  customerLeft: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
