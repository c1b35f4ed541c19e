import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

type EmptyProps = {readonly onRefreshPress: () => void};

/** Shown if the restaurants couldn't be loaded. */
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

/** Shown if none of these restaurants delivers to the customer's new address. */
export const NoRestaurantsAtAddress = memo(({onBackPress}: NothingProps) => (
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
