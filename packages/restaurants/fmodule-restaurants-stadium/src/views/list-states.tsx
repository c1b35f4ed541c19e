import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {readonly onButtonPress: () => void};

const PICTURE_SIZE = 240;

/** Shown if no restaurant delivers to the stadium. */
export const ListEmptyState = ({onButtonPress}: Props) => (
  <ListEmpty
    emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
    imageSize={PICTURE_SIZE}
    title={t('stadiumScreen.empty.title')}
    description={t('stadiumScreen.empty.description')}
    buttonText={t('stadiumScreen.empty.buttonText')}
    onPress={onButtonPress}
    prefixTestID="StadiumListEmpty"
  />
);

export const ListErrorState = ({onButtonPress}: Props) => (
  <ListEmpty
    emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
    imageSize={PICTURE_SIZE}
    title={t('stadiumScreen.loadingFailed.title')}
    description={t('stadiumScreen.loadingFailed.description')}
    buttonText={t('stadiumScreen.loadingFailed.buttonText')}
    onPress={onButtonPress}
    prefixTestID="StadiumListFailed"
  />
);
