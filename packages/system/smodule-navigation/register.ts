import {regEffect, regEnvFields, tryLoadingLateFeatures} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {dependencies} from '@lmco/utils-views';
import {containerRef} from './src/container';
import {effectMsgs} from './src/effects';
import {registerScreens} from './src/registry';
import {AWAITED_SCREEN, PAGES_SESSION_KEY} from './src/screens';
import type {NavigationService} from './src/service';
import {navigationService, service} from './src/service';
import type {NavigationRootState, NavigationRoute} from './src/types';

regEffect(effectMsgs.navigate, ({data}) => service.navigate(data));
regEffect(effectMsgs.replace, ({data}) => service.replace(data));
regEffect(effectMsgs.reset, ({data}) => service.reset(data));
regEffect(effectMsgs.back, () => service.back());
regEffect(effectMsgs.pop, ({data}) => service.pop(data));

regCustomerData({keys: [PAGES_SESSION_KEY]});

registerScreens('RootStack', {
  name: AWAITED_SCREEN,
  load: async () => {
    await tryLoadingLateFeatures();
    // The requested screen replaces this one, so there is nothing to render.
    return {default: () => null};
  },
});

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly navigationService: NavigationService;
  }
}

dependencies.register('navigationService', () => navigationService);

declare module '@lmco/core-runtime' {
  interface EnvFields {
    readonly currentRoute: NavigationRoute | undefined;
    readonly navigationRootState: NavigationRootState | undefined;
  }
}

regEnvFields({
  get currentRoute() {
    return containerRef.getCurrentRoute();
  },
  get navigationRootState() {
    return containerRef.getRootState();
  },
});
