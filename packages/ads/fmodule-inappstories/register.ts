import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {moduleId, STORY_READER, storyMarks} from './src/ids';
import {msgs as marksMsgs} from './src/marks/messages';
import {MARKS_KEY, OPENED_KEY} from './src/opened';

regModuleLoader(moduleId, () => import('./src/module'));
regLinkLoader(['stories'], async () => (await import('./src/deeplink')).handleDeeplinks);
regModuleLoader(storyMarks.moduleId, () => import('./src/marks/module'));
regCustomerData({
  keys: [OPENED_KEY, MARKS_KEY],
  clear: () => storyMarks.send(marksMsgs.customerSignedOut()),
});

registerScreens('RootStack', {
  name: STORY_READER,
  options: transparentScreenOptions,
  load: async () => {
    const {StoryReaderScreen, t} = await import('./src/reader/views/reader-screen');
    return {default: StoryReaderScreen, title: t('title')};
  },
});
