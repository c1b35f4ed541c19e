import {useCallback} from 'react';
import type {Campaign} from '../campaigns';
import {getService} from '../service';

/** For components that start a campaign directly, without checking whether it is due. */
export const useDeprecatedFeedbackHandler = ({id}: Campaign) => ({
  handleStartFeedback: useCallback(() => getService().start({id}), [id]),
});
