import type {BoundProps} from '@lmco/core-runtime/views';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ConnectedComplementaryRecs} from '@lmco/fmodule-recommendations/views';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import {COMPLEMENTARY_RECS_HEIGHT, type RecsData} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State} from '../state';

/** Includes the gap to the next row. */
export const BLOCK_HEIGHT = COMPLEMENTARY_RECS_HEIGHT;

type BlockProps = RecsData & {readonly recsId: string; readonly dispatch: (message: Msg) => void};

const Block = ({recsId, dispatch}: BlockProps) => {
  const {styles} = useStyles(stylesheet);
  const close = useCallback(() => dispatch(msgs.receiveCloseRecsEvent()), [dispatch]);
  return (
    <View style={styles.place}>
      <View style={styles.block} testID="ComplementaryRecs">
        <ConnectedComplementaryRecs
          key={recsId}
          instanceID={recsId}
          onRecsClosed={close}
          testID="ComplementaryRecsRow"
        />
      </View>
    </View>
  );
};

export const ComplementaryRescContainer = ({state, dispatch}: BoundProps<State, Msg>) => {
  const {recsData, recsId} = state.data;
  return state.type !== 'Disabled' && recsId ? (
    <Block {...recsData} recsId={recsId} dispatch={dispatch} />
  ) : null;
};

/** Shows a block whose instance belongs to the list, so it survives being scrolled out of view. */
export const ComplementaryRecs = memo(({instanceID}: {readonly instanceID: string}) => {
  const [state, dispatch] = useSpawnedModule<State, Msg>(instanceID);
  return <ComplementaryRescContainer state={state} dispatch={dispatch} />;
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  place: {height: BLOCK_HEIGHT, paddingBottom: paddings.x4},
  block: {
    ...components.hidden,
    flex: 1,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
