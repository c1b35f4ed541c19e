import {getAuth} from '@lmco/smodule-session';
import {createAnalyticsModule} from './analytics-module';
import type {AnalyticsClient} from './client';
import {createAnalyticsClient} from './client';

type Shared = ReturnType<typeof createAnalyticsModule>['Services'] & {
  readonly analyticsClient: AnalyticsClient;
};

let shared: Shared | undefined;

/** Returns the services of the running app. */
export const getAnalyticsServices = (): Shared => {
  if (!shared) {
    const analyticsClient = createAnalyticsClient();
    const {Services} = createAnalyticsModule({Services: {analyticsClient, authService: getAuth()}});
    shared = {...Services, analyticsClient};
  }
  return shared;
};
