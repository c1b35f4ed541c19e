import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {publicDCSStorageSelectors} from '@lmco/smodule-delivery-terms';
import {memo, type ReactNode, useMemo} from 'react';
import {View} from 'react-native';
import {findRefusal, type Refusal} from './refusal';

/** Says why the button under it can't be pressed. */
export const RefusalHint = memo(({text, progress}: Refusal) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.box, styles.quiet]} aria-live="polite">
      <Typography.BodySBold numberOfLines={2} style={styles.text}>
        {text}
      </Typography.BodySBold>
      {progress === undefined ? null : (
        <View style={styles.track} aria-hidden>
          <View style={[styles.done, {width: `${Math.round(progress * 100)}%`}]} />
        </View>
      )}
    </View>
  );
});

type StoreProps = {readonly storeId: number; readonly otherwise?: ReactNode};

export const StoreRefusalHint = memo(({storeId, otherwise}: StoreProps) => {
  const refusal = useMemo(
    () =>
      createMemo(() =>
        findRefusal(publicDCSStorageSelectors.fromStateProvider(stateProvider).getDCSEntryReq({storeId})),
      ),
    [storeId],
  );
  const {state} = useSignal(refusal);
  return state ? <RefusalHint {...state} /> : otherwise;
});

const stylesheet = createStyleSheet(({paddings, roundings, shadows, colors: {surface}}) => ({
  box: {
    alignSelf: 'center',
    gap: paddings.x2,
    maxWidth: '100%',
    marginBottom: paddings.x4,
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: surface.surfacePrimary,
    ...shadows.Soft.S,
  },
  // Presses go through to the list.
  quiet: {pointerEvents: 'none'},
  text: {textAlign: 'center'},
  track: {height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: surface.surfaceSolidTertiary},
  done: {height: '100%', borderRadius: 2, backgroundColor: surface.surfaceAccent},
}));
