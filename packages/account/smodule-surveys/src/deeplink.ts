import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {effects, SURVEY_LINK} from './ids';

export const deeplinkHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const {uuid} = deeplink.query;
    return deeplink.pathFragments[0] === SURVEY_LINK && uuid ? effects.OpenSurvey({uuid}) : none();
  },
};
