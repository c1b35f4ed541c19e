import type {AnswerType, MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';
import type {ERaffleBannerClickedSource, ERaffleBannerViewedSource} from '@lmco/smodule-analytics';

/** How a place of the app presents the raffle. */
export type RaffleBanner = {
  readonly title: string;
  readonly subTitle?: string;
  readonly backgroundColors: readonly string[];
  readonly progress: {
    readonly value: number;
    readonly barColor: string;
    readonly description?: string;
    readonly currencyIcon: string;
  };
  readonly imageLink: string;
  readonly backgroundImage?: string;
  readonly deeplink: string;
  readonly baseTextColor: string;
  readonly label: {readonly backgroundColor: string; readonly textColor: string; readonly text: string};
};

type LoadedState = {
  readonly type: 'LOADED';
  readonly data: {readonly profile?: RaffleBanner; readonly mainMain?: RaffleBanner};
};
export type State = {readonly type: 'IDLE' | 'LOADING' | 'ERROR' | 'DISABLED'} | LoadedState;

export const isRaffleLoadedState = (state: State | null | undefined): state is LoadedState =>
  state?.type === 'LOADED';

type Subscriber = {readonly moduleId: string; readonly resultMsg: AnswerType<State>};

const msgs = m.messages(
  {
    RAFFLE_BANNER_VIEWED: m.payload<ERaffleBannerViewedSource>(),
    NAV_TO_RAFFLE_LANDING: m.payload<{
      readonly entryPointName: 'productCard' | 'profile' | 'mainMain';
      readonly bannerSource: ERaffleBannerClickedSource;
    }>(),
    SUBSCRIBE_TO_STATE_CHANGE: m.payload<Subscriber>(),
    UNSUBSCRIBE_FROM_STATE_CHANGE: m.payload<Pick<Subscriber, 'moduleId'>>(),
  },
  'smodule-raffle-entry-point/msgs',
);
type Msg = MessageOf<typeof msgs>;

// Awaits its feature: smodule-raffle-entry-point itself. Until it runs there is no raffle, and subscribers hear
// nothing.
const raffle = singleModule<Msg, State>('smodule-raffle-entry-point', 'smodule');
export const raffleInstanceModuleId = raffle.id;

export const makeRaffleBannerViewed = msgs.RAFFLE_BANNER_VIEWED;
export const makeNavToRaffleLanding = (
  entryPointName: 'productCard' | 'profile' | 'mainMain',
  bannerSource: ERaffleBannerClickedSource,
) => msgs.NAV_TO_RAFFLE_LANDING({entryPointName, bannerSource});

export const publicApi = {
  subscribeToStateChange: (moduleId: string, resultMsg: AnswerType<State>) =>
    raffle.send(msgs.SUBSCRIBE_TO_STATE_CHANGE({moduleId, resultMsg})),
  unsubscribeFromStateChange: (subscriber: Pick<Subscriber, 'moduleId'>) =>
    raffle.send(msgs.UNSUBSCRIBE_FROM_STATE_CHANGE(subscriber)),
};
