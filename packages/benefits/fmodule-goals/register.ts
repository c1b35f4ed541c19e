import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {EGoalsSources} from '@lmco/smodule-analytics';
import {regCustomerData} from '@lmco/smodule-auth';
import {regOrderPlaced} from '@lmco/smodule-current-order';
import {makeNavigateEffect, registerScreens} from '@lmco/smodule-navigation';
import {publicOrderPollingApi} from '@lmco/smodule-order-polling';
import {regLinkLoader} from '@lmco/smodule-root';
import {publicGoalsApi} from './src/api';
import {definitionId, GOALS_LINK, GOALS_PROGRESS_KEY, GOALS_SCREEN, goals, HIDDEN_GOALS_KEY} from './src/ids';
import {msgs} from './src/service/messages';

regModuleLoader(goals.moduleId, () => import('./src/service/module'));
regModuleLoader(definitionId, () => import('./src/module'));
regLinkLoader([GOALS_LINK], async () => (await import('./src/deeplink')).handleDeeplinks);

registerScreens('RootStack', {
  name: GOALS_SCREEN,
  address: {path: 'goals'},
  load: async () => {
    const {GoalsScreen, t} = await import('./src/views/goals-screen');
    return {default: GoalsScreen, title: t('goalsScreenHeaderTitle')};
  },
});

regProfileSection('goals', {
  open: () =>
    makeNavigateEffect({
      name: GOALS_SCREEN,
      params: {flags: {source: EGoalsSources.Profile, isScreen: true}},
    }),
});

regCustomerData({
  keys: [HIDDEN_GOALS_KEY, GOALS_PROGRESS_KEY],
  clear: () => goals.send(msgs.customerSignedOut()),
});

// An order adds to the progress of goals when it is placed, and can complete them when it is delivered.
regOrderPlaced(({number}) => [
  publicGoalsApi.refresh(),
  publicOrderPollingApi.saveOrderCompletedEffects({orderNumber: number, effects: publicGoalsApi.refresh()}),
]);
