import {publicAnalyticsApi} from '@lmco/smodule-analytics';

type EventData = Readonly<Record<string, unknown>>;
type Services<Sent> = {
  readonly analyticsClient: {trackEvent(eventName: string, eventData: EventData): Sent};
};

const FROM_PROFILE = {source: 'profile'} as const;

/** Analytics events about buying for a company. Each function returns what `trackEvent` returns. */
export const b2bEventsCreator = <Sent>({analyticsClient}: Services<Sent>) => {
  const track = (eventName: string, eventData: EventData = {}): Sent =>
    analyticsClient.trackEvent(eventName, eventData);
  return {
    authorizationOrderForBusinessCheckboxSelected: () =>
      track('Authorization Order For Business Checkbox Selected'),
    checkoutModalB2bOrPersonalOrderShowed: () => track('Checkout Purpose of Order Selector Showed'),
    checkoutB2bOrPersonalOrderOptionSelected: (data: EventData) =>
      track('Checkout Purpose of Order Selected', data),
    userGoesToShippingForBusinessScreen: () =>
      track('B2B Deeplink', {destination: 'b2b_new_company', ...FROM_PROFILE}),
    userGoesToAuthorizationScreen: () =>
      track('B2B Deeplink', {destination: 'b2b_registration', ...FROM_PROFILE}),
    companyAdded: (data: EventData) => track('Company Added', data),
  };
};

/** The same events as effects, for updates. */
export const b2bEvents = b2bEventsCreator({
  analyticsClient: {
    trackEvent: (eventName, eventData) => publicAnalyticsApi.trackEvent({eventName, eventData}),
  },
});
