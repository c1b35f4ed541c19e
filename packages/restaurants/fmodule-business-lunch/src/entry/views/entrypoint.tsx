import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {CyclicCarousel} from '@lmco/dsgn-sstm/views';
import {ShelfHeader} from '@lmco/smodule-shelves/views';
import {useIdle, useVisibilityChange} from '@lmco/utils-views/views';
import {memo, useCallback, useEffect} from 'react';
import {View} from 'react-native';
import {comboEntrypoint} from '../../ids';
import type {BusinessLunch} from '../../shared/records';
import type {Size} from '../measures';
import {getComboHeight} from '../measures';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {EntrypointView} from '../selectors';
import {selectEntrypoint} from '../selectors';
import {t} from '../texts';
import {COMBO_VIEW_MARGIN_HORIZONTAL, COMBO_VIEW_WIDTH, ComboView} from './combo-view';
import {LunchesPlaceholder} from './lunches-placeholder';

type Props = BoundProps<EntrypointView, Msg> & {readonly size?: Size | undefined};

const ITEM_WIDTH = COMBO_VIEW_WIDTH + 2 * COMBO_VIEW_MARGIN_HORIZONTAL;
/** In milliseconds. Long enough to read what is in a combo. */
const AUTO_SCROLL_INTERVAL_MS = 6000;

const keyOf = ({storeId}: BusinessLunch): string => String(storeId);

export const ComboCarousel = ({state, size = 'normal', dispatch}: Props) => {
  const {businessLunches, isOnScreen} = state;
  const canRenderAllCards = useIdle();
  const last = businessLunches.length - 1;
  const renderItem = useCallback(
    (lunch: BusinessLunch, index: number) =>
      // Cards out of view are drawn later, because the rest of the screen may still be loading.
      canRenderAllCards || index <= 1 || index === last ? (
        <ComboView businessLunch={lunch} size={size} dispatch={dispatch} />
      ) : null,
    [dispatch, size, canRenderAllCards, last],
  );
  const [first, ...others] = businessLunches;
  if (first && others.length === 0)
    return <ComboView businessLunch={first} size={size} dispatch={dispatch} />;
  return (
    <CyclicCarousel
      data={businessLunches}
      itemWidth={ITEM_WIDTH}
      renderItem={renderItem}
      keyExtractor={keyOf}
      autoScrollInterval={isOnScreen ? AUTO_SCROLL_INTERVAL_MS : undefined}
      onFocusedItemChanged={index => {
        const lunch = businessLunches[index];
        if (lunch) dispatch(msgs.itemViewed(lunch));
      }}
      style={{height: getComboHeight(size)}}
    />
  );
};

/** The shelf of combos. Hidden if there are none. */
export const BusinessLunchEntrypointComponent = memo(({state, size, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useEffect(() => dispatch(msgs.shown()), [dispatch]);
  const showAll = useCallback(() => dispatch(msgs.showAll()), [dispatch]);
  if (state.businessLunches.length === 0) return null;
  return (
    <View style={styles.shelf} testID="BusinessLunchShelf">
      <ShelfHeader
        title={t('title')}
        shopsCount={state.count}
        onShowAll={showAll}
        testID="BusinessLunchShelfHeader"
      />
      <ComboCarousel state={state} size={size} dispatch={dispatch} />
    </View>
  );
});

const EntrypointWithPlaceholder = (props: Props) => (
  <>
    {props.state.isLoading ? <LunchesPlaceholder size={props.size ?? 'normal'} /> : null}
    <BusinessLunchEntrypointComponent {...props} />
  </>
);

const ConnectedEntrypoint = connect(moduleDefinition, EntrypointWithPlaceholder, selectEntrypoint);

export type EntrypointProps = {
  readonly instanceID: string;
  readonly size?: Size | undefined;
};

/** Shows an instance that the screen has started and will end. */
export const BusinessLunchEntrypoint = ({instanceID, size}: EntrypointProps) => {
  const place = useVisibilityChange(isVisible =>
    comboEntrypoint.dispatch(msgs.setIsOnScreen(isVisible), instanceID),
  );
  return (
    <View {...place}>
      <ConnectedEntrypoint instanceID={instanceID} size={size} />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  shelf: {
    marginBottom: paddings.x4,
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
