import type {QueryContainer, ZerpAuthService} from '@lmco/core-models';
import {queryContainer} from '@lmco/core-models';
import {getAnalyticsServices} from '@lmco/smodule-analytics';
import {errorHandlerService} from '@lmco/smodule-error-wrapper';
import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {apiClient} from '@lmco/smodule-http';
import {navigationService} from '@lmco/smodule-navigation';
import {createZerpAuthService} from '@lmco/smodule-session';

let query: QueryContainer | undefined;
let authService: ZerpAuthService | undefined;

/** The app's services, in the form in which the newer packages receive them when they are created. */
export const coreModule = {
  Services: {
    apiClient,
    errorHandlerService,
    navigationService,
    featureFlagsService: FeatureFlagServiceInstance,
    get query(): QueryContainer {
      query ??= queryContainer();
      return query;
    },
    get authService(): ZerpAuthService {
      authService ??= createZerpAuthService();
      return authService;
    },
    get analyticsClient() {
      return getAnalyticsServices().analyticsClient;
    },
  },
};

export type CoreModule = typeof coreModule;
