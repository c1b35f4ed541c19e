import {regEffect} from '@lmco/core-runtime';
import {asyncAlert} from '@lmco/effects-async-alert';
import {effectMsgs} from './effects';
import {makeRemoveCardMsg} from './messages';

regEffect(effectMsgs.SHOW_REMOVE_CARD_ALERT, async ({data}, dispatch) => {
  const {cardId, title, description, cancel, approve} = data;
  const answer = await asyncAlert(
    title,
    description,
    {id: 'cancel', text: cancel, style: 'cancel'},
    {id: 'approve', text: approve, style: 'destructive'},
  );
  if (answer === 'approve') dispatch(makeRemoveCardMsg(cardId));
});
