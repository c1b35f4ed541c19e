import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg, State} from '../ids';
import {msgs} from '../ids';
import {AccrualsRow} from './accruals-row';

/** In the cart: whoever has no card yet is led to adding one. */
export const PLRetailerAccrualsBanner = memo(({instanceId}: {readonly instanceId: string}) => {
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<State, Msg>(instanceId);
  const row = <AccrualsRow state={state} dispatch={dispatch} />;
  return state.hasCard || !state.accruals ? (
    <View style={styles.row} testID="PLRetailerAccruals">
      {row}
    </View>
  ) : (
    <PressArea
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      onPress={() => dispatch(msgs.tapBanner())}
      testID="PLRetailerAccruals"
    >
      {row}
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flex: 1, justifyContent: 'center', paddingHorizontal: paddings.x8},
  pressed: {opacity: 0.7},
}));
