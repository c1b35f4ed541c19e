/** The part of the parser's result that is used here. */
export type VastCreative = {
  readonly mediaFiles?: readonly {readonly fileURL?: string | null}[];
  /** URLs to request, by event: "start", "midpoint", "complete". */
  readonly trackingEvents?: Readonly<Record<string, readonly string[]>>;
};

export type VastAd = {
  readonly creatives?: readonly VastCreative[];
  readonly impressionURLTemplates?: readonly {readonly url: string}[];
};

export type VastResponse = {readonly ads: readonly VastAd[]};

export type ReadyData = {
  readonly videoURL: string;
  readonly ad: VastAd;
  readonly creative: VastCreative;
  readonly isBrowserOpened: boolean;
  readonly isOnScreen: boolean;
};

export type State =
  {readonly type: 'LOADING' | 'EMPTY' | 'ERROR'} | {readonly type: 'READY'; readonly data: ReadyData};

export const convertVastResponseToState = ({ads: [ad]}: VastResponse): State => {
  const creative = ad?.creatives?.[0];
  const videoURL = creative?.mediaFiles?.[0]?.fileURL;
  return ad && creative && videoURL
    ? {type: 'READY', data: {videoURL, ad, creative, isBrowserOpened: false, isOnScreen: false}}
    : {type: 'EMPTY'};
};

/** Returns the same object if nothing changes. */
export const updateStateValues = (
  state: State,
  changes: Partial<Pick<ReadyData, 'isBrowserOpened' | 'isOnScreen'>>,
): State => {
  if (state.type !== 'READY') return state;
  const {data} = state;
  const {isBrowserOpened = data.isBrowserOpened, isOnScreen = data.isOnScreen} = changes;
  return isBrowserOpened === data.isBrowserOpened && isOnScreen === data.isOnScreen
    ? state
    : {...state, data: {...data, isBrowserOpened, isOnScreen}};
};
