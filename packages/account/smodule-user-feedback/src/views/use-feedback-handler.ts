import {useCallback} from 'react';
import type {Campaign} from '../campaigns';
import {getService} from '../service';

/** For views that start a campaign by themselves, without asking whether it may be now. */
export const useDeprecatedFeedbackHandler = ({id}: Campaign) => ({
  handleStartFeedback: useCallback(() => getService().start({id}), [id]),
});
