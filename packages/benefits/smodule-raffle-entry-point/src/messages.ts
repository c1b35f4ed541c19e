import type {MessageOf, RemoveSubscriber} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ERaffleBannerClickedSource, ERaffleBannerViewedSource} from '@lmco/smodule-analytics';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {EntryPointName, RaffleInfo} from './server';
import type {Subscriber} from './state';

export const msgs = m.messages(
  {
    RAFFLE_INFO_RECEIVED: m.payload<HttpAnswer<RaffleInfo>>(),
    RAFFLE_BANNER_VIEWED: m.payload<ERaffleBannerViewedSource>(),
    /** The customer is looking at a place where the raffle may be shown. */
    RAFFLE_ENTRY_POINT_FOCUSED: m.payload<EntryPointName>(),
    NAV_TO_RAFFLE_LANDING: m.payload<{
      readonly entryPointName: EntryPointName;
      readonly bannerSource: ERaffleBannerClickedSource;
    }>(),
    SUBSCRIBE_TO_STATE_CHANGE: m.payload<Subscriber>(),
    UNSUBSCRIBE_FROM_STATE_CHANGE: m.payload<RemoveSubscriber>(),
    AUTHORIZATION_CHANGED: m.payload<boolean>(),
  },
  'smodule-raffle-entry-point/msgs',
);
export type Msg = MessageOf<typeof msgs>;

export const makeRaffleBannerViewed = msgs.RAFFLE_BANNER_VIEWED;
export const makeNavToRaffleLanding = (
  entryPointName: EntryPointName,
  bannerSource: ERaffleBannerClickedSource,
) => msgs.NAV_TO_RAFFLE_LANDING({entryPointName, bannerSource});
