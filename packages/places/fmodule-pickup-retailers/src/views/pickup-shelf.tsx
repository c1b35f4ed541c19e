import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {makeOpenJobOrShelfMsg, trackShowAllClickedEffect} from '@lmco/smodule-shelves';
import {ShelfHeader, type ShelfHeaderProps, useShelvesModule} from '@lmco/smodule-shelves/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useCallback, useEffect} from 'react';
import {PickupRetailersCarouselConnected} from './connected';

const ANALYTICS_PARAMS = {source: 'from_shelf'};

export const PickupShelfHeader = (props: ShelfHeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return <ShelfHeader {...props} style={styles.header} />;
};

type Props = {
  readonly title: string;
  readonly shelfCode: string;
  readonly markAsVisible: () => void;
  readonly testId: string;
  readonly showOverlay?: boolean;
};

/** The shelf of retailers with pickup on the main screen. */
export const PickupShelf = memo(({title, shelfCode, markAsVisible, testId, showOverlay}: Props) => {
  const shelves = useShelvesModule();
  useEffect(() => markAsVisible(), [markAsVisible]);
  const open = useCallback(
    (showAllClickedSource: string) =>
      shelves.dispatch(
        makeOpenJobOrShelfMsg({code: shelfCode, sourceToFilteredScreen: 'from_shelf', showAllClickedSource}),
      ),
    [shelves, shelfCode],
  );
  const openByArrow = useCallback(() => open('arrow_button'), [open]);
  const openByButton = useCallback(() => open('show_all_button'), [open]);
  const trackClick = useCallback(
    (source: string) => shelves.dispatch(trackShowAllClickedEffect({source, shelfCode})),
    [shelves, shelfCode],
  );
  return (
    <PickupRetailersCarouselConnected
      analyticsParams={ANALYTICS_PARAMS}
      categoryFilterCode={shelfCode}
      prefixTestID={testId}
      showOverlay={showOverlay}
      header={
        <PickupShelfHeader title={title} onShowAll={openByArrow} testID={combineTestID(testId, 'Header')} />
      }
      onShowAllPress={openByButton}
      pickupShelfClickedHandler={trackClick}
    />
  );
});
PickupShelf.displayName = 'PickupShelf';

const stylesheet = createStyleSheet(() => ({header: {marginTop: 16}}));
