import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useSheetScroll} from '@lmco/dsgn-sstm/views';
import type {RecommendationsAllMsg, RecommendationsAllState} from '@lmco/fmodule-recommendations-all';
import {RecommendationListView} from '@lmco/fmodule-recommendations-all/views';

/** The products of a running list, inside a bottom sheet. */
export const ConnectedRecommendationListView = ({instanceId}: {readonly instanceId: string}) => {
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<RecommendationsAllState, RecommendationsAllMsg>(instanceId);
  return (
    <RecommendationListView
      state={state}
      dispatch={dispatch}
      renderScrollComponent={useSheetScroll()}
      style={styles.list}
      testID="RecsBeforeCheckoutList"
    />
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  list: {flex: 1, flexShrink: 1, backgroundColor: colors.surface.surfacePrimary},
}));
