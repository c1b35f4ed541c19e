/*
 * Draws what stands in place of a list of restaurants, or below it: a screen for a failed load,
 * one for an empty result, and a footer. None of them keeps state or loads anything; a press goes
 * back to the caller, which decides what to do. All are memoised, which spares a redraw only while
 * the caller passes the same handler.
 */
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ListEmpty} from '@lmco/dsgn-sstm/views';
import {RestaurantsListFooterComponent} from '@lmco/fmodule-restaurants/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type EmptyProps = {readonly onRefreshPress: () => void};

/** The restaurants couldn't come. */
export const EmptyState = memo(({onRefreshPress}: EmptyProps) => (
  <ListEmpty
    emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
    imageSize={120}
    title={t('screen.emptyState.title')}
    description={t('screen.emptyState.description')}
    buttonText={t('screen.emptyState.buttonText')}
    onPress={onRefreshPress}
    prefixTestID="OrderedListFailed"
  />
));

type NothingProps = {readonly onBackPress: () => void};

/** The customer has moved: those restaurants are too far away now. */
export const NothingHere = memo(({onBackPress}: NothingProps) => (
  <ListEmpty
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
    imageSize={120}
    title={t('screen.nothingHere.title')}
    description={t('screen.nothingHere.description')}
    buttonText={t('screen.nothingHere.buttonText')}
    onPress={onBackPress}
    prefixTestID="OrderedListEmpty"
  />
));

type FooterProps = {
  readonly isLoading: boolean;
  readonly isLost: boolean;
  readonly onRetryPress: () => void;
};

/**
 * A lost page outranks loading: with both flags true the notice and its button stay, and no
 * skeleton is shown. With both false the shared footer still takes up empty room below the last
 * item.
 */
export const ListFooter = memo(({isLoading, isLost, onRetryPress}: FooterProps) => {
  const {styles} = useStyles(stylesheet);
  return isLost ? (
    <View style={styles.notice}>
      <BlockNotice
        text={t('screen.moreLost.text')}
        buttonText={t('screen.moreLost.buttonText')}
        onPress={onRetryPress}
        testID="OrderedListMoreLost"
      />
    </View>
  ) : (
    <RestaurantsListFooterComponent isLoading={isLoading} />
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({notice: {padding: paddings.x8}}));
