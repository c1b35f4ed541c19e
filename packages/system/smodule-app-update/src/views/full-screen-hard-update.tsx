import {useHardwareBackPress} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {makeHardScreenUpdateWasShowed, makeUpdateButtonPressed} from '../messages';
import {send} from './send';
import {UpdateAdvice} from './update-advice';

const stay = () => true;
const update = () => send(makeUpdateButtonPressed({place: 'screen'}));

/** The service takes this version no more: there is no way past this screen but the store. */
export const FullScreenHardUpdate = () => {
  useHardwareBackPress(stay);
  useEffect(() => send(makeHardScreenUpdateWasShowed()), []);
  return <UpdateAdvice onUpdate={update} prefixTestID="UPDATE_APP_SCREEN" />;
};
