import {useHardwareBackPress} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {makeHardScreenUpdateWasShowed, makeUpdateButtonPressed} from '../messages';
import {send} from './send';
import {UpdateAdvice} from './update-advice';

const ignoreBackPress = () => true;
const update = () => send(makeUpdateButtonPressed({place: 'screen'}));

/** The server doesn't support this version any more, so the store is the only way to continue. */
export const FullScreenHardUpdate = () => {
  useHardwareBackPress(ignoreBackPress);
  useEffect(() => send(makeHardScreenUpdateWasShowed()), []);
  return <UpdateAdvice onUpdate={update} prefixTestID="UPDATE_APP_SCREEN" />;
};
