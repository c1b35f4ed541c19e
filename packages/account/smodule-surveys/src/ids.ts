import {e} from '@lmco/core-runtime';

export const SURVEY_START_SCREEN = 'SURVEY_START_SCREEN';
export const SURVEY_QUESTION_SCREEN = 'SURVEY_QUESTION_SCREEN';
export const SURVEY_COMPLETE_SCREEN = 'SURVEY_COMPLETE_SCREEN';

type SurveyParams = {readonly uuid: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [SURVEY_START_SCREEN]: SurveyParams;
    /** Each question is a separate screen. `index` is its position in the survey. */
    readonly [SURVEY_QUESTION_SCREEN]: SurveyParams & {readonly index: number};
    readonly [SURVEY_COMPLETE_SCREEN]: SurveyParams;
  }
}

export const SURVEY_SCREENS = [SURVEY_START_SCREEN, SURVEY_QUESTION_SCREEN, SURVEY_COMPLETE_SCREEN] as const;

export const SURVEYS_ID = 'smodule-surveys';
export const SURVEY_LINK = 'survey';

/** Storage key of the surveys that were shown on this device. None of them is shown again. */
export const SHOWN_SURVEYS_KEY = 'smodule-surveys/SHOWN';
export const UNSENT_ANSWERS_KEY = 'smodule-surveys/UNSENT';

export const effects = e.effects({OpenSurvey: e.payload<SurveyParams>()}, SURVEYS_ID);
