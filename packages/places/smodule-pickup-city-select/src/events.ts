import type {ViewedCities} from './messages';

type Data = Readonly<Record<string, unknown>>;
type Client<Tracked> = {readonly trackEvent: (eventName: string, eventData?: Data) => Tracked};

export const cityChangeEventsCreator = <Tracked>({
  analyticsClient: {trackEvent},
}: {
  readonly analyticsClient: Client<Tracked>;
}) => ({
  cityChangeSearchResultsViewed: (data: ViewedCities) =>
    trackEvent('City Change Search Results Viewed', data),
  cityChangeClicked: (data: Data) => trackEvent('City Change Clicked', data),
  cityChangeSearchClosed: (data: Data) => trackEvent('City Change Search Closed', data),
  cityChangeClosed: (data: Data) => trackEvent('City Change Closed', data),
});
