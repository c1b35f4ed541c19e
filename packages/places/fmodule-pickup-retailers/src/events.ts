type Data = Readonly<Record<string, unknown>>;
type Client<Tracked> = {readonly trackEvent: (eventName: string, eventData?: Data) => Tracked};

export const retailersEventsCreator = <Tracked>({
  analyticsClient: {trackEvent},
}: {
  readonly analyticsClient: Client<Tracked>;
}) => ({
  retailerSelected: (data: Data) => trackEvent('Retailer Selected', data),
  retailerSelectionStarted: (data: Data) => trackEvent('Retailer Selection Started', data),
  storeFilterOpened: (data: Data) => trackEvent('Store Filter Opened', data),
  instructionPickupButtonClicked: () => trackEvent('Instruction Pickup Button Clicked', {}),
});
