import {regModuleLoader} from '@lmco/core-runtime';
import {GOAL_MODAL} from '@lmco/fmodule-goals';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {goalModal} from './src/ids';

regModuleLoader(goalModal.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name: GOAL_MODAL,
  options: transparentScreenOptions,
  initialParams: {screenTestID: 'GoalModal'},
  load: async () => {
    const {GoalModal, t} = await import('./src/views/goal-modal');
    return {default: GoalModal, title: t('title')};
  },
});
