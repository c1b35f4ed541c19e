import {regEffectLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {registerScreens, sheetScreenOptions, transparentScreenOptions} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {
  SURVEY_COMPLETE_SCREEN,
  SURVEY_LINK,
  SURVEY_QUESTION_SCREEN,
  SURVEY_START_SCREEN,
  SURVEYS_ID,
  UNSENT_ANSWERS_KEY,
} from './src/ids';

regCustomerData({keys: [UNSENT_ANSWERS_KEY]});
regEffectLoader(SURVEYS_ID, () => import('./src/handlers'));
regLinkLoader([SURVEY_LINK], async () => (await import('./src/deeplink')).deeplinkHandler);

const loadScreens = () => import('./src/views/screens');

registerScreens('RootStack', [
  {
    name: SURVEY_START_SCREEN,
    options: transparentScreenOptions,
    load: async () => {
      const {SurveyStartScreen, t} = await loadScreens();
      return {default: SurveyStartScreen, title: t('title')};
    },
  },
  {
    name: SURVEY_QUESTION_SCREEN,
    options: sheetScreenOptions,
    load: async () => {
      const {QuestionScreen, t} = await loadScreens();
      return {default: QuestionScreen, title: t('title')};
    },
  },
  {
    name: SURVEY_COMPLETE_SCREEN,
    options: sheetScreenOptions,
    load: async () => {
      const {SurveyCompleteScreen, t} = await loadScreens();
      return {default: SurveyCompleteScreen, title: t('title')};
    },
  },
]);
