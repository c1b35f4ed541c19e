import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmptyComponent} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {readonly onChoose: () => void};

export const WithoutStore = ({onChoose}: Props) => (
  <ListEmptyComponent
    testID="WithoutStore"
    emptyImage={EIllustrations.IllustrationMCartGoods}
    title={t('noStore.title')}
    description={t('noStore.description')}
    buttonText={t('noStore.button')}
    onPress={onChoose}
    hasTabs
  />
);

type NotOpenedProps = Props & {readonly onRetry: () => void};

/**
 * Shown if the store of a link or of the browser's address couldn't be opened because of the network or the
 * server.
 */
export const NotOpened = ({onRetry, onChoose}: NotOpenedProps) => (
  <ListEmptyComponent
    testID="NotOpened"
    emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
    title={t('notOpened.title')}
    description={t('notOpened.description')}
    buttonText={t('notOpened.button')}
    onPress={onRetry}
    textButtonTitle={t('noStore.button')}
    onPressTextButton={onChoose}
    hasTabs
  />
);

/** Shown if the retailer of a link doesn't exist, or doesn't deliver to the address. */
export const Unserved = ({onChoose}: Props) => (
  <ListEmptyComponent
    testID="Unserved"
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    title={t('unserved.title')}
    description={t('unserved.description')}
    buttonText={t('noStore.button')}
    onPress={onChoose}
    hasTabs
  />
);

type NotHereProps = Props & {readonly name: string};

/** Shown if the retailer doesn't deliver to the new address. */
export const NotHere = ({name, onChoose}: NotHereProps) => (
  <ListEmptyComponent
    testID="NotHere"
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    title={t('notHere.title', {name})}
    description={t('notHere.description')}
    buttonText={t('notHere.button')}
    onPress={onChoose}
    hasTabs
  />
);
