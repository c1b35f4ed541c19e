import {e} from '@lmco/core-runtime';

type EventData = Readonly<Record<string, unknown>>;

/** Returns functions that track events of the sign-in with the bank's id. */
export const createOlvaContainer = ({
  analyticsClient: {trackEvent},
}: {
  readonly analyticsClient: {readonly trackEvent: (name: string, data: EventData) => void};
}) => ({
  seamlessOlvaLoginStart: () => trackEvent('Redirected From OVNT', {}),
  olvaAuthPromptShown: () => trackEvent('Olvaid Authorization Prompt Shown', {}),
  olvaPopupShown: (data: EventData) => trackEvent('Olva Popup Shown', data),
  olvaProfileLinkingConfirmed: () => trackEvent('Olva Profile Linking Confirmed', {}),
});

type Events = ReturnType<typeof createOlvaContainer>;

export const effects = e.effects(
  {track: e.payload<{readonly event: keyof Events; readonly data?: EventData}>()},
  'smodule-olva-id/analytics',
);

export const makeTrackOlvaEffect = (event: keyof Events, data?: EventData) => effects.track({event, data});
