import {regEffect, regEnvFields, tryLoadingLateFeatures} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {dependencies} from '@lmco/utils-views';
import {findOpenScreens, findScreenToClose} from './src/change-screen';
import {containerRef} from './src/container';
import {effectMsgs} from './src/effects';
import {registerScreens} from './src/registry';
import {AWAITED_SCREEN, PAGES_SESSION_KEY} from './src/screens';
import type {NavigationService} from './src/service';
import {navigationService, service} from './src/service';
import type {NavigationRootState, NavigationRoute} from './src/types';

/** Nothing happens if the screen has closed already. */
const changeIfOpen = (routeKey: string | undefined, act: (routeKey: string) => void): void => {
  if (routeKey !== undefined) act(routeKey);
};

regEffect(effectMsgs.navigate, ({data}) => service.navigate(data));
regEffect(effectMsgs.replace, ({data: {request, from}}, _, __, id) =>
  changeIfOpen(findScreenToClose(id, from), routeKey => service.replace(request, routeKey)),
);
regEffect(effectMsgs.reset, ({data}) => service.reset(data));
regEffect(effectMsgs.back, ({data: {from}}, _, __, id) =>
  changeIfOpen(findScreenToClose(id, from), service.back),
);
regEffect(effectMsgs.closeAll, ({data: names}) => {
  for (const routeKey of findOpenScreens(names)) service.back(routeKey);
});
regEffect(effectMsgs.pop, ({data: {count, from}}, _, __, id) =>
  changeIfOpen(findScreenToClose(id, from), routeKey => service.pop(count, routeKey)),
);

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
