import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {useHeaderAnimationContext} from './contexts';

/** Tells the screen when the customer opens and leaves it. Renders nothing. */
export const FocusWatcher = connect(
  moduleDefinition,
  ({dispatch}: BoundProps<null, Msg>) => {
    const isFocused = useIsFocused();
    const {scrollY} = useHeaderAnimationContext();
    useEffect(() => {
      if (!isFocused) return undefined;
      dispatch(msgs.ON_STORE_SCREEN_FOCUS());
      return () => dispatch(msgs.ON_STORE_SCREEN_BLUR({isAtTop: scrollY.get() <= 0}));
    }, [isFocused, dispatch, scrollY]);
    return null;
  },
  () => null,
);
