/*
 * Performs the save effect and reports success or failure through the message type that the effect
 * carries.
 */
import {makeErrRes, makeSucRes, regEffect} from '@lmco/core-runtime';
import {getUserContainer} from '@lmco/smodule-user-info';
import {effects} from './effects';

regEffect(effects.save, async ({data: {changes, resultMsg}}, dispatch) => {
  const data = await getUserContainer().User.editUserInfo(changes).then(makeSucRes, makeErrRes);
  dispatch({type: resultMsg, data});
});
