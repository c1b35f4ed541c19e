import {getSupervisor, loadModule} from '@lmco/core-runtime';
import {instanceModuleId as accountId, msgs as accountMsgs} from './account/messages';
import {moduleId as appTokenModuleId} from './app-token/messages';
import {
  instanceModuleId as attachId,
  moduleId as attachModuleId,
  msgs as attachMsgs,
} from './attach/messages';
import {bankPage} from './client/bank-page';
import {OLVA_ID_ATTACH_REDIRECT_URL} from './client/returns';
import {
  instanceModuleId as loginId,
  moduleId as loginModuleId,
  msgs as loginMsgs,
} from './saving-id/messages';

/** In a browser the app begins anew when the customer comes back from the bank, and goes on where they left it. */
const goOn = async (): Promise<void> => {
  await loadModule(appTokenModuleId);
  const supervisor = getSupervisor();
  supervisor.dispatch(accountId, accountMsgs.coordinatorCompleted());
  const visit = bankPage.getReturned()?.visit;
  if (!visit) {
    supervisor.spawn(appTokenModuleId);
  } else if (visit.redirectUrl === OLVA_ID_ATTACH_REDIRECT_URL) {
    supervisor.spawn(attachModuleId);
    supervisor.dispatch(attachId, attachMsgs.startAttach(visit.notes));
  } else {
    supervisor.spawn(loginModuleId);
    supervisor.dispatch(loginId, loginMsgs.START_SAVING_ID_AUTH(visit.notes));
  }
};

/** It begins when the customer sees the app, and nothing else waits for it. */
export const makeOlvaIdStart = () => ({
  id: 'olva-id',
  run: (resolve: () => void): void => {
    resolve();
    void goOn();
  },
});
