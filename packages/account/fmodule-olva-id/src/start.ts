import {loadModule} from '@lmco/core-runtime';
import {msgs as accountMsgs, personalAccount} from './account/messages';
import {appToken} from './app-token/messages';
import {msgs as attachMsgs, bankAttachment} from './attach/messages';
import {bankPage} from './client/bank-page';
import {OLVA_ID_ATTACH_REDIRECT_URL} from './client/returns';
import {bankSignIn, msgs as loginMsgs} from './saving-id/messages';

/** In a browser the app begins anew when the customer comes back from the bank, and goes on where they left it. */
const goOn = async (): Promise<void> => {
  await loadModule(appToken.moduleId);
  personalAccount.dispatch(accountMsgs.coordinatorCompleted());
  const visit = bankPage.getReturned()?.visit;
  if (!visit) {
    void appToken.spawn();
  } else if (visit.redirectUrl === OLVA_ID_ATTACH_REDIRECT_URL) {
    void bankAttachment.spawn();
    bankAttachment.dispatch(attachMsgs.startAttach(visit.notes));
  } else {
    void bankSignIn.spawn();
    bankSignIn.dispatch(loginMsgs.START_SAVING_ID_AUTH(visit.notes));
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
