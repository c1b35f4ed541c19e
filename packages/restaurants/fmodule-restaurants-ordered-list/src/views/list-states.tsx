import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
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
