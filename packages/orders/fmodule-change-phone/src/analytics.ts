import type {BaseModule} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';

export const makeAnalyticsHandlers = (module: Pick<BaseModule, 'execFx'>) => {
  const send = (eventName: string, eventData: Readonly<Record<string, unknown>>) =>
    void module.execFx(publicAnalyticsApi.trackEvent({eventName, eventData}));
  return {
    requestChangePhoneNumberAvailability: (availableChangingPhone: boolean) =>
      send('Changing Order Details Phone Number Modal Opened', {availableChangingPhone}),
    phoneNumberChanged: () => send('Changing Order Details Phone Number Changed', {}),
  };
};
