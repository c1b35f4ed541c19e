import {publicAnalyticsApi} from '@lmco/smodule-analytics';

export enum EDolyameInstallmentSource {
  BottomSheet = 'bottomsheet',
  CartBanner = 'cart_banner',
  Lk = 'lk',
  Deeplink = 'deeplink',
}

/** What the customer has pressed in the explanation. */
export enum EDolyameInstallmentType {
  Dolyame = 'dolyame',
  Details = 'details',
  GoShopping = 'go_shopping',
}

export enum EDolyameInstallmentCartBlockType {
  enoughSum = 'enough_sum',
  notEnoughSum = 'not_enough_sum',
}

type Data = Readonly<Record<string, unknown>>;

export const dolyameInstallmentEventsCreator = <Tracked>(
  track: (eventName: string, data: Data) => Tracked,
) => ({
  dolyameInstallmentBottomSheetShown: (data: Data) => track('Bottomsheet Shown', data),
  dolyameInstallmentModalOpened: (data: Data) => track('BNPL Modal Opened', data),
  dolyameInstallmentModalButtonClicked: (data: Data) => track('BNPL Modal Button Clicked', data),
  dolyameInstallmentCartBlockShown: (data: Data) => track('BNPL Cart Banner Shown', data),
});

export const events = dolyameInstallmentEventsCreator((eventName, eventData) =>
  publicAnalyticsApi.trackEvent({eventName, eventData}),
);
