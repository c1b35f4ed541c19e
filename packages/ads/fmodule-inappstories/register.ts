import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {moduleId, STORY_READER, storyReader} from './src/ids';
import {OPENED_KEY} from './src/opened';

regModuleLoader(moduleId, () => import('./src/module'));
regModuleLoader(storyReader.moduleId, () => import('./src/reader/module'));
regLinkLoader(['stories'], async () => (await import('./src/deeplink')).handleDeeplinks);
regCustomersOwn({keys: [OPENED_KEY]});

registerScreens('RootStack', {
  name: STORY_READER,
  options: transparentScreenOptions,
  load: async () => {
    const {StoryReaderScreen, t} = await import('./src/reader/views/reader-screen');
    return {default: StoryReaderScreen, title: t('title')};
  },
});
