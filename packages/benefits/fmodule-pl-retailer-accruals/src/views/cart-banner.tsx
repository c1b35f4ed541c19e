import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg, State} from '../ids';
import {msgs} from '../ids';
import {t} from '../texts';
import {AccrualsRow} from './accruals-row';

/** The row in the cart. If the customer has no card yet, a press leads to adding one. */
export const PLRetailerAccrualsBanner = memo(({instanceId}: {readonly instanceId: string}) => {
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<State, Msg>(instanceId);
  return (
    <View style={styles.row} testID="PLRetailerAccruals">
      {state.hasCard || !state.accruals ? null : (
        // Lies below the row, because the row has its own button.
        <PressArea
          aria-label={`${state.accruals.title}. ${t('addCard')}`}
          style={({pressed}) => [styles.ground, pressed && styles.pressed]}
          onPress={() => dispatch(msgs.tapBanner())}
        />
      )}
      <AccrualsRow state={state} dispatch={dispatch} />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  row: {flex: 1, justifyContent: 'center', paddingHorizontal: paddings.x8},
  ground: {position: 'absolute', inset: 0},
  pressed: {backgroundColor: colors.surface.surfaceSolidSecondary},
}));
