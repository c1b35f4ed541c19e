import {regEffect} from '@lmco/core-runtime';
import {asyncAlert} from '@lmco/effects-async-alert';
import {effectMsgs} from './effects';
import {makeRemoveCardMsg} from './messages';

// Not awaited: a dialog that is closed without an answer never resolves.
regEffect(effectMsgs.SHOW_REMOVE_CARD_ALERT, ({data}, dispatch) => {
  const {cardId, title, description, cancel, approve} = data;
  void asyncAlert(
    title,
    description,
    {id: 'cancel', text: cancel, style: 'cancel'},
    {id: 'approve', text: approve, style: 'destructive'},
  ).then(answer => {
    if (answer === 'approve') dispatch(makeRemoveCardMsg(cardId));
  });
});
