import type {ZerpAuthService} from '@lmco/core-models';
import type {AnalyticsClient} from './client';
import {createAnalyticsContext} from './context';
import {createAnalyticsService} from './service';

type CoreModule = {
  readonly Services: {
    readonly analyticsClient: AnalyticsClient;
    readonly authService: Pick<ZerpAuthService, 'isAuthorized' | 'onAuthChange'>;
  };
};

/** The analytics of the newer packages. It always knows whether a customer is signed in. */
export const createAnalyticsModule = (coreModule: CoreModule) => {
  const {analyticsClient, authService} = coreModule.Services;
  const analyticsContext = createAnalyticsContext(analyticsClient);
  analyticsContext.setUserIsAuthorized(authService.isAuthorized());
  authService.onAuthChange(isAuthorized => {
    analyticsContext.setUserIsAuthorized(isAuthorized);
    if (isAuthorized) return;
    analyticsContext.setUserBackendUserUUID(null);
    analyticsClient.reset();
  });
  const {trackEvent} = analyticsClient;
  const {getContext} = analyticsContext;
  return {
    Services: {analyticsContext, analyticsService: createAnalyticsService({trackEvent, getContext})},
    Models: {},
    Screens: {},
  };
};
